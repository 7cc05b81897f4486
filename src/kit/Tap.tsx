import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

export type TapProps = Omit<PressableProps, 'style' | 'children'> & {
  style?: StyleProp<ViewStyle>;
  /** Laid over the style while a finger is down, in place of the usual dimming. */
  pressedStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** What every tappable piece is built on. It does not dim itself when disabled: the piece around it does. */
export function Tap({ style, pressedStyle, disabled, accessibilityRole = 'button', accessibilityState, ...rest }: TapProps) {
  return (
    <Pressable
      disabled={disabled}
      accessibilityRole={accessibilityRole}
      accessibilityState={accessibilityState ?? { disabled: !!disabled }}
      style={({ pressed }) => [style, pressed && !disabled && (pressedStyle ?? { opacity: 0.86 })]}
      {...rest}
    />
  );
}
