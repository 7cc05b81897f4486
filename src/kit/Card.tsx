import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useUi } from './KitProvider';
import { OnSurfaceContext } from './surface';
import { Tap } from './Tap';

type Props = {
  children?: ReactNode;
  /** Makes the whole card one button; the inputs below count only then. */
  onPress?: () => void;
  onLongPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  padded?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function Card({ children, padded = true, style, onPress, ...press }: Props) {
  const { color, radius, lift, border } = useUi();
  const look = [{ backgroundColor: color.surface, borderRadius: radius.card, padding: padded ? 16 : 0 }, lift, border, style];
  const content = <OnSurfaceContext value>{children}</OnSurfaceContext>;
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Tap onPress={onPress} {...press} style={look}>
      {content}
    </Tap>
  );
}
