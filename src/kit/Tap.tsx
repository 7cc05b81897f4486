import type { ReactNode, Ref } from 'react';
import { Pressable, type PressableProps, type StyleProp, type View, type ViewStyle } from 'react-native';
import { buttonRole, selectedProps } from '@/platform/input/buttonRole';
import { useWords } from './KitProvider';

export type TapProps = Omit<PressableProps, 'style' | 'children' | 'onPress'> & {
  /** Called without arguments. Otherwise, a function with optional parameters would receive the touch event as the first one. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** The style while the button is pressed. The default is a lower opacity. */
  pressedStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<View>;
};

/**
 * The base of all pressable components. It looks the same when it is disabled, so each component must set its own disabled style.
 */
export function Tap(props: TapProps) {
  const { onPress, style, pressedStyle, disabled, accessibilityRole = buttonRole, accessibilityState, ...rest } = useWords(props);
  // Set the state with aria props, because browsers ignore `accessibilityState`.
  const state = { disabled: !!disabled, ...accessibilityState };
  return (
    <Pressable
      onPress={() => onPress?.()}
      disabled={disabled}
      accessibilityRole={accessibilityRole}
      aria-disabled={state.disabled}
      {...selectedProps(accessibilityRole, state.selected)}
      aria-checked={state.checked}
      aria-expanded={state.expanded}
      aria-busy={state.busy}
      style={({ pressed }) => [style, pressed && !disabled && (pressedStyle ?? { opacity: 0.86 })]}
      {...rest}
    />
  );
}
