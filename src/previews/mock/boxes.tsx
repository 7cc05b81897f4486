/*
 * Small building blocks for the mockups: shadows, bars, raised and glassy boxes, badges and dashed
 * lines. They are stateless and take their colours mainly from the caller. Where a box has a
 * decorative layer, this layer is positioned absolutely and rendered before the children, so it
 * takes no space and lies behind them.
 */
import type { ReactNode } from 'react';
import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Path } from 'react-native-svg';
import { inkOnPrimary } from '../theme/colours';
import { Strip } from './canvases';
import { MockText } from './MockText';
import { styles } from './styles';
import { PAGE_WIDTH } from './texturePaths';

export type StyleProps = { style?: StyleProp<ViewStyle> };
export type BoxProps = StyleProps & { children?: ReactNode };

/** Adds a solid shadow to the right of and below its content. */
export function HardShadow(props: BoxProps & { offset?: number; radius?: number; color?: string }) {
  const { offset, radius, color = '#000000', style, children } = props;
  // Without an offset, or with 0, there is no shadow and no extra padding.
  if (!offset) return <View style={style}>{children}</View>;
  // The padding reserves room for the shadow. Content of 40 by 20 with an offset of 3 gives a box
  // of 43 by 23, and the shadow runs from (3, 3) to its far corner, as large as the content.
  // `radius` should equal the radius of the content, or the corners will not line up.
  return (
    <View style={[{ paddingRight: offset, paddingBottom: offset }, style]}>
      <View style={[ownStyles.hardShadow, { left: offset, top: offset, borderRadius: radius, backgroundColor: color }]} />
      {children}
    </View>
  );
}

type LineProps = { color: string; width: DimensionValue; height?: number; align?: ViewStyle['alignSelf'] };

/** A bar that represents a line of text. */
export const Line = ({ color, width, height = 2.5, align = 'flex-start' }: LineProps) => (
  <View style={{ width, height, borderRadius: height / 2, backgroundColor: color, alignSelf: align }} />
);

/**
 * Two bars, 9 and 6 wide. The shorter width works because the later style wins.
 */
export const MenuIcon = ({ color }: { color: string }) => (
  <View style={ownStyles.menuIcon}>
    <View style={[ownStyles.menuLine, { backgroundColor: color }]} />
    <View style={[ownStyles.menuLine, { backgroundColor: color, width: 6 }]} />
  </View>
);

type BevelProps = BoxProps & { fill: string; outline: string; radius: number; height: number };

/**
 * The bottom border is 2.5 thick and the others 1, which makes the box look raised. `overflow`
 * clips the light line at the top to the round corners, and `style` comes last so that a caller
 * can override the rest.
 */
export const Bevel = ({ fill, outline, radius, height, style, children }: BevelProps) => (
  <View
    style={[
      styles.ctaButton,
      ownStyles.bevel,
      { height, backgroundColor: fill, borderRadius: radius, borderColor: outline },
      style,
    ]}
  >
    <View style={ownStyles.bevelHighlight} />
    {children}
  </View>
);

/**
 * Imitates glass with translucent white alone, without blur, so the effect depends on what lies
 * behind it. The sheen brightens the upper half.
 */
export const Glass = ({ radius, style, children }: BoxProps & { radius: number }) => (
  <View style={[ownStyles.glass, { borderRadius: radius }, style]}>
    <View style={ownStyles.glassSheen} />
    {children}
  </View>
);

/**
 * The box is 7 high with borders of 0.8, which leaves 5.4 for a text line of 5. A larger font
 * would need a higher box.
 */
export const KeyHint = ({ label, color, border }: { label: string; color: string; border: string }) => (
  <View style={[ownStyles.keyHint, { borderColor: border }]}>
    <MockText style={[ownStyles.keyHintText, { color }]}>{label}</MockText>
  </View>
);

/**
 * Hangs over the top right corner of its parent, so a parent that hides its overflow would cut it.
 * One digit fits the minimum width of 7, and longer counts widen the badge.
 */
export const CountBadge = ({ main, count }: { main: string; count: number }) => (
  <View style={[styles.ctaButton, ownStyles.countBadge, { backgroundColor: main }]}>
    <MockText style={[styles.countBadgeText, { color: inkOnPrimary(main) }]}>{count}</MockText>
  </View>
);

/** A dashed line. The line is drawn as a path, because Android cannot show a dashed border on a single side. */
export const DashedRule = ({ color, width = 1, style }: StyleProps & { color: string; width?: number }) => (
  <Strip height={width} style={style}>
    <Path d={`M0 ${width / 2}H${PAGE_WIDTH}`} stroke={color} strokeWidth={width} strokeDasharray="3 2" />
  </Strip>
);

/**
 * The sizes suit a page 140 to 180 wide, which explains the tiny fonts and fractional borders.
 */
const ownStyles = StyleSheet.create({
  hardShadow: { position: 'absolute', right: 0, bottom: 0 },
  menuIcon: { gap: 2 },
  menuLine: { width: 9, height: 1.5, borderRadius: 1 },
  bevel: { overflow: 'hidden', borderWidth: 1, borderBottomWidth: 2.5 },
  bevelHighlight: { position: 'absolute', top: 0, left: 2, right: 2, height: 1.2, backgroundColor: 'rgba(255, 255, 255, 0.55)' },
  glass: {
    overflow: 'hidden',
    backgroundColor: 'rgba(255, 255, 255, 0.55)',
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.9)',
  },
  glassSheen: { position: 'absolute', top: 0, left: 0, right: 0, height: '50%', backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  keyHint: { height: 7, paddingHorizontal: 1.5, borderWidth: 0.8, borderRadius: 1.5, justifyContent: 'center' },
  keyHintText: { fontFamily: 'Inter_600SemiBold', fontSize: 4, lineHeight: 5 },
  countBadge: { position: 'absolute', top: -3, right: -4, minWidth: 7, height: 7, borderRadius: 4, paddingHorizontal: 1 },
});
