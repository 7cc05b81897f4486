import { StyleSheet } from 'react-native';
import { Path } from 'react-native-svg';
import type { StyleProps } from './boxes';
import { Backdrop, Strip } from './canvases';
import {
  CHECKER,
  CHECKER_CELL,
  KAWUNG_STRIP,
  LACE_DIVIDER,
  SCALLOP_EDGE,
  STAR_STRIP,
  STRIPES,
  WAVY_LINE,
  ZIGZAG,
} from './textures';

type ColorProps = { color: string };

export function Checker({ color }: ColorProps) {
  const squares = {
    stroke: color,
    strokeOpacity: 0.05,
    strokeWidth: CHECKER_CELL,
    strokeDasharray: [CHECKER_CELL, CHECKER_CELL],
  };
  return (
    <Backdrop>
      <Path d={CHECKER.even} {...squares} />
      <Path d={CHECKER.odd} {...squares} strokeDashoffset={CHECKER_CELL} />
    </Backdrop>
  );
}

export const KawungStrip = ({ color, style }: ColorProps & StyleProps) => (
  <Strip height={9} style={[ownStyles.ruled, { height: 11, borderColor: color }, style]}>
    <Path d={KAWUNG_STRIP} fill={color} />
  </Strip>
);

export const ScallopEdge = ({ fill, stroke, up }: { fill: string; stroke: string; up?: boolean }) => (
  <Strip height={4.5}>
    <Path d={up ? SCALLOP_EDGE.rising : SCALLOP_EDGE.hanging} fill={fill} stroke={stroke} strokeWidth={1.2} />
  </Strip>
);

export const WavyLine = ({ color }: ColorProps) => (
  <Strip height={5}>
    <Path d={WAVY_LINE} fill="none" stroke={color} strokeWidth={1.3} strokeLinecap="round" />
  </Strip>
);

export const Zigzag = ({ color, top }: ColorProps & { top?: boolean }) => (
  <Strip height={3}>
    <Path d={top ? ZIGZAG.up : ZIGZAG.down} fill={color} />
  </Strip>
);

export const StarStrip = ({ color, style }: ColorProps & StyleProps) => (
  <Strip height={10} style={[ownStyles.ruled, { height: 12, borderColor: color }, style]}>
    <Path d={STAR_STRIP} fill={color} />
  </Strip>
);

export const Stripes = ({ color, style }: ColorProps & StyleProps) => (
  <Strip height={7} style={style}>
    <Path d={STRIPES} transform="skewX(-12)" stroke={color} strokeWidth={1.6} />
  </Strip>
);

export const LaceDivider = ({ color, fill = 'none', style }: ColorProps & StyleProps & { fill?: string }) => (
  <Strip height={7} style={style}>
    <Path d={LACE_DIVIDER.scallops} fill={fill} stroke={color} strokeWidth={0.8} />
    <Path d={LACE_DIVIDER.dots} fill={color} />
  </Strip>
);

const ownStyles = StyleSheet.create({ ruled: { borderTopWidth: 0.5, borderBottomWidth: 0.5, justifyContent: 'center' } });
