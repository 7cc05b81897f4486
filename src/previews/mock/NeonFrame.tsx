/*
 * Draws an outline as an SVG path behind its content, so the size must be measured first. Until
 * `useBoxSize` reports a size, only the content appears. Without `stroke`, the line is painted
 * with a gradient of three hues derived from `main`.
 */
import { View } from 'react-native';
import { Path } from 'react-native-svg';
import { shiftHue } from '../theme/colours';
import type { BoxProps } from './boxes';
import { Cover } from './canvases';
import { GradientDefinition, type GradientStop, useGradientId } from './gradients';
import { path } from './texturePaths';
import { useBoxSize } from './useBoxSize';

export const neonStops = (main: string): GradientStop[] => [
  { offset: 0, color: main },
  { offset: 0.5, color: shiftHue(main, 120) },
  { offset: 1, color: shiftHue(main, 240) },
];

type Props = BoxProps & { main: string; fill: string; stroke?: string; cut?: number; glow?: boolean };

/** An outline around its content, with two corners cut off. By default, the outline glows. */
export function NeonFrame({ main, fill, stroke, cut = 5, glow = true, style, children }: Props) {
  const id = useGradientId('nf');
  const { size, onLayout } = useBoxSize();
  // Moves the path inwards by about half the widest stroke, so that the edge of the drawing does
  // not cut the line.
  const gap = glow ? 1.4 : 0.5;
  // For a box of 40 by 20 with the defaults, the line starts at (6.4, 1.4) and cuts the top left
  // and bottom right corners.
  const outline =
    size &&
    path`M${gap + cut} ${gap}H${size.w - gap}V${size.h - gap - cut}L${size.w - gap - cut} ${size.h - gap}H${gap}V${gap + cut}Z`;
  const paint = stroke ?? `url(#${id})`;
  return (
    <View onLayout={onLayout} style={style}>
      {outline && (
        <Cover>
          {!stroke && <GradientDefinition id={id} stops={neonStops(main)} />}
          {glow && <Path d={outline} fill="none" stroke={paint} strokeWidth={3} strokeOpacity={0.3} />}
          <Path d={outline} fill={fill} stroke={paint} strokeWidth={1} />
        </Cover>
      )}
      {children}
    </View>
  );
}
