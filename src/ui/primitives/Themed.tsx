import type { ComponentProps } from 'react';
import type { TextStyle } from 'react-native';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { type ThemeColors, useTheme } from '@/core/theme/themeColors';
import { useUi } from '@/kit/KitProvider';
import { type TxtVariant, txtStyle } from '@/kit/Txt';
import { Box } from './Stacks';
import { Text, type TextProps } from './Text';

/** Where the sizes of a type are those of a kit text. */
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
  /** `stat`, `code`, or one of the table above. Any other looks like `default`. */
  type?: string;
  themeColor?: keyof ThemeColors;
};

/** For codes, and where a colour of the theme is asked for by its name. Otherwise take `Txt`, which brings its own colour. */
export function ThemedText({ type = 'default', themeColor = 'text', style, ...rest }: ThemedTextProps) {
  const theme = useTheme();
  const ui = useUi();
  const { mono } = useFontFamilies();
  const look = type === 'code' ? { fontFamily: mono, fontSize: 12 } : txtStyle(ui, KIT_TEXT[type]);
  const color = theme[type === 'linkPrimary' ? 'accent' : themeColor];
  return <Text style={[look, type === 'stat' && STAT, { color }, style]} {...rest} />;
}

type ThemedViewProps = ComponentProps<typeof Box> & { type?: keyof ThemeColors };

/** A box filled with a colour of the theme, by default the page's own. */
export const ThemedView = ({ type = 'background', style, ...rest }: ThemedViewProps) => (
  <Box style={[{ backgroundColor: useTheme()[type] }, style]} {...rest} />
);
