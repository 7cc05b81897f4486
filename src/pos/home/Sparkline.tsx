import Svg, { Circle, Path } from 'react-native-svg';
import { sparkPath } from './heroFigures';

type Props = { values: number[]; color: string; dotColor: string; scale: number };

/** Draws a line for the number of orders in each hour, with a dot at the last hour. */
export default function Sparkline({ values, color, dotColor, scale }: Props) {
  const path = sparkPath(values, 104, 40);
  if (!path) return null;
  const lastRatio = values[values.length - 1] / Math.max(1, ...values);
  return (
    <Svg width={110 * scale} height={40 * scale} viewBox="0 0 110 40" aria-hidden>
      <Path d={path} stroke={color} strokeWidth={2.5} strokeLinecap="round" strokeLinejoin="round" fill="none" />
      <Circle cx={104} cy={4 + 32 * (1 - lastRatio)} r={4} fill={dotColor} />
    </Svg>
  );
}
