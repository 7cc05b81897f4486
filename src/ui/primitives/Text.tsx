import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { Text as KitText } from '@/kit/Text';
import { classStyle, type TextVariants, textStyle } from './classStyles';

export type TextProps = ComponentProps<typeof KitText> & TextVariants;

/** Text in steps of its own, for `ThemedText` to stand on. */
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
  // A font size of the caller's own does away with the line height of the step as well.
  const step = StyleSheet.flatten(style)?.fontSize === undefined ? size : undefined;
  const classes = textStyle({ size: step, bold, italic, underline, strikeThrough, sub, highlight, isTruncated, className });
  return <KitText style={[classStyle(classes), { fontFamily: bold ? bodySemibold : bodyMedium }, style]} {...rest} />;
}
