/*
 * Decorations for festive and school-like themes, such as flags, ribbons, stamps, crests and
 * confetti. Shapes are SVG paths, while lettering is a `MockText` placed over them, because it
 * needs the font of the theme. Drawings with a `viewBox` either keep its proportions through a
 * computed height or are stretched to their box by `Cover`. Within a drawing, later shapes cover
 * earlier ones.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Path } from 'react-native-svg';
import type { MockFont } from '../theme/records';
import type { StyleProps } from './boxes';
import { Backdrop, Canvas, Cover, Strip } from './canvases';
import { MockText } from './MockText';
import { styles } from './styles';
import { BUNTING, CONFETTI, LAUREL, ROSETTE } from './textures';
import { CREST_GOLD, LIGHT_GOLD, NAVY } from './tones';

/**
 * The cord is drawn first, so the flags hang over it. The white flags have a grey outline, without
 * which they would vanish on a pale page.
 */
export const Bunting = ({ red, style }: StyleProps & { red: string }) => (
  <Strip height={8} style={style}>
    <Path d="M0 1H360" stroke="#9A9A9A" strokeWidth={0.6} />
    <Path d={BUNTING.red} fill={red} />
    <Path d={BUNTING.white} fill="#FFFFFF" stroke="#D9D9D9" strokeWidth={0.5} />
  </Strip>
);

/**
 * Red above white, 1.4 times as wide as high: the default height of 8 gives 11.2. The thin grey
 * border keeps the white half visible on white.
 */
export const MiniFlag = ({ red, height = 8 }: { red: string; height?: number }) => (
  <View style={[ownStyles.miniFlag, { height, width: 1.4 * height }]}>
    <View style={[styles.flex, { backgroundColor: red }]} />
    <View style={[styles.flex, { backgroundColor: '#FFFFFF' }]} />
  </View>
);

/**
 * The path has a notch at both ends and is stretched from 64 by 12 to the fixed box of 60 by 11.
 * The width does not follow the label, so a long label is cut off.
 */
export const Ribbon = ({ red, label, font }: { red: string; label: string; font: MockFont }) => (
  <View style={[styles.ctaButton, styles.selfStart, ownStyles.ribbon]}>
    <Cover viewBox="0 0 64 12">
      <Path d="M0 0H64L60 6L64 12H0L4 6Z" fill={red} />
    </Cover>
    <MockText style={[font, { fontSize: 6, color: '#FFFFFF', letterSpacing: 0.8 }]}>{label}</MockText>
  </View>
);

/**
 * Two nested frames form a double border. The rotation does not change the layout, so the tilted
 * corners may reach over neighbours.
 */
export const PromoStamp = ({ red, font }: { red: string; font: MockFont }) => (
  <View style={[ownStyles.promoStamp, { borderColor: red }]}>
    <View style={[ownStyles.promoStampInner, { borderColor: red }]}>
      <MockText style={[font, { fontSize: 5, color: red, letterSpacing: 0.4 }]}>PROMO 17AN</MockText>
    </View>
  </View>
);

/**
 * Covers only the top 90 units of the page and takes no space in the layout. Render it before the
 * content, or it will lie on top.
 */
export const Confetti = ({ gold }: { gold: string }) => (
  <Backdrop height={90}>
    <Path d={CONFETTI.strips} stroke={gold} strokeWidth={1.1} strokeLinecap="round" strokeOpacity={0.85} />
    <Path d={CONFETTI.dots} fill={gold} fillOpacity={0.7} />
  </Backdrop>
);

/**
 * The factor 1.12 matches the `viewBox` (22.4 / 20), so the shield is not distorted. At size 20,
 * the letter has a font size of 9.2, and its negative margin lifts it towards the wide part of the
 * shield.
 */
export const Crest = ({ size, initial, font }: { size: number; initial: string; font: MockFont }) => (
  <View style={[styles.ctaButton, { width: size, height: 1.12 * size }]}>
    <Cover viewBox="0 0 20 22.4">
      <Path
        d="M1.2 1.2H18.8V10.4C18.8 15.6 14.6 19.4 10 21.2C5.4 19.4 1.2 15.6 1.2 10.4Z"
        fill={NAVY}
        stroke={CREST_GOLD}
        strokeWidth={1.6}
      />
      <Path
        d="M3.8 3.8H16.2V10.2C16.2 14 13.4 16.9 10 18.4C6.6 16.9 3.8 14 3.8 10.2Z"
        fill="none"
        stroke={CREST_GOLD}
        strokeWidth={0.6}
      />
    </Cover>
    <MockText style={[font, { fontSize: 0.46 * size, lineHeight: 0.6 * size, marginTop: -0.1 * size, color: LIGHT_GOLD }]}>
      {initial}
    </MockText>
  </View>
);

/**
 * The height follows the width in the ratio of the `viewBox`: a width of 22 gives a height of 5.
 */
export const Laurel = ({ color, width = 44 }: { color: string; width?: number }) => (
  <Canvas width={width} height={(width / 44) * 10} viewBox="0 0 44 10">
    <Path d={LAUREL.stems} fill="none" stroke={color} strokeWidth={0.7} strokeLinecap="round" />
    <Path d={LAUREL.leaves} fill={color} />
    <Circle cx={22} cy={7.6} r={1.1} fill={color} />
  </Canvas>
);

/**
 * The width follows the label, and the shape stretches with it. The notch is 5 deep at a width of
 * 40, so the right padding of 7 keeps the text clear of it.
 */
export const Pennant = ({ label, font }: { label: string; font: MockFont }) => (
  <View style={[styles.ctaButton, ownStyles.pennant]}>
    <Cover viewBox="0 0 40 10">
      <Path d="M0 0H40L35 5L40 10H0Z" fill={NAVY} />
    </Cover>
    <MockText style={[font, { fontSize: 4.6, color: LIGHT_GOLD, letterSpacing: 0.6 }]}>{label}</MockText>
  </View>
);

/**
 * The two tails come first so that the rosette covers their upper ends. The factor 1.25 is 15 / 12
 * from the `viewBox`.
 */
export const Rosette = ({ size }: { size: number }) => (
  <Canvas width={size} height={1.25 * size} viewBox="0 0 12 15">
    <Path d="M3.6 8.4L2 14.4L4.2 13.2L5.4 15L6.4 9.6Z" fill="#DC6803" />
    <Path d="M8.4 8.4L10 14.4L7.8 13.2L6.6 15L5.6 9.6Z" fill="#DC6803" />
    <Path d={ROSETTE} fill="#F79009" stroke="#FFFFFF" strokeWidth={0.5} />
    <Circle cx={6} cy={5.2} r={2.5} fill="none" stroke="#FFFFFF" strokeWidth={0.7} />
  </Canvas>
);

/**
 * The negative margin of the ribbon pulls it 9 units to the left, beyond the edge of its
 * container's content.
 */
const ownStyles = StyleSheet.create({
  miniFlag: { borderWidth: 0.5, borderColor: '#D0D0D0', overflow: 'hidden' },
  ribbon: { width: 60, height: 11, marginLeft: -9 },
  promoStamp: { borderWidth: 1, padding: 0.8, backgroundColor: 'rgba(255, 255, 255, 0.82)', transform: [{ rotate: '-9deg' }] },
  promoStampInner: { height: 8, borderWidth: 0.5, paddingHorizontal: 2, justifyContent: 'center' },
  pennant: { height: 10, paddingLeft: 3, paddingRight: 7 },
});
