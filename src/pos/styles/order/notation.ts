import type { DimensionValue, TextStyle } from 'react-native';
import { SIZES } from '@/pos/ui/space';

/* Short names for the tables of the order styles. `css` converts them to ordinary styles. All sizes are in points. */

export type Style = TextStyle;

const LONG_NAMES: Record<string, string> = { ...SIZES, bg: 'backgroundColor', radius: 'borderRadius', tracking: 'letterSpacing' };
const BORDER_SIDES = { line: '', lineTop: 'Top', lineBottom: 'Bottom', lineLeft: 'Left', lineRight: 'Right' } as const;

export type Line = [width: number, color?: string, style?: Style['borderStyle']];

type ShortStyle = Style &
  Partial<Record<keyof typeof SIZES, DimensionValue>> &
  Partial<Record<keyof typeof BORDER_SIDES, Line>> & {
    bg?: string;
    radius?: number;
    topRadius?: number;
    /** Sets width and height. */
    square?: number;
    tracking?: number;
    scale?: number;
    /** Moves the element down by this distance. */
    down?: number;
  };
type StylePart = ShortStyle | false | null | undefined;

function toStyle(name: string, value: unknown): object {
  if (name === 'square') return { width: value, height: value };
  if (name === 'topRadius') return { borderTopLeftRadius: value, borderTopRightRadius: value };
  if (name === 'scale') return { transform: [{ scale: value }] };
  if (name === 'down') return { transform: [{ translateY: value }] };
  if (!(name in BORDER_SIDES)) return { [LONG_NAMES[name] ?? name]: value };
  const side = `border${BORDER_SIDES[name as keyof typeof BORDER_SIDES]}`;
  const [width, color, borderStyle] = value as Line;
  return { [`${side}Width`]: width, ...(color && { [`${side}Color`]: color }), ...(borderStyle && { borderStyle }) };
}

/** Merges several parts into one style. Later parts override earlier ones. */
export function css(...parts: StylePart[]): Style {
  const style = {};
  for (const part of parts) for (const [name, value] of Object.entries(part || {})) Object.assign(style, toStyle(name, value));
  return style;
}

export const EMPTY_STYLE: Style = Object.freeze({});
/** A radius that makes the ends of any element round. */
export const FULL = 999;
export const ROW: Style = { flexDirection: 'row', alignItems: 'center' };
export const CENTRED: Style = { alignItems: 'center', justifyContent: 'center' };
export const ROW_CENTRED: Style = { ...ROW, ...CENTRED };
export const ROW_SPREAD: Style = { ...ROW, justifyContent: 'space-between' };
export const CLIP: Style = { overflow: 'hidden' };
export const WITHOUT_SHADOW: Style = { shadowOpacity: 0, elevation: 0 };
export const DIGITS: Style = { fontVariant: ['tabular-nums'] };
export const CENTER_TEXT: Style = { textAlign: 'center' };
export const RIGHT_TEXT: Style = { textAlign: 'right' };

export const fill = (backgroundColor: string): Style => ({ backgroundColor });
export const caps = (letterSpacing?: number): Style => ({ textTransform: 'uppercase', ...(letterSpacing && { letterSpacing }) });
export const boldText = (color: string, ...more: StylePart[]) => css({ fontFamily: 'Lato-Bold', color }, ...more);

/** Returns functions for text styles in the theme's font scale, such as `bold(14, colour, DIGITS)`. */
export function textStylesFor(k: (size: number) => number) {
  const textStyle =
    (fontFamily: string) =>
    (size: number, color?: string, ...more: StylePart[]) =>
      css({ fontFamily, fontSize: k(size) }, !!color && { color }, ...more);
  return {
    bold: textStyle('Lato-Bold'),
    medium: textStyle('Lato-Medium'),
    regular: textStyle('Lato-Regular'),
    /** Always leaves space for two lines, so that all tiles in a row have the same height. */
    twoLines: (line: number): Style => ({ lineHeight: k(line), height: k(2 * line) }),
  };
}

export const entryOf = <Entry>(key: string | undefined, table: Record<string, Entry>): Entry | undefined =>
  key !== undefined && Object.hasOwn(table, key) ? table[key] : undefined;

/** Applies the look named `key` to a block, after the styles in `common`. An unknown key changes nothing. */
export function restyle<Block extends object>(
  block: Block,
  key: string | undefined,
  table: Record<string, Partial<NoInfer<Block>>>,
) {
  const { common, ...looks } = table;
  const look = entryOf(key, looks);
  if (look) Object.assign(block, common, look);
}

export const patch = <Block extends object>(block: Block, fields: Partial<NoInfer<Block>>) => void Object.assign(block, fields);

export const radiusOf = (style?: Style | null) => Number(style?.borderRadius ?? 0);
