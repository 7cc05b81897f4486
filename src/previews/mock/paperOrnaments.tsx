/*
 * Draws ornaments that look like paper and handwork: grain, pen strokes, tags, stamps and coupons.
 * The tag and the rings of the stamp are vector shapes in a Cover, behind the content. The coupon
 * is built from plain views, with its notches painted over its edges.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Path } from 'react-native-svg';
import type { BoxProps } from './boxes';
import { Backdrop, Canvas, Cover } from './canvases';
import { MockText } from './MockText';
import { styles } from './styles';
import { KRAFT_GRAIN } from './textures';

export const KraftGrain = () => (
  <Backdrop>
    <Path d={KRAFT_GRAIN} fill="#6B4F2A" fillOpacity={0.13} stroke="#6B4F2A" strokeOpacity={0.1} strokeWidth={0.4} />
  </Backdrop>
);

/**
 * The second stroke is thinner and shorter, from 5 to 46 instead of 1 to 55, as if the pen had
 * gone back.
 */
export const HandUnderline = ({ color, width = 56 }: { color: string; width?: number }) => (
  <Canvas width={width} height={7} viewBox="0 0 56 7">
    <Path d="M1 4.2C10 1.6 22 5.6 34 2.9S49 2.2 55 3.6" fill="none" stroke={color} strokeWidth={1.4} strokeLinecap="round" />
    <Path d="M5 5.8C17 4.3 31 6.1 46 4.6" fill="none" stroke={color} strokeWidth={0.9} strokeLinecap="round" />
  </Canvas>
);

/**
 * `width` and `height` set the proportions, not the size on the page, which comes from the parent.
 * With 40 and 12, the point is 6 deep and the hole is centred at 6.8, so the width must be well
 * above half the height.
 */
type TagProps = { width: number; height: number; fill: string; stroke: string; hole: string };

/** A tag that points to the left, shown behind the content of its parent. */
export const TagShape = ({ width: w, height: h, fill, stroke, hole }: TagProps) => (
  <Cover viewBox={`0 0 ${w} ${h}`}>
    <Path
      d={`M${h / 2} 0.5H${w - 0.5}V${h - 0.5}H${h / 2}L0.5 ${h / 2}Z`}
      fill={fill}
      stroke={stroke}
      strokeWidth={0.8}
      strokeLinejoin="round"
    />
    <Circle cx={h / 2 + 0.8} cy={h / 2} r={1.1} fill={hole} stroke={stroke} strokeWidth={0.5} />
  </Cover>
);

/**
 * The rotation is on the outer view, so rings and label turn together. A larger `size` enlarges
 * the rings but not the label, whose font size is fixed.
 */
export const RubberStamp = ({ color, label, size = 26 }: { color: string; label: string; size?: number }) => (
  <View style={[styles.ctaButton, ownStyles.stamp, { width: size, height: size }]}>
    <Cover viewBox="0 0 24 24">
      <Circle cx={12} cy={12} r={11} fill="none" stroke={color} strokeWidth={1.3} strokeDasharray="7 0.8 11 1.4 4 0.6" />
      <Circle cx={12} cy={12} r={8.6} fill="none" stroke={color} strokeWidth={0.6} strokeOpacity={0.85} />
    </Cover>
    <MockText style={[ownStyles.stampText, { color }]}>{label}</MockText>
  </View>
);

/** A coupon with notches at its sides. `page` is the colour that shows through the notches. */
export function Coupon({
  fill,
  page,
  border = fill,
  style,
  children,
}: BoxProps & { fill: string; page: string; border?: string }) {
  // The notches share the border colour of the coupon, so its outline seems to run around them.
  const notchColors = { backgroundColor: page, borderColor: border };
  return (
    <View
      style={[styles.row, styles.center, styles.clip, ownStyles.coupon, { backgroundColor: fill, borderColor: border }, style]}
    >
      {children}
      <View style={[ownStyles.notch, ownStyles.notchLeft, notchColors]} />
      <View style={[ownStyles.notch, ownStyles.notchRight, notchColors]} />
    </View>
  );
}

/**
 * Absolute offsets count from inside the border: a notch at -3.5 with a radius of 3 has its centre
 * at -0.5, in the middle of the 1 point border. The top margin of -3 is half its height and
 * centres it vertically.
 */
const ownStyles = StyleSheet.create({
  stamp: { transform: [{ rotate: '-14deg' }] },
  stampText: { fontFamily: 'Inter_600SemiBold', fontSize: 3.1, lineHeight: 4.5, letterSpacing: 0 },
  coupon: { height: 13, paddingHorizontal: 7, borderWidth: 1, borderRadius: 2, gap: 2 },
  notch: { position: 'absolute', top: '50%', marginTop: -3, width: 6, height: 6, borderRadius: 3, borderWidth: 1 },
  notchLeft: { left: -3.5 },
  notchRight: { right: -3.5 },
});
