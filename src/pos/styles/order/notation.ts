import type { DimensionValue, TextStyle } from 'react-native';
import { SIZES } from '@/pos/ui/space';

/* Short names for the tables of the order styles. `css` converts them to ordinary styles. All sizes are in points. */

export type Style = TextStyle;

const RENAMED: Record<string, string> = { ...SIZES, bg: 'backgroundColor', radius: 'borderRadius', tracking: 'letterSpacing' };
const LINES = { line: '', lineTop: 'Top', lineBottom: 'Bottom', lineLeft: 'Left', lineRight: 'Right' } as const;

export type Line = [width: number, color?: string, style?: Style['borderStyle']];

type Words = Style &
  Partial<Record<keyof typeof SIZES, DimensionValue>> &
  Partial<Record<keyof typeof LINES, Line>> & {
    bg?: string;
    radius?: number;
    /** The radius of the two upper corners. */
    topRadius?: number;
    /** Sets width and height. */
    square?: number;
    tracking?: number;
    scale?: number;
    /** Moves the element down by this distance. */
    down?: number;
  };
type Part = Words | false | null | undefined;

function spell(word: string, value: unknown): object {
  if (word === 'square') return { width: value, height: value };
  if (word === 'topRadius') return { borderTopLeftRadius: value, borderTopRightRadius: value };
  if (word === 'scale') return { transform: [{ scale: value }] };
  if (word === 'down') return { transform: [{ translateY: value }] };
  if (!(word in LINES)) return { [RENAMED[word] ?? word]: value };
  const side = `border${LINES[word as keyof typeof LINES]}`;
  const [width, color, borderStyle] = value as Line;
  return { [`${side}Width`]: width, ...(color && { [`${side}Color`]: color }), ...(borderStyle && { borderStyle }) };
}

/** Merges several parts into one style. Later parts override earlier ones. */
export function css(...parts: Part[]): Style {
  const style = {};
  for (const part of parts) for (const [word, value] of Object.entries(part || {})) Object.assign(style, spell(word, value));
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
export const UNLIT: Style = { shadowOpacity: 0, elevation: 0 };
export const DIGITS: Style = { fontVariant: ['tabular-nums'] };
export const MIDDLE: Style = { textAlign: 'center' };
export const RIGHT: Style = { textAlign: 'right' };

export const fill = (backgroundColor: string): Style => ({ backgroundColor });
export const caps = (letterSpacing?: number): Style => ({ textTransform: 'uppercase', ...(letterSpacing && { letterSpacing }) });
/** Returns the style of bold text in this colour, without a font size. */
export const strong = (color: string, ...more: Part[]) => css({ fontFamily: 'Lato-Bold', color }, ...more);

/** Returns functions for text styles in the theme's font scale, such as `bold(14, colour, DIGITS)`. */
export function typeIn(k: (size: number) => number) {
  const face =
    (fontFamily: string) =>
    (size: number, color?: string, ...more: Part[]) =>
      css({ fontFamily, fontSize: k(size) }, !!color && { color }, ...more);
  return {
    bold: face('Lato-Bold'),
    medium: face('Lato-Medium'),
    regular: face('Lato-Regular'),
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
