/*
 * Computes the look of status badges and icon boxes for each theme recipe. Two tables hold one
 * function per recipe, which turns the theme's colours and one extra value into style props.
 * `badgeProps` and `iconBoxProps` find the row with `rowOf`, separate the text colour and marks
 * from it, and merge the rest into the caller's props with `withLook`. Without a row, both return
 * the caller's props as they are and a null `fg`.
 */
import { alpha, darkenTo, readableOn } from '@/lib/look/colour';
import { type ByRecipe, box, FRAME_PROPS, type MaybeTheme, type OpsPropsResult, rowOf, withLook } from '@/pos/styles/ops/recipes';
import { hardShadow, liftOf } from '@/pos/styles/shadows';
import { BLACK, CLEAR, GLASS_EDGE, onDark, pastelFill, tinted, WHITE, washFill } from '@/pos/styles/themeSets';
import type { StyleProps } from '@/pos/ui/styleProps';

/** Before its label, a badge can show a dot in the colour `dot`, or the character `glyph`. */
type Marks = { dot: string | null; dotRound?: boolean; glyph?: string | null; upper: boolean };

const ROW = { flexDirection: 'row', alignItems: 'center' } as const;
const pad = (x: number, y: number) => ({ px: `${x}px`, py: `${y}px` });
/** Returns a light background, and `colour`, darkened until a text or icon is readable on this background. */
const readable = (bg: string, colour: string, minContrast = 4.5) => ({ bg, fg: darkenTo(colour, minContrast, bg) });

/**
 * Later spreads win. Rows that use `readable` therefore pass no background to `box` and spread
 * `readable` after it, which supplies both the background and a text colour that suits it.
 */
const BADGES: ByRecipe<StyleProps & Partial<Marks> & { fg: string }, { soft?: string }> = {
  compact: ({ colour }) => ({ ...box(CLEAR, 2, 1, colour), ...pad(6, 1), fg: colour }),
  // An empty `soft` also falls back to the 12% tint.
  touch: ({ colour }, { soft }) => ({ ...box(soft || tinted(colour, 0.12), 999), ...pad(14, 6), fg: colour }),
  midnight: ({ colour }) => ({ ...box(alpha(colour, 0.16), 6, 1, alpha(colour, 0.35)), ...pad(8, 3), fg: onDark(colour) }),
  // The badge stays black on white for any status, so the dot alone carries the colour.
  mono: ({ colour }) => ({ ...box(WHITE, 0, 1, BLACK), ...pad(6, 2), ...ROW, fg: BLACK, dot: colour, upper: true }),
  neo: ({ colour }) => ({ ...box(tinted(colour, 0.35), 999, 2, BLACK), ...pad(10, 2), style: hardShadow(2), fg: BLACK }),
  // The text colour is chosen for the darkened background, not for the original colour. Both calls
  // to `darkenTo` need the same number, or the text may be chosen for a different background.
  ink: ({ colour }) => ({
    ...box(darkenTo(colour, 7), 4, 2, BLACK),
    ...pad(8, 3),
    fg: readableOn(darkenTo(colour, 7)),
    upper: true,
  }),
  block: ({ colour }) => ({ ...box(colour, 6), ...pad(10, 4), fg: readableOn(colour) }),
  glass: ({ colour }) => ({ ...box(alpha(colour, 0.14), 999, 1, GLASS_EDGE), ...pad(10, 3), fg: colour }),
  paper: ({ colour }) => ({
    ...box(CLEAR, 2, 1.5, colour),
    ...pad(6, 1),
    style: { transform: [{ rotate: '-2deg' }] },
    fg: colour,
    upper: true,
  }),
  bubble: ({ theme, colour }) => ({
    ...box(undefined, 999),
    ...pad(10, 3),
    ...ROW,
    ...readable(tinted(colour, 0.16), colour),
    glyph: theme.ornament,
  }),
  calm: ({ colour }) => ({
    ...box(undefined, 999),
    ...pad(9, 3),
    ...ROW,
    ...readable(tinted(colour, 0.12), colour),
    dot: colour,
    dotRound: true,
  }),
  table: ({ colour }) => ({
    ...box(undefined, 3, 1, alpha(colour, 0.35)),
    ...pad(6, 1),
    ...readable(tinted(colour, 0.08), colour),
    upper: true,
  }),
  // The background is a fixed grey here, so the label is darkened against that grey and only the
  // dot shows the colour unchanged.
  desk: ({ colour, border }) => ({
    ...box(undefined, 4, 1, border),
    ...pad(6, 2),
    ...ROW,
    ...readable('#F4F4F5', colour),
    dot: colour,
    dotRound: true,
  }),
};

/** Returns the props of a status badge. `soft` is a light background, which only the recipe `touch` uses. */
export function badgeProps<Props extends StyleProps>(
  theme: MaybeTheme,
  hue: string,
  soft: string | undefined,
  props: Props,
): OpsPropsResult<Props> & Marks {
  const row = rowOf(BADGES, theme, { soft }, hue);
  if (!row) return { props, fg: null, dot: null, upper: false };
  // The marks and `fg` are taken out because the caller draws them itself; what remains in `look`
  // is style props only.
  const { fg, dot = null, dotRound, glyph, upper = false, ...look } = row;
  return { props: withLook(props, [...FRAME_PROPS, 'bgColor', 'p'], look), fg, dot, dotRound, glyph, upper };
}

/** If `bg` or `fg` is undefined, the caller's colour stays. */
const ICON_BOXES: ByRecipe<StyleProps & { fg?: string }, string | undefined> = {
  compact: () => box(undefined, 4),
  touch: () => box(undefined, 999),
  // Without a hue, both colours are undefined.
  midnight: (_, hue) => ({ ...box(hue && alpha(hue, 0.16), 10), fg: hue && onDark(hue) }),
  mono: () => ({ ...box(BLACK, 0), fg: WHITE }),
  neo: () => ({ ...box(undefined, 6, 2, BLACK), style: hardShadow(2) }),
  ink: () => ({ ...box(WHITE, 8, 2, BLACK), fg: BLACK }),
  // The default applies only to undefined, not to an empty text. That is why `iconBoxProps` passes
  // `hue || undefined`.
  block: ({ ink }, hue = ink) => ({ ...box(hue, 12), fg: readableOn(hue) }),
  glass: (_, hue) => ({ ...box(hue && alpha(hue, 0.14), 999, 1, GLASS_EDGE), fg: hue }),
  paper: ({ paper }) => ({ ...box(paper.fill, 0, 1, paper.rule), borderStyle: 'dashed', fg: paper.rule }),
  bubble: ({ theme }, hue) => ({ ...box(hue ? tinted(hue, 0.18) : pastelFill(theme), 999), fg: hue && darkenTo(hue, 3) }),
  // Without a hue, the theme's wash and main colour are used. The minimum contrast is 3.5 here,
  // lower than the 4.5 that badges use.
  calm: ({ theme, colour }, hue) => ({
    ...box(undefined, 999),
    ...readable(hue ? tinted(hue, 0.14) : washFill(theme), hue ?? colour, 3.5),
  }),
  table: ({ border, text }, hue = text) => ({ ...box(WHITE, 6, 1, border), fg: hue }),
  desk: ({ theme, border, text }, hue) => ({
    ...box(WHITE, 8, 1, border),
    style: liftOf(theme, 0.5),
    fg: hue ? darkenTo(hue, 3) : text,
  }),
};

export function iconBoxProps<Props extends StyleProps>(theme: MaybeTheme, props: Props, hue?: string): OpsPropsResult<Props> {
  const row = rowOf(ICON_BOXES, theme, hue || undefined);
  if (!row) return { props, fg: null };
  // An undefined `fg` becomes null, so callers have a single value to test for "keep your own
  // colour".
  const { fg = null, ...look } = row;
  return { props: withLook(props, FRAME_PROPS, look), fg };
}
