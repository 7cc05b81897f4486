import type { DimensionValue, TextStyle } from 'react-native';
import { SIZES } from '@/pos/ui/space';

/* The short words that the tables of the order styles are written in. All sizes are points; what comes out are plain styles. */

export type Style = TextStyle;

const RENAMED: Record<string, string> = { ...SIZES, bg: 'backgroundColor', radius: 'borderRadius', tracking: 'letterSpacing' };
const LINES = { line: '', lineTop: 'Top', lineBottom: 'Bottom', lineLeft: 'Left', lineRight: 'Right' } as const;

export type Line = [width: number, color?: string, style?: Style['borderStyle']];

type Words = Style &
  Partial<Record<keyof typeof SIZES, DimensionValue>> &
  Partial<Record<keyof typeof LINES, Line>> & {
    bg?: string;
    radius?: number;
    /** Of the two upper corners. */
    topRadius?: number;
    /** Width and height at once. */
    square?: number;
    tracking?: number;
    scale?: number;
    /** How far it is moved down. */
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

/** One style out of several parts; later ones win. */
export function css(...parts: Part[]): Style {
  const style = {};
  for (const part of parts) for (const [word, value] of Object.entries(part || {})) Object.assign(style, spell(word, value));
  return style;
}

export const EMPTY_STYLE: Style = Object.freeze({});
/** A radius that rounds any end fully. */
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
/** Bold in this colour, at whatever size the text has. */
export const strong = (color: string, ...more: Part[]) => css({ fontFamily: 'Lato-Bold', color }, ...more);

/** Texts in the theme's scale: `bold(14, colour, DIGITS)`. */
export function typeIn(k: (size: number) => number) {
  const face =
    (fontFamily: string) =>
    (size: number, color?: string, ...more: Part[]) =>
      css({ fontFamily, fontSize: k(size) }, !!color && { color }, ...more);
  return {
    bold: face('Lato-Bold'),
    medium: face('Lato-Medium'),
    regular: face('Lato-Regular'),
    /** Room for two lines, used or not, so that the tiles of a row end alike. */
    twoLines: (line: number): Style => ({ lineHeight: k(line), height: k(2 * line) }),
  };
}

export const entryOf = <Entry>(key: string | undefined, table: Record<string, Entry>): Entry | undefined =>
  key !== undefined && Object.hasOwn(table, key) ? table[key] : undefined;

/** Writes the look that `key` names into a block, over what is `common` to all looks. Another key leaves the block alone. */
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
