import { isRecord } from '@/lib/net/http';

/* The short names of lengths, and the style key that each sets. */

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

/** A length in points: a number counts units of four, and so does a text of digits unless it ends in "px". */
export function spacePx(value: unknown): number | undefined {
  if (typeof value === 'number') return value * UNIT;
  const [, number, px] = (typeof value === 'string' && /^(-?\d*\.?\d+)(px)?$/.exec(value.trim())) || [];
  return number ? Number(number) * (px ? 1 : UNIT) : undefined;
}

/** From which width of the window on each name counts. */
const BREAKPOINTS = { base: 0, sm: 480, md: 768, lg: 992, xl: 1280 };
type Breakpoint = keyof typeof BREAKPOINTS;

/** One value, or one for each width of the window: `{ base: 4, md: 6 }`. */
export type PerWidth<Value> = Value | Partial<Record<Breakpoint, Value>>;

export const isPerWidth: (value: unknown) => value is Partial<Record<Breakpoint, unknown>> = isRecord;

export function atWidth(value: unknown, width: number): unknown {
  if (!isPerWidth(value)) return value;
  const reached = (Object.keys(BREAKPOINTS) as Breakpoint[]).filter((name) => width >= BREAKPOINTS[name]);
  return reached.reduce<unknown>((found, name) => value[name] ?? found, undefined);
}

/** A spacing made wider or tighter. What is no length ("auto", "3%") stays. */
export function scaleSpace<Value>(value: Value, factor: number): Value | string {
  if (factor === 1) return value;
  if (isPerWidth(value))
    return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, scaleSpace(each, factor)])) as Value;
  const px = spacePx(value);
  return px === undefined ? value : `${Math.round(px * factor)}px`;
}
