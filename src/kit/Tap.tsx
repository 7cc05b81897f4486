import type { ReactNode, Ref } from 'react';
import { Pressable, type PressableProps, type StyleProp, type View, type ViewStyle } from 'react-native';
import { buttonRole, selectedProps } from '@/platform/input/buttonRole';
import { useTranslatedProps } from './KitProvider';

export type TapProps = Omit<PressableProps, 'style' | 'children' | 'onPress'> & {
  /** This function gets no arguments. Otherwise, the touch event would become the first optional parameter of the function. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** The style while the button is pressed. The default is a lower opacity. */
  pressedStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<View>;
};

/** If you set `disabled`, change `style` too, because a disabled `Tap` looks the same as an enabled one. */
export function Tap(props: TapProps) {
  const {
    onPress,
    style,
    pressedStyle,
    disabled,
    accessibilityRole = buttonRole,
    accessibilityState,
    ...rest
  } = useTranslatedProps(props);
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
