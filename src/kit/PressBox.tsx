/*
 * Draws its children in a plain view or, if `onPress` is set, in a `Tap`, with the same style and
 * ref.
 */
import type { ReactNode, Ref } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Tap } from './Tap';

type Props = {
  /** Turns the whole box into a button. `onLongPress`, `disabled` and `accessibilityLabel` need `onPress`. */
  onPress?: () => void;
  onLongPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<View>;
};

/**
 * Adding or removing `onPress` changes the type of the outer element, so React mounts the children
 * anew and their state is lost.
 */
export function PressBox({ onPress, style, children, ref, ...pressProps }: Props) {
  if (!onPress)
    return (
      <View ref={ref} style={style}>
        {children}
      </View>
    );
  return (
    <Tap ref={ref} onPress={onPress} {...pressProps} style={style}>
      {children}
    </Tap>
  );
}
