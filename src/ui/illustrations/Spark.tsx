import { Path, type PathProps } from 'react-native-svg';

/** A star with four points and sides that curve inwards. */
export function Spark({ x, y, r, ...rest }: PathProps & { x: number; y: number; r: number }) {
  const pinch = r * 0.18;
  const side = (toX: number, toY: number, dx: number, dy: number) => `Q${x + dx * pinch} ${y + dy * pinch} ${toX} ${toY}`;
  const sides = [side(x + r, y, 1, -1), side(x, y + r, 1, 1), side(x - r, y, -1, 1), side(x, y - r, -1, -1)];
  return <Path d={`M${x} ${y - r}${sides.join('')}Z`} {...rest} />;
}
