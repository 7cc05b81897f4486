/*
 * Draws the decorative shapes of the mock pages as vector paths and takes nearly all their colours
 * from the caller. Sparkle and Leaf scale a square viewBox to the wanted size, while LeafDivider
 * computes its path from its width and Lantern has one fixed size. The picture shapes and the
 * price tag lie in a Cover instead, so their size comes from the box around them.
 */
import { View } from 'react-native';
import { Circle, Path } from 'react-native-svg';
import { Canvas, Cover } from './canvases';
import { styles } from './styles';
import { path } from './texturePaths';
import { OGEE_IMAGE, PRICE_TAG_SHAPE } from './textures';

/**
 * The four tips touch the middle of each side, and the control points near the centre at 5,5 pull
 * the edges inwards.
 */
export const Sparkle = ({ size, color }: { size: number; color: string }) => (
  <Canvas width={size} height={size} viewBox="0 0 10 10">
    <Path d="M5 0Q5.7 4.3 10 5Q5.7 5.7 5 10Q4.3 5.7 0 5Q4.3 4.3 5 0Z" fill={color} />
  </Canvas>
);

export const Leaf = ({ size, color, vein = '#FFFFFF' }: { size: number; color: string; vein?: string }) => (
  <Canvas width={size} height={size} viewBox="0 0 10 10">
    <Path d="M1.2 8.8C1.2 4.2 4.4 1.3 8.9 1.1C8.7 5.6 5.9 8.8 1.2 8.8Z" fill={color} />
    <Path d="M2 8L6.6 3.4" stroke={vein} strokeWidth={0.7} strokeLinecap="round" />
  </Canvas>
);

/**
 * Only the stem stretches, because the leaf is placed from the right end and stays 10 long. At a
 * width of 52 the stem ends at x = 42 and the leaf starts at 41.5, so no gap shows between them.
 */
export const LeafDivider = ({ color, width: w = 52 }: { color: string; width?: number }) => (
  <Canvas width={w} height={8}>
    <Path
      d={path`M0.6 5C${0.22 * w} 1.6 ${0.46 * w} 7.6 ${w - 10} 4.4`}
      fill="none"
      stroke={color}
      strokeWidth={1.1}
      strokeLinecap="round"
    />
    <Path
      d={path`M${w - 10.5} 4.6C${w - 9} 1.2 ${w - 4.5} 0.3 ${w - 0.5} 1C${w - 1.5} 5 ${w - 5.5} 6.6 ${w - 10.5} 4.6Z`}
      fill={color}
    />
  </Canvas>
);

/**
 * The glow comes first so that it lies behind the lantern.
 */
export const Lantern = ({ gold, glow }: { gold: string; glow: string }) => (
  <Canvas width={14} height={30}>
    <Circle cx={7} cy={18} r={7.5} fill={glow} opacity={0.22} />
    <Path d="M7 0V5.8" stroke={gold} strokeWidth={0.8} />
    <Circle cx={7} cy={7} r={1.2} fill="none" stroke={gold} strokeWidth={0.8} />
    <Path d="M4 11L5.5 8.4H8.5L10 11Z" fill={gold} />
    <Path d="M3.5 11H10.5L12 15V21L10.5 25H3.5L2 21V15Z" fill="#FFE7A3" stroke={gold} strokeWidth={1} />
    <Path d="M7 11V25M2 18H12" stroke={gold} strokeWidth={0.6} />
    <Path d="M5 25H9L8 27.4H6Z" fill={gold} />
    <Path d="M7 27.4V30" stroke={gold} strokeWidth={0.8} />
  </Canvas>
);

export const OgeeImage = ({ color, gold, aspectRatio }: { color: string; gold: string; aspectRatio: number }) => (
  <View style={[styles.image, { aspectRatio }]}>
    <Cover viewBox="0 0 100 120">
      <Path d={OGEE_IMAGE} fill={color} stroke={gold} strokeWidth={5} />
    </Cover>
  </View>
);

/**
 * The inner line has no closing Z, so it stays open along the bottom edge.
 */
export const ArchPhoto = ({ color, line, aspectRatio }: { color: string; line: string; aspectRatio: number }) => (
  <View style={[styles.image, { aspectRatio }]}>
    <Cover viewBox="0 0 100 130">
      <Path d="M0 130V50A50 50 0 0 1 100 50V130Z" fill={color} />
      <Path d="M9 130V53A41 41 0 0 1 91 53V130" fill="none" stroke={line} strokeWidth={2.2} />
    </Cover>
  </View>
);

/** A hanging price tag that fills its parent. `page` is the colour that shows through its hole. */
export const PriceTagShape = ({ paper, ink, page, ring }: Record<'paper' | 'ink' | 'page' | 'ring', string>) => (
  <Cover viewBox="0 0 40 50">
    <Path d={PRICE_TAG_SHAPE} fill={paper} stroke={ink} strokeWidth={1.4} />
    <Circle cx={20} cy={7.5} r={2.6} fill={page} stroke={ring} strokeWidth={1.4} />
  </Cover>
);
