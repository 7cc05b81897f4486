/*
 * Two pressable elements on top of `Tap`. `usePressStates` supplies the looks of the current state
 * and the handlers that track it, and `useStyleProps` merges those looks with the style props and
 * returns the remaining props for `Tap`. `Button` adds the fill, the size and the theme's
 * overrides. It must finish the style of the box before that of the label, because the label's
 * colour depends on the final background.
 */
import { Children, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, type TextStyle } from 'react-native';
import { Tap, type TapProps } from '@/kit/Tap';
import { useThemeLook } from '@/pos/theme/active';
import { onPrimary } from '@/pos/theme/fills';
import { F } from '@/pos/theme/mapping';
import { Text } from './native';
import type { Look, StyleProps } from './styleProps';
import { usePressStates } from './usePressStates';
import { useOverrides, useStyleProps } from './useStyleProps';

type TrackedHandler = keyof ReturnType<typeof usePressStates>['handlers'];
/**
 * The tracked handlers are left out because the components spread their own after `rest`, which
 * would replace a caller's.
 */
export type PressableBoxProps = StyleProps &
  Omit<TapProps, 'style' | 'pressedStyle' | 'disabled' | TrackedHandler> & { isDisabled?: boolean };

const DIMMED: Look = { opacity: 0.86 };
const DISABLED: Look = { opacity: 0.45 };
/** Switches off the pressed style of `Tap`, because `_pressed` replaces it. */
const NO_STYLE = {};

export function PressableBox({ isDisabled, ...props }: PressableBoxProps) {
  // The default comes first, so a caller's `_pressed` replaces the dimming entirely.
  const { stateLooks, handlers } = usePressStates({ _pressed: DIMMED, ...props }, isDisabled);
  const { style, rest } = useStyleProps(props, null, [...stateLooks, isDisabled && DISABLED]);
  return <Tap {...rest} {...handlers} disabled={isDisabled} style={style} pressedStyle={NO_STYLE} />;
}

export type ButtonProps = PressableBoxProps & {
  size?: keyof typeof SIZES;
  isLoading?: boolean;
  isLoadingText?: string;
  leftIcon?: ReactNode;
};

const SIZES = { sm: { minHeight: 36, fontSize: 12 }, md: { minHeight: 44, fontSize: 14 } };

/** A button in the shop's colour, unless its props or the theme set another colour. Text children become the label. */
export function Button({ size = 'md', isDisabled, isLoading, isLoadingText, leftIcon, children, ...props }: ButtonProps) {
  const overrides = useOverrides();
  const primary = useThemeLook((look) => look.primary);
  const { text, pressed, scheme, solid, ...themed } = overrides?.components.button ?? {};
  const { text: solidText, pressed: solidPressed, ...solidStyle } = solid ?? {};
  const fill = scheme === 'dark' ? '#000000' : primary;
  const { minHeight, fontSize } = SIZES[size];

  // Loading blocks presses like `isDisabled`, but only `isDisabled` dims the button.
  const inactive = isDisabled || isLoading;
  const { stateLooks, handlers } = usePressStates(
    { _pressed: { ...DIMMED, style: [pressed, solidPressed] }, ...props },
    inactive,
  );
  // Later entries win: the theme's button style can replace the fill, and its `solid` style can
  // replace both. An explicit `h` removes the minimum height, so that a height below 44 is
  // possible.
  const baseStyle = [
    styles.button,
    { minHeight, backgroundColor: fill },
    themed,
    solidStyle,
    props.h !== undefined && styles.sized,
  ];
  const { style, rest } = useStyleProps(props, baseStyle, [...stateLooks, isDisabled && DISABLED]);

  // The contrast colour comes after `text`, so it replaces a colour set there. `solidText`,
  // `_text` and the looks of the current state can still change it.
  const label: TextStyle = StyleSheet.flatten([
    styles.label,
    { fontSize: F(fontSize) },
    text,
    { color: onPrimary(String(style.backgroundColor)) },
    solidText,
    props._text,
    ...stateLooks.map((look) => (look ? look._text : null)),
  ]);
  const content = isLoading && isLoadingText ? isLoadingText : children;
  // Only strings and numbers form a label. One element among the children leaves the whole content
  // unwrapped, so the caller must then supply its own text components.
  const isLabel = Children.toArray(content).every((child) => typeof child !== 'object');
  return (
    <Tap
      {...rest}
      {...handlers}
      disabled={inactive}
      accessibilityState={{ busy: isLoading, ...rest.accessibilityState }}
      style={style}
      pressedStyle={NO_STYLE}
    >
      {isLoading ? <ActivityIndicator aria-hidden size="small" color={label.color} /> : leftIcon}
      {isLabel && content != null ? <Text style={[label, label.fontWeight && styles.bold]}>{content}</Text> : content}
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 4,
  },
  sized: { minHeight: 0 },
  label: { flexShrink: 1, fontFamily: 'Lato-Medium', textAlign: 'center' },
  // With `fontWeight: 'bold'`, Android would not use the theme's font.
  bold: { fontFamily: 'Lato-Bold', fontWeight: 'normal' },
});
