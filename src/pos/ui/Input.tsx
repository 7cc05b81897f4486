/*
 * Draws a text field as a row: a box that holds the platform's text field between two optional
 * elements. The theme's look and the caller's style props merge into one style, which is then
 * split, with the colour going to the text and the rest to the box. Focus is kept in state here,
 * because the box has to change when the field inside it gains focus.
 */
import { type ReactNode, type Ref, useState } from 'react';
import { type TextInput as PlatformTextInput, StyleSheet, type TextInputProps, type TextStyle, View } from 'react-native';
import { useThemeLook } from '@/pos/theme/active';
import { F } from '@/pos/theme/mapping';
import { TextInput } from './native';
import type { StyleProps } from './styleProps';
import { useOverrides, useStyleProps } from './useStyleProps';

export type InputProps = StyleProps &
  Omit<TextInputProps, 'style'> & { leftElement?: ReactNode; rightElement?: ReactNode; ref?: Ref<PlatformTextInput> };

/** A text field. `color` and `_text` style its text. All other style props style its box. */
export function Input({ leftElement, rightElement, onFocus, onBlur, ...props }: InputProps) {
  const { text, placeholder = '#737373', focused, pressed: _, ...themed } = useOverrides()?.components.input ?? {};
  const primary = useThemeLook((look) => look.primary);
  const [isFocused, setFocused] = useState(false);
  // A caller's `_focus` replaces the theme's focused look, but keeps the primary border colour
  // unless it sets its own.
  const focus = props._focus ? { borderColor: primary, ...props._focus } : { borderColor: primary, style: focused };
  // A field with `h` drops the minimum height of 44, which would otherwise win: `h={8}` asks for
  // 32 points.
  const { style, rest } = useStyleProps(props, [styles.box, themed, props.h !== undefined && styles.sized], [isFocused && focus]);
  // The text colour comes from the props first, then from the theme's text style, then from the
  // fixed grey.
  const { color = text?.color ?? '#171717', ...box } = style as TextStyle;
  return (
    <View style={box}>
      {leftElement}
      <TextInput
        accessibilityLabel={rest.placeholder}
        placeholderTextColor={placeholder}
        {...rest}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          onBlur?.(event);
        }}
        style={[styles.text, { color, fontSize: F(14) }, props._text]}
      />
      {rightElement}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: '#D4D4D4',
  },
  sized: { minHeight: 0 },
  // The box shows the focus, so the text itself has no outline.
  text: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
    fontFamily: 'Lato-Regular',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
