import { useId } from 'react';
import { type DimensionValue, View } from 'react-native';
import { Defs, LinearGradient, RadialGradient, Rect, Stop } from 'react-native-svg';
import { shiftHue, tintOverWhite } from '../theme/colours';
import type { BoxProps, StyleProps } from './boxes';
import { Cover } from './canvases';
import { MockText } from './MockText';
import { GOLD_STOPS } from './palettes';
import { styles } from './styles';

export type GradientStop = { offset: number; color: string; opacity?: number };
type GradientProps = { stops: GradientStop[]; direction?: 'vertical' | 'horizontal' | 'diagonal' };

/** Returns a unique id for a gradient, because in a browser all drawings of a page share their ids. */
export const useGradientId = (prefix: string) => prefix + useId().replace(/[^a-zA-Z0-9]/g, '');

/** Returns a gradient from a colour to the colour that is `degrees` further on the colour wheel. */
export const hueStops = (main: string, degrees: number): GradientStop[] => [
  { offset: 0, color: main },
  { offset: 1, color: shiftHue(main, degrees) },
];

export const GradientDefinition = ({ id, stops, direction }: GradientProps & { id: string }) => (
  <Defs>
    <LinearGradient id={id} x1={0} y1={0} x2={direction === 'vertical' ? 0 : 1} y2={direction === 'horizontal' ? 0 : 1}>
      {stops.map(({ offset, color, opacity = 1 }, i) => (
        <Stop key={i} offset={offset} stopColor={color} stopOpacity={opacity} />
      ))}
    </LinearGradient>
  </Defs>
);

/** Fills the parent with a gradient. A parent with round corners needs `overflow: hidden`. */
export function GradientFill(gradient: GradientProps) {
  const id = useGradientId('lg');
  return (
    <Cover>
      <GradientDefinition id={id} {...gradient} />
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Cover>
  );
}

/** A pale background with three glowing spots. */
export function AuroraPage({ main }: { main: string }) {
  const id = useGradientId('ap');
  const glows = [
    { name: `${id}a`, x: '8%', y: '6%', radius: '75%', color: main, opacity: 0.38 },
    { name: `${id}b`, x: '100%', y: '48%', radius: '70%', color: shiftHue(main, 40), opacity: 0.32 },
    { name: `${id}c`, x: '20%', y: '92%', radius: '60%', color: '#FFFFFF', opacity: 0.9 },
  ];
  return (
    <Cover>
      <Defs>
        {glows.map(({ name, x, y, radius, color, opacity }) => (
          <RadialGradient key={name} id={name} cx={x} cy={y} fx={x} fy={y} r={radius}>
            <Stop offset={0} stopColor={color} stopOpacity={opacity} />
            <Stop offset={1} stopColor={color} stopOpacity={0} />
          </RadialGradient>
        ))}
      </Defs>
      <Rect width="100%" height="100%" fill={tintOverWhite(main, 0.07)} />
      {glows.map(({ name }) => (
        <Rect key={name} width="100%" height="100%" fill={`url(#${name})`} />
      ))}
    </Cover>
  );
}

/** A circle with a coloured ring, like a story in a social app. The ring is grey if `seen` is set. */
export function GradientRing({ size, main, inner, seen }: { size: number; main: string; inner: string; seen?: boolean }) {
  const [ring, gap] = size > 16 ? [1.4, 1.2] : [1, 0.8];
  const borderRadius = size / 2;
  return (
    <View style={[styles.clip, { width: size, height: size, borderRadius, padding: ring, backgroundColor: '#DBDBDB' }]}>
      {!seen && <GradientFill stops={hueStops(main, 60)} />}
      <View style={[styles.flex, { borderRadius, padding: gap, backgroundColor: '#FFFFFF' }]}>
        <View style={[styles.flex, { borderRadius, backgroundColor: inner }]} />
      </View>
    </View>
  );
}

export const GoldLine = ({ style }: StyleProps) => (
  <View style={[styles.clip, { height: 1 }, style]}>
    <GradientFill stops={GOLD_STOPS} direction="horizontal" />
  </View>
);

export const GoldFrame = ({ inset = 1, style, children }: BoxProps & { inset?: number }) => (
  <View style={[styles.clip, { padding: inset }, style]}>
    <GradientFill stops={GOLD_STOPS} />
    {children}
  </View>
);

export const DiamondDivider = ({ width }: { width: DimensionValue }) => (
  <View style={[styles.row, styles.center, { width, gap: 3 }]}>
    <GoldLine style={styles.flex} />
    <MockText style={[styles.diamond, { color: '#B8903A' }]}>◆</MockText>
    <GoldLine style={styles.flex} />
  </View>
);
