import { type StyleProp, type TextStyle, View } from 'react-native';
import type { MockFont } from '../theme/records';
import type { BoxProps } from './boxes';
import { MockText } from './MockText';
import { styles } from './styles';

/** Boxes and texts for the components of the previews. */

export const ROUND = 999;
export const INTER = 'Inter_600SemiBold';
export const JAKARTA = 'PlusJakartaSans_600SemiBold';
export const JAKARTA_BOLD = 'PlusJakartaSans_700Bold';

export type StackProps = BoxProps & { gap?: number; fill?: string };

export const Column = ({ gap, fill, style, children }: StackProps) => (
  <View style={[{ gap, backgroundColor: fill }, style]}>{children}</View>
);

export const Row = ({ gap, fill, style, children }: StackProps) => (
  <View style={[styles.row, styles.center, { gap, backgroundColor: fill }, style]}>{children}</View>
);

/** Covers the bottom of the preview. */
export const Dock = ({ style, ...stack }: StackProps) => <Column {...stack} style={[styles.ctaDock, style]} />;

export const Spacer = () => <View style={styles.flex} />;

/** A circle around its content. Set `radius` for a square with round corners. */
export function Spot({ size, radius = ROUND, fill, style, children }: StackProps & { size: number; radius?: number }) {
  const shape = { width: size, height: size, borderRadius: radius, backgroundColor: fill };
  return <View style={[styles.ctaButton, shape, style]}>{children}</View>;
}

type PillProps = StackProps & { height: number; inset?: number; radius?: number };

/** A chip, a badge or a button. Its content is centred in a row. */
export function Pill({ height, inset, radius = ROUND, gap, fill, style, children }: PillProps) {
  const shape = { height, paddingHorizontal: inset, borderRadius: radius, gap, backgroundColor: fill };
  return <View style={[styles.row, styles.ctaButton, shape, style]}>{children}</View>;
}

export const outline = (borderColor: string, borderWidth = 1) => ({ borderColor, borderWidth });
export const ruleAbove = (borderTopColor: string, borderTopWidth = 1) => ({ borderTopColor, borderTopWidth });
export const ruleBelow = (borderBottomColor: string, borderBottomWidth = 1) => ({ borderBottomColor, borderBottomWidth });

/** Returns a style that extends an element over the padding at both sides of the page. */
export const edgeToEdge = (gap: number) => ({ marginHorizontal: -gap });

export const glow = (textShadowColor: string, textShadowRadius: number) => ({ textShadowColor, textShadowRadius });

export type LabelProps = {
  font?: MockFont;
  /** Replaces the family of `font`. */
  family?: string;
  size: number;
  color: string;
  spacing?: number;
  lineHeight?: number;
  lines?: number;
  upper?: boolean;
  /** Fills the free width of the row. */
  wide?: boolean;
  style?: StyleProp<TextStyle>;
  children: string;
};

export function Label({ font, family, size, color, spacing, lineHeight, lines, upper, wide, style, children }: LabelProps) {
  const face = { ...font, fontFamily: family ?? font?.fontFamily, letterSpacing: spacing ?? font?.letterSpacing };
  return (
    <MockText lines={lines} style={[face, { fontSize: size, color, lineHeight }, wide && styles.flex, style]}>
      {upper ? children.toUpperCase() : children}
    </MockText>
  );
}

/** The props of a label whose text, and usually its colour, are set by the component that renders it. */
export type Lettering = Omit<LabelProps, 'children' | 'color'> & { color?: string };
