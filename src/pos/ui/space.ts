import { isRecord } from '@/lib/net/http';

/* The short names of sizes, and the style properties that they set. */

export const PADDINGS = {
  p: 'padding',
  px: 'paddingHorizontal',
  py: 'paddingVertical',
  pt: 'paddingTop',
  pb: 'paddingBottom',
  pl: 'paddingLeft',
  pr: 'paddingRight',
} as const;

export const SIZES = {
  ...PADDINGS,
  m: 'margin',
  mx: 'marginHorizontal',
  my: 'marginVertical',
  mt: 'marginTop',
  mb: 'marginBottom',
  ml: 'marginLeft',
  mr: 'marginRight',
  w: 'width',
  h: 'height',
  minW: 'minWidth',
  minH: 'minHeight',
  maxW: 'maxWidth',
  maxH: 'maxHeight',
} as const;

const UNIT = 4;

/** Converts a size to points: 2 and "2" mean 8 points, and "2px" means 2 points. */
export function spacePx(value: unknown): number | undefined {
  if (typeof value === 'number') return value * UNIT;
  const [, number, px] = (typeof value === 'string' && /^(-?\d*\.?\d+)(px)?$/.exec(value.trim())) || [];
  return number ? Number(number) * (px ? 1 : UNIT) : undefined;
}

/** The window width from which each name applies. */
const BREAKPOINTS = { base: 0, sm: 480, md: 768, lg: 992, xl: 1280 };
type Breakpoint = keyof typeof BREAKPOINTS;

/** One value, or one for each window width: `{ base: 4, md: 6 }`. */
export type PerWidth<Value> = Value | Partial<Record<Breakpoint, Value>>;

export const isPerWidth: (value: unknown) => value is Partial<Record<Breakpoint, unknown>> = isRecord;

export function atWidth(value: unknown, width: number): unknown {
  if (!isPerWidth(value)) return value;
  const reached = (Object.keys(BREAKPOINTS) as Breakpoint[]).filter((name) => width >= BREAKPOINTS[name]);
  return reached.reduce<unknown>((found, name) => value[name] ?? found, undefined);
}

/** Scales a spacing. A value that is no length, such as "auto" or "3%", stays unchanged. */
export function scaleSpace<Value>(value: Value, factor: number): Value | string {
  if (factor === 1) return value;
  if (isPerWidth(value))
    return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, scaleSpace(each, factor)])) as Value;
  const px = spacePx(value);
  return px === undefined ? value : `${Math.round(px * factor)}px`;
}
