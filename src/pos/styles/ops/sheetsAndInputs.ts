/*
 * Computes the props of a modal's panel, of its header, body and footer, and of input fields. Each
 * of the three tables has a row per recipe. `rowOf` picks the row and supplies the theme's
 * colours, and `withLook` removes the caller's competing props before it applies the row. Choices
 * that stay with the caller, such as square corners or an unset height, are worked into the row
 * before that. Without a row, the caller's own object is returned.
 */
import type { ViewStyle } from 'react-native';
import { alpha } from '@/lib/look/colour';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { kitRecipeOf } from '@/pos/theme/readers';
import { NO_SHADOW } from '@/pos/theme/shadowRecord';
import { BORDER_PROPS, RADIUS_PROPS, type StyleProps } from '@/pos/ui/styleProps';
import { floatOf, glowOf, HAIRLINE_SHADOW, hardShadow, SOFT_SHADOW } from '../shadows';
import { BLACK, CLEAR, FIELD_LINE, GLASS_EDGE, NEO_YELLOW, pastelFill, softLineOf, tableOf, WHITE } from '../themeSets';
import { type ByRecipe, box, FRAME_PROPS, type MaybeTheme, rowOf, withLook } from './recipes';

/**
 * The arguments of `box` are fill, radius, border width and border colour. Without a width it sets
 * 0, which also removes a border of the caller. Rows without `style` get no shadow.
 */
const SHEETS: ByRecipe<StyleProps> = {
  compact: ({ surface, border }) => box(surface, 4, 1, border),
  // The two values after the spread override those of `SOFT_SHADOW`, whose other values stay.
  touch: ({ surface }) => ({ ...box(surface, 28), style: { ...SOFT_SHADOW, shadowOpacity: 0.16, shadowRadius: 40 } }),
  midnight: ({ surface, border }) => box(surface, 12, 1, border),
  mono: ({ surface }) => box(surface, 0, 1, BLACK),
  neo: ({ surface }) => ({ ...box(surface, 0, 2, BLACK), style: hardShadow(6) }),
  ink: ({ surface }) => box(surface, 8, 3, BLACK),
  block: ({ surface }) => box(surface, 16),
  glass: ({ theme }) => ({ ...box('rgba(255,255,255,0.94)', 24, 1, GLASS_EDGE), style: glowOf(theme) }),
  paper: ({ paper }) => ({ ...box(paper.fill, 0, 1, paper.rule), style: HAIRLINE_SHADOW }),
  bubble: ({ theme, surface }) => ({ ...box(surface, 32, 3, softLineOf()), style: glowOf(theme) }),
  calm: ({ theme, surface }) => ({ ...box(surface, 24), style: floatOf(theme) }),
  table: ({ surface, border }) => box(surface, 8, 1, border),
  desk: ({ theme, surface, border }) => ({ ...box(surface, 10, 1, border), style: floatOf(theme) }),
};

/** Returns the props of a modal's panel. If the caller has set square corners, they stay square. */
export function sheetProps<Props extends StyleProps>(theme: MaybeTheme, props: Props): Props {
  const row = rowOf(SHEETS, theme, undefined);
  if (!row) return props;
  // This has to be read from the caller's props, because `withLook` deletes both names from its
  // copy.
  const isSquare = props.rounded === 'none' || props.borderRadius === 0;
  // The order matters: a row's own `style` replaces `NO_SHADOW`, and the radius 0 comes last so
  // that it beats the row. In the recipe touch, a square sheet thus gets 0 instead of 28.
  return withLook(props, [...FRAME_PROPS, 'bgColor'], { style: NO_SHADOW, ...row, ...(isSquare && { borderRadius: 0 }) });
}

export type SheetPart = 'header' | 'body' | 'footer';

/** A line of this `lineWidth` separates the header or footer from the body. Without `bg`, the background is `surface`. */
const SHEET_PARTS: ByRecipe<StyleProps & { lineWidth: number }, { header: boolean }> = {
  compact: ({ border }) => ({ lineWidth: 1, borderColor: border, py: '10px' }),
  touch: () => ({ lineWidth: 0, py: '20px' }),
  midnight: ({ divider }) => ({ lineWidth: 1, borderColor: divider }),
  mono: () => ({ lineWidth: 1, borderColor: BLACK }),
  // Only the header is yellow. The footer's row has no `bg`, so it falls back to the surface
  // colour.
  neo: (_, { header }) => ({ lineWidth: 2, borderColor: BLACK, ...(header && { bg: NEO_YELLOW }) }),
  ink: () => ({ lineWidth: 3, borderColor: BLACK, py: '14px' }),
  block: ({ track }, { header }) => ({ lineWidth: 0, py: '16px', ...(header && { bg: track }) }),
  glass: ({ divider }) => ({ lineWidth: 1, borderColor: divider, bg: CLEAR }),
  paper: ({ paper }) => ({ lineWidth: 1, borderColor: paper.rule, borderStyle: 'dashed', bg: paper.fill }),
  // For a header, the later `lineWidth` 0 replaces the 2, so only the footer has a line.
  bubble: ({ theme }, { header }) => ({
    lineWidth: 2,
    borderColor: softLineOf(),
    ...(header && { lineWidth: 0, py: '16px', bg: pastelFill(theme) }),
  }),
  calm: () => ({ lineWidth: 0, py: '18px', bg: WHITE }),
  table: ({ theme, border }) => ({ lineWidth: 1, borderColor: border, py: '10px', bg: tableOf(theme).head }),
  desk: ({ border }) => ({ lineWidth: 1, borderColor: border, py: '10px', bg: WHITE }),
};

/**
 * Corners and shadows are not listed, so those of the caller stay. `bg` needs no entry because the
 * new fill overwrites it.
 */
const REPLACED_PART_PROPS = ['bgColor', 'borderWidth', 'borderTopWidth', 'borderBottomWidth', 'borderColor'] as const;

export function sheetPartProps<Props extends StyleProps>(theme: MaybeTheme, part: SheetPart, props: Props): Props {
  // The classic look has to leave before the body is handled, since a body gets a fill without
  // needing a row.
  if (!theme || kitRecipeOf(theme) === 'classic') return props;
  const bg = theme.colors.surface;
  if (part === 'body') return withLook(props, REPLACED_PART_PROPS, { bg });
  const header = part === 'header';
  const row = rowOf(SHEET_PARTS, theme, { header });
  if (!row) return props;
  const { lineWidth, ...look } = row;
  // The line is on the side that faces the body: a `lineWidth` of 3 becomes the bottom border of a
  // header or the top border of a footer. `bg` comes first so that a row can override it.
  return withLook(props, REPLACED_PART_PROPS, { bg, ...look, [header ? 'borderBottomWidth' : 'borderTopWidth']: lineWidth });
}

/** Whether the parts of a sheet have the same colour and no lines between them. */
export function isSeamless(theme: PosTheme): boolean {
  const row = rowOf(SHEET_PARTS, theme, { header: true });
  // The colours are compared as strings, so two spellings of one colour count as different. In the
  // recipe touch, the width is 0 and `bg` is unset, which gives true. A theme without a row gives
  // false.
  return row?.lineWidth === 0 && (row.bg ?? theme.colors.surface) === theme.colors.surface;
}

/** The recipe's `h` (height) replaces the caller's `h`. If the caller has not set `h`, the recipe's `h` is ignored. */
const INPUTS: ByRecipe<StyleProps> = {
  compact: ({ surface, text }) => ({ ...box(surface, 4, 1, FIELD_LINE), h: '36px', _focus: { borderColor: text, bg: surface } }),
  touch: ({ subtle, surface }) => ({ ...box(subtle, 16), h: '56px', _focus: { bg: surface, borderWidth: 2 } }),
  midnight: ({ subtle, border, borderStrong, text }) => ({
    ...box(subtle, 10, 1, border),
    color: text,
    _focus: { borderColor: borderStrong, bg: subtle },
  }),
  mono: () => ({ ...box(WHITE, 0, 1, BLACK), _focus: { borderColor: BLACK, borderWidth: 2 } }),
  neo: () => ({ ...box(WHITE, 6, 2, BLACK), _focus: { borderColor: BLACK, style: hardShadow(3) } }),
  // A theme without `selection` gets a ring of 3 while the field is focused, and no special fill.
  ink: ({ theme: { selection } }) => ({
    ...box(WHITE, 8, 2, BLACK),
    h: '52px',
    _focus: { borderColor: BLACK, borderWidth: selection?.ring ?? 3, bg: selection?.fill },
  }),
  block: ({ subtle, surface, ink }) => ({
    ...box(subtle, 12),
    h: '48px',
    _focus: { bg: surface, borderWidth: 2, borderColor: ink },
  }),
  glass: ({ colour }) => ({
    ...box('rgba(255,255,255,0.8)', 14, 1, 'rgba(27,27,47,0.12)'),
    _focus: { borderColor: colour, bg: WHITE },
  }),
  // The width 0 on all sides with 1.5 at the bottom leaves a single writing line, which grows to 2
  // on focus.
  paper: ({ paper, subtle }) => ({
    ...box(paper.fill, 0, 0, paper.rule),
    borderBottomWidth: 1.5,
    _focus: { borderBottomWidth: 2, borderColor: paper.rule, bg: subtle },
  }),
  bubble: ({ colour }) => ({ ...box(WHITE, 20, 2, softLineOf()), _focus: { borderColor: colour, bg: WHITE } }),
  calm: ({ colour, subtle }) => ({
    ...box(subtle, 14),
    h: '48px',
    _focus: { bg: WHITE, borderWidth: 1.5, borderColor: alpha(colour, 0.45) },
  }),
  table: ({ colour }) => ({ ...box(WHITE, 6, 1, FIELD_LINE), h: '38px', _focus: { borderColor: colour, bg: WHITE } }),
  desk: ({ colour, border }) => ({ ...box(WHITE, 8, 1, border), h: '34px', _focus: { borderColor: colour, bg: WHITE } }),
};

export function inputProps<Props extends StyleProps>(theme: MaybeTheme, props: Props): Props {
  const row = rowOf(INPUTS, theme, undefined);
  if (!row) return props;
  // `withLook` skips undefined values. A caller's `h` of 10 becomes `48px` in calm, stays 10 in
  // mono, whose row has no height, and stays unset if the caller gave none.
  const look = { ...row, h: props.h === undefined ? undefined : row.h };
  // The caller's `_hover` is removed as well, because it could bring back the classic colours.
  // `_focus` needs no entry, since each row has its own.
  const input = withLook(props, [...RADIUS_PROPS, ...BORDER_PROPS, 'bgColor', '_hover'], look);
  // Remove the fill from `style`, because it would override the recipe's fill.
  const { backgroundColor, ...style } = (props.style || {}) as ViewStyle;
  // Replacing the whole `style` loses nothing from the recipe: the rows use `style` only inside
  // `_focus`.
  return backgroundColor ? { ...input, style } : input;
}
