import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { Text as KitText } from '@/kit/Text';
import { classStyle, type TextVariants, textStyle } from './classStyles';

export type TextProps = ComponentProps<typeof KitText> & TextVariants;

/** The component that `ThemedText` renders. */
export function Text({
  size = 'md',
  bold,
  italic,
  underline,
  strikeThrough,
  sub,
  highlight,
  isTruncated,
  className,
  style,
  ...rest
}: TextProps) {
  const { bodySemibold, bodyMedium } = useFontFamilies();
  // If the caller sets a font size, ignore `size`, because its line height would not fit.
  const textSize = StyleSheet.flatten(style)?.fontSize === undefined ? size : undefined;
  const classes = textStyle({ size: textSize, bold, italic, underline, strikeThrough, sub, highlight, isTruncated, className });
  return <KitText style={[classStyle(classes), { fontFamily: bold ? bodySemibold : bodyMedium }, style]} {...rest} />;
}
