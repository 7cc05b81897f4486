import type { ComponentProps } from 'react';
import type { TextStyle } from 'react-native';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { type ThemeColors, useTheme } from '@/core/theme/themeColors';
import { useUi } from '@/kit/KitProvider';
import { type TxtVariant, txtStyle } from '@/kit/Txt';
import { Box } from './Stacks';
import { Text, type TextProps } from './Text';

/** The `Txt` variant for each `type` of a `ThemedText`. */
const KIT_TEXT: Record<string, TxtVariant> = {
  title: 'title',
  display: 'display',
  subtitle: 'heading',
  headline: 'heading',
  stat: 'display',
  small: 'small',
  smallBold: 'smallBold',
  label: 'label',
  link: 'bodyBold',
  linkPrimary: 'bodyBold',
};

const STAT: TextStyle = { fontSize: 24, lineHeight: 30, letterSpacing: -0.3 };

type ThemedTextProps = TextProps & {
  /** `code` or a key of `KIT_TEXT`. Any other type looks like `default`. */
  type?: string;
  themeColor?: keyof ThemeColors;
};

/** Use this for a code, such as an access token, and for a text in a named colour of the theme. For any other text, use `Txt`. */
export function ThemedText({ type = 'default', themeColor = 'text', style, ...rest }: ThemedTextProps) {
  const theme = useTheme();
  const ui = useUi();
  const { mono } = useFontFamilies();
  const typeStyle = type === 'code' ? { fontFamily: mono, fontSize: 12 } : txtStyle(ui, KIT_TEXT[type]);
  const color = theme[type === 'linkPrimary' ? 'accent' : themeColor];
  return <Text style={[typeStyle, type === 'stat' && STAT, { color }, style]} {...rest} />;
}

type ThemedViewProps = ComponentProps<typeof Box> & { type?: keyof ThemeColors };

export const ThemedView = ({ type = 'background', style, ...rest }: ThemedViewProps) => (
  <Box style={[{ backgroundColor: useTheme()[type] }, style]} {...rest} />
);
