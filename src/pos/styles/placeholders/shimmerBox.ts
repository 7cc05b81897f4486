import type { DimensionValue, ViewStyle } from 'react-native';
import { KIT_RADII } from '@/pos/theme/mapping';
import { spacePx } from '@/pos/ui/space';

type Size = number | string;

/** A number in `width` or `height` is in points. A number in `w`, `h` or a margin is in units of four points. */
export type ShimmerBox = {
  width?: Size;
  w?: Size;
  height?: Size;
  h?: Size;
  borderRadius?: number;
  /** A name such as "lg", or a size. */
  rounded?: Size;
  circle?: boolean;
  flex?: number;
} & Partial<Record<'mt' | 'mb' | 'ml' | 'mr' | 'my' | 'mx', Size>>;

const unitsOf = (size?: Size) => spacePx(size) ?? (size as DimensionValue | undefined);
const pointsOf = (size?: Size) => (typeof size === 'number' ? size : unitsOf(size));

const radiusOf = (rounded: Size) =>
  Object.hasOwn(KIT_RADII, rounded) ? KIT_RADII[rounded as keyof typeof KIT_RADII] : (pointsOf(rounded) as number);

export function shimmerBoxStyle({
  width,
  w,
  height,
  h,
  borderRadius,
  rounded,
  circle,
  flex,
  my,
  mx,
  ...box
}: ShimmerBox): ViewStyle {
  const { mt = my, mb = my, ml = mx, mr = mx } = box;
  const optional = { flex, marginTop: unitsOf(mt), marginBottom: unitsOf(mb), marginLeft: unitsOf(ml), marginRight: unitsOf(mr) };
  return {
    width: pointsOf(width) ?? unitsOf(w) ?? '100%',
    height: pointsOf(height) ?? unitsOf(h) ?? 14,
    borderRadius: circle ? KIT_RADII.full : (borderRadius ?? radiusOf(rounded ?? 'md')),
    overflow: 'hidden',
    ...Object.fromEntries(Object.entries(optional).filter(([, value]) => value !== undefined)),
  };
}
