import type { ReactNode, Ref } from 'react';
import { Pressable, type PressableProps, type StyleProp, type View, type ViewStyle } from 'react-native';
import { buttonRole, selectedProps } from '@/platform/input/buttonRole';
import { useWords } from './KitProvider';

export type TapProps = Omit<PressableProps, 'style' | 'children' | 'onPress'> & {
  /** Gets nothing handed: an action with optional inputs would take the touch for one of them. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Laid over the style while a finger is down, in place of the usual dimming. */
  pressedStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<View>;
};

/** What every tappable piece is built on. It does not dim itself when disabled: the piece around it does. */
export function Tap(props: TapProps) {
  const { onPress, style, pressedStyle, disabled, accessibilityRole = buttonRole, accessibilityState, ...rest } = useWords(props);
  // Told as aria-… because browsers do not see the state in its other form.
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
