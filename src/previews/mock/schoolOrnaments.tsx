/*
 * Draws small chalk, paper and crayon decorations as vector shapes and styled views for a
 * miniature page preview. The components keep no state: each turns its props and the imported path
 * strings into SVG inside a Backdrop, Canvas, Cover or Strip. Line-drawn shapes mostly share their
 * stroke settings through pen, while fixed sizes, tilts and offsets sit in ownStyles at the end.
 * Where a shape has a viewBox, its coordinates and stroke widths are in viewBox units, so they
 * scale with the drawing.
 */
import { StyleSheet, View } from 'react-native';
import { Path, Rect } from 'react-native-svg';
import type { MockFont } from '../theme/records';
import type { StyleProps } from './boxes';
import { Backdrop, Canvas, Cover, Strip } from './canvases';
import { MockText } from './MockText';
import { CRAYON_COLORS } from './palettes';
import { styles } from './styles';
import { PAGE_WIDTH } from './texturePaths';
import {
  CHALK_DUST,
  CLOUD_EDGE,
  CRAYON_SPACING,
  CRAYON_STRIPE,
  CRAYON_ZIGZAG,
  RULED_PAPER,
  SPIRAL_STRIP,
  STAR_GLYPH,
} from './textures';

type LabelledProps = { label: string; font: MockFont };

/**
 * The explicit fill 'none' matters because SVG fills paths with black by default, which would turn
 * the open curves into blobs. The const assertion keeps 'round' and 'none' as literal types, so
 * the object can be spread onto a Path.
 */
const pen = (stroke: string, strokeWidth: number) =>
  ({ fill: 'none', stroke, strokeWidth, strokeLinecap: 'round', strokeLinejoin: 'round' }) as const;

/**
 * Each smudge is a separate, nearly transparent path, so overlaps grow brighter: two layers at
 * 0.035 give 1 - 0.965 × 0.965, about 0.069. Merging them into one path would lose that build-up.
 */
export const ChalkDust = () => (
  <Backdrop>
    {CHALK_DUST.smudges.map((layer, i) => (
      <Path key={i} d={layer} fill="#FFFFFF" fillOpacity={0.035} />
    ))}
    <Path d={CHALK_DUST.swipes} {...pen('#FFFFFF', 5)} strokeOpacity={0.05} />
  </Backdrop>
);

/**
 * The default width equals the viewBox width, so one unit is one layout pixel. The dashes of 9, 5
 * and 13 repeat every 29.6 units. Round caps add 0.65 at both ends of a dash, which is more than
 * the gaps of 0.7 to 1 can hold, so the breaks show as notches in the line.
 */
export const ChalkScribble = ({ color, width = 58 }: { color: string; width?: number }) => (
  <Canvas width={width} height={7} viewBox="0 0 58 7">
    <Path
      d="M1 4.6C7 2.2 13 5.6 20 3.6S33 2.4 40 4.2S51 2.8 57 3.4"
      {...pen(color, 1.3)}
      strokeOpacity={0.92}
      strokeDasharray="9 0.9 5 0.7 13 1"
    />
    <Path d="M46 5.8C36 6.5 24 5.1 11 6.2" {...pen(color, 0.8)} strokeOpacity={0.65} />
  </Canvas>
);

/**
 * The path ends at 21.2,3, past its starting point at 18.4,1.8, so the ring overlaps itself like a
 * hand-drawn loop instead of closing. The size is fixed in ownStyles, so a longer label does not
 * widen the ring.
 */
export const ChalkRing = ({ color, label, font }: LabelledProps & { color: string }) => (
  <View style={[styles.ctaButton, ownStyles.chalkRing]}>
    <Cover viewBox="0 0 26 14">
      <Path
        d="M18.4 1.8C23 2.4 25 5.2 24.4 8.2C23.6 11.6 18 13 12.4 12.8C6.2 12.6 1.2 10.8 1.2 7C1.2 3.4 6 1.2 12 1.1C15.6 1 19.2 1.6 21.2 3"
        {...pen(color, 1.2)}
      />
    </Cover>
    <MockText style={[font, { fontSize: 6.5, lineHeight: 8, color }]}>{label}</MockText>
  </View>
);

/**
 * The outline reaches from 1 to 9 across and down to 10. Half of the 0.9 stroke adds 0.45, so the
 * lowest ink is at 10.45, just inside the viewBox height of 10.5. A thicker stroke would be cut
 * off at the bottom.
 */
export const ChalkApple = ({ size, color }: { size: number; color: string }) => (
  <Canvas width={size} height={size} viewBox="0 0 10 10.5">
    <Path
      d="M5 3.4C3.4 2.2 1 3 1 5.8C1 8.2 2.7 10 3.9 10C4.5 10 4.7 9.7 5 9.7S5.5 10 6.1 10C7.3 10 9 8.2 9 5.8C9 3 6.6 2.2 5 3.4Z"
      {...pen(color, 0.9)}
    />
    <Path d="M5 3.4C5 2.4 5.3 1.5 5.9 1" {...pen(color, 0.8)} />
    <Path d="M5.5 2.1C6.3 1.1 7.5 1 8.2 1.4C7.6 2.3 6.4 2.5 5.5 2.1Z" fill={color} fillOpacity={0.85} />
  </Canvas>
);

/**
 * The red margin line comes second so that it is painted over the blue rules. It stops at y = 520,
 * so a taller drawing area needs a longer path.
 */
export const RuledPaper = () => (
  <Backdrop>
    <Path d={RULED_PAPER} stroke="#DCE7F5" strokeWidth={0.8} />
    <Path d="M3.5 0V520" stroke="#F2A7A7" strokeWidth={1} />
  </Backdrop>
);

/**
 * The wires are drawn after the holes so that they appear to come out of them.
 */
export const SpiralStrip = ({ style }: StyleProps) => (
  <Strip height={9} style={style}>
    <Path d={SPIRAL_STRIP.holes} fill="#CBD3E0" />
    <Path d={SPIRAL_STRIP.wires} {...pen('#8D96A8', 1)} />
  </Strip>
);

/** A strip of tape across the middle of the parent's top edge. */
export const WashiTape = ({ rotate }: { rotate: string }) => (
  <View style={[ownStyles.washi, { transform: [{ rotate }] }]}>
    <Cover viewBox="0 0 30 8">
      <Path
        d="M0.6 0H29.4L30 1.4L29.2 2.6L30 4L29.2 5.4L30 6.6L29.4 8H0.6L0 6.6L0.8 5.4L0 4L0.8 2.6L0 1.4Z"
        fill="rgba(255, 170, 190, 0.55)"
      />
      <Path d="M6 0L2 8M13 0L9 8M20 0L16 8M27 0L23 8" stroke="#FFFFFF" strokeWidth={1.2} strokeOpacity={0.35} />
    </Cover>
  </View>
);

/**
 * Pinned by its top and right edges, so a label wider than the minimum of 20 makes the note grow
 * to the left. The height stays 18.
 */
export const StickyNote = ({ label, font, ink }: LabelledProps & { ink: string }) => (
  <View style={[styles.ctaButton, ownStyles.stickyNote]}>
    <MockText style={[font, { fontSize: 6, lineHeight: 8, color: ink }]}>{label}</MockText>
  </View>
);

/**
 * The height follows the number of lines: five lines at a spacing of 2 would give 2 + 5 × 2 = 12.
 * Colours are matched by index, so CRAYON_COLORS needs at least as many entries as CRAYON_STRIPE,
 * or the extra lines get no stroke colour.
 */
export const CrayonStripe = ({ style }: StyleProps) => (
  <Strip height={2 + CRAYON_STRIPE.length * CRAYON_SPACING} style={style}>
    {CRAYON_STRIPE.map((line, i) => (
      <Path key={i} d={line} {...pen(CRAYON_COLORS[i], 1.35)} />
    ))}
  </Strip>
);

/**
 * No viewBox is passed here, so the path has to be made for this 54 by 6.5 canvas.
 */
export const CrayonZigzag = ({ color }: { color: string }) => (
  <Canvas width={54} height={6.5}>
    <Path d={CRAYON_ZIGZAG} {...pen(color, 1.5)} />
  </Canvas>
);

/**
 * The viewBox starts at negative coordinates to leave room for the outline around the star. At
 * size 6 one unit is 6 / 11.2, about 0.54 pixels, so the outline gets thinner along with the star.
 */
export const StarGlyph = ({ size, color, stroke }: { size: number; color: string; stroke?: string }) => (
  <Canvas width={size} height={size} viewBox="-0.6 -0.4 11.2 11.2">
    <Path d={STAR_GLYPH} fill={color} stroke={stroke} strokeWidth={stroke ? 1 : 0} strokeLinejoin="round" />
  </Canvas>
);

export const CrayonSticker = ({ label, font }: LabelledProps) => (
  <View style={[styles.row, styles.center, ownStyles.crayonSticker]}>
    <StarGlyph size={6} color="#2B2B2B" />
    <MockText style={[font, { fontSize: 5.5, lineHeight: 7, color: '#2B2B2B' }]}>{label}</MockText>
  </View>
);

/** White clouds along the lower edge of a band. */
export const CloudEdge = ({ band, style }: StyleProps & { band: string }) => (
  <Strip height={13} style={style}>
    <Rect width={PAGE_WIDTH} height={6} fill={band} />
    <Path d={CLOUD_EDGE} fill="#FFFFFF" />
  </Strip>
);

/**
 * The tape is centred by its percentages: 28% on the left plus 44% of width leaves 28% on the
 * right. With top -3 and height 7, 3 pixels stick out above the parent and 4 lie on it, so a
 * parent that clips its content cuts the tape.
 */
const ownStyles = StyleSheet.create({
  chalkRing: { width: 28, height: 15, transform: [{ rotate: '-8deg' }] },
  washi: { position: 'absolute', top: -3, left: '28%', width: '44%', height: 7 },
  stickyNote: {
    position: 'absolute',
    top: 3,
    right: 3,
    minWidth: 20,
    height: 18,
    paddingHorizontal: 2,
    backgroundColor: '#FFE97A',
    boxShadow: '1px 2px 2px rgba(42, 53, 80, 0.2)',
    transform: [{ rotate: '6deg' }],
  },
  crayonSticker: {
    height: 10,
    paddingHorizontal: 3,
    gap: 1.5,
    borderRadius: 3,
    borderWidth: 1,
    borderColor: '#FFFFFF',
    backgroundColor: CRAYON_COLORS[2],
    boxShadow: '0px 1px 1px rgba(43, 43, 43, 0.25)',
    transform: [{ rotate: '-8deg' }],
  },
});
