import type { ComponentProps } from 'react';
import type { TextStyle } from 'react-native';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { type ThemeColors, useTheme } from '@/core/theme/themeColors';
import { useUi } from '@/kit/KitProvider';
import type { UiTokens } from '@/lib/look/uiTokens';
import { Box } from './Stacks';
import { Text, type TextProps } from './Text';

type Type = { face: keyof UiTokens['face']; block: TextStyle };

const HEADLINE: Type = { face: 'bold', block: { fontSize: 17, lineHeight: 22, letterSpacing: -0.2 } };

const TYPES = {
  default: { face: 'regular', block: { fontSize: 14, lineHeight: 20 } },
  title: { face: 'bold', block: { fontSize: 20, lineHeight: 26, letterSpacing: -0.4 } },
  display: { face: 'bold', block: { fontSize: 32, lineHeight: 38, letterSpacing: -0.8 } },
  subtitle: HEADLINE,
  headline: HEADLINE,
  stat: { face: 'bold', block: { fontSize: 24, lineHeight: 30, letterSpacing: -0.3 } },
  small: { face: 'medium', block: { fontSize: 12.5, lineHeight: 17 } },
  smallBold: { face: 'bold', block: { fontSize: 12.5, lineHeight: 17 } },
  label: { face: 'bold', block: { fontSize: 11, lineHeight: 15, letterSpacing: 0.6, textTransform: 'uppercase' } },
  link: { face: 'bold', block: { fontSize: 14, lineHeight: 20 } },
  linkPrimary: { face: 'bold', block: { fontSize: 14, lineHeight: 20 } },
  code: { face: 'regular', block: { fontSize: 12 } },
} satisfies Record<string, Type>;

type ThemedTextProps = TextProps & {
  /** A name that the table does not hold looks like `default`. */
  type?: keyof typeof TYPES | (string & {});
  themeColor?: keyof ThemeColors;
};

/** The kit's type sizes, coloured by a name of the theme. `Txt` draws the same with the colours that go with each size. */
export function ThemedText({ type = 'default', themeColor = 'text', style, ...rest }: ThemedTextProps) {
  const theme = useTheme();
  const { face } = useUi();
  const { mono } = useFontFamilies();
  const look: Type = TYPES[type as keyof typeof TYPES] ?? TYPES.default;
  return (
    <Text
      style={[
        { color: type === 'linkPrimary' ? theme.accent : theme[themeColor] },
        type === 'code' ? { fontFamily: mono } : face[look.face],
        look.block,
        style,
      ]}
      {...rest}
    />
  );
}

type ThemedViewProps = ComponentProps<typeof Box> & { type?: keyof ThemeColors };

export function ThemedView({ type = 'background', style, ...rest }: ThemedViewProps) {
  const theme = useTheme();
  return <Box style={[{ backgroundColor: theme[type] }, style]} {...rest} />;
}
