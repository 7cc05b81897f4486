import type { ReactNode, Ref } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Tap } from './Tap';

type Props = {
  /** Makes the whole box one button; the three below count only then. */
  onPress?: () => void;
  onLongPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<View>;
};

/** A box that is a button when there is something to press it for, and a plain one otherwise. */
export function PressBox({ onPress, style, children, ref, ...press }: Props) {
  if (!onPress)
    return (
      <View ref={ref} style={style}>
        {children}
      </View>
    );
  return (
    <Tap ref={ref} onPress={onPress} {...press} style={style}>
      {children}
    </Tap>
  );
}
