/*
 * Styles list rows and list headers by theme recipe. Two tables map a recipe to its style props,
 * and `rowProps` and `headProps` look up the entry and merge it into the caller's props with
 * `withLook`. Rows start from a default line that a recipe may replace, while headers have no
 * default and stay as they are without an entry. Only headers return a text colour as well.
 */
import { type ByRecipe, type MaybeTheme, type OpsPropsResult, rowOf, withLook } from '@/pos/styles/ops/recipes';
import { BLACK, CLEAR, GLASS_EDGE, pastelFill, softLineOf, tableOf, WHITE } from '@/pos/styles/themeSets';
import { kitRecipeOf } from '@/pos/theme/readers';
import type { StyleProps } from '@/pos/ui/styleProps';

/**
 * The colour may be left out when the width is 0, as no line is drawn then.
 */
const lineBelow = (borderBottomWidth: number, borderColor?: string) => ({ borderBottomWidth, borderColor });

/** The row styles of each recipe. They override the default style: a thin line in the divider colour. */
const ROWS: ByRecipe<StyleProps> = {
  compact: () => ({ py: '6px', px: '12px' }),
  touch: () => ({ py: '16px', minH: '64px' }),
  // An empty entry is enough to get the default line, as in `mono` below.
  midnight: () => ({}),
  mono: () => ({}),
  neo: () => lineBelow(2, BLACK),
  ink: () => ({ ...lineBelow(2, BLACK), py: '14px', minH: '56px' }),
  // A thick line in the colour of the page looks like a gap between blocks.
  block: ({ pageBg }) => ({ ...lineBelow(4, pageBg), py: '12px' }),
  glass: () => lineBelow(1, 'rgba(27,27,47,0.07)'),
  paper: ({ paper }) => ({ ...lineBelow(1, paper.ruleSoft), borderStyle: 'dashed' }),
  bubble: () => ({ ...lineBelow(2, softLineOf()), borderStyle: 'dotted', py: '12px' }),
  calm: () => ({ py: '14px' }),
  table: ({ theme }) => ({ ...lineBelow(1, tableOf(theme).rule), py: '8px', px: '12px' }),
  desk: () => ({ py: '8px', px: '12px' }),
};

/** Adds the style of the theme to the props of a list row. The last row has no line below it. */
export function rowProps<Props extends StyleProps>(theme: MaybeTheme, isLast: boolean, props: Props): Props {
  // Without a theme or with the classic recipe, the caller's props come back as the same object.
  if (!theme || kitRecipeOf(theme) === 'classic') return props;
  // The recipe is spread last. For `compact` the result is a 1px divider line plus its paddings,
  // while for `neo` both width and colour are replaced and the line is 2px black.
  const look = { ...lineBelow(1, theme.colors.divider), ...rowOf(ROWS, theme, undefined) };
  // The width is zeroed after the recipe is merged, so this also removes the thicker lines, such
  // as the 4px of `block`. Paddings and heights stay, so the last row is styled like the others.
  return withLook(props, ['borderBottomColor'], isLast ? { ...look, borderBottomWidth: 0 } : look);
}

/**
 * `fg` is the text colour and not a style prop of the box, so `headProps` has to take it out
 * before merging. `compact` and `midnight` set none.
 */
const HEADS: ByRecipe<StyleProps & { fg?: string }> = {
  compact: ({ subtle, border }) => ({ bg: subtle, ...lineBelow(1, border), py: '6px', px: '12px' }),
  touch: ({ textMuted }) => ({ bg: CLEAR, ...lineBelow(0), py: '14px', fg: textMuted }),
  midnight: ({ subtle, border }) => ({ bg: subtle, ...lineBelow(1, border) }),
  mono: () => ({ bg: BLACK, ...lineBelow(0), fg: WHITE }),
  neo: ({ colour, onColour }) => ({ bg: colour, ...lineBelow(2, BLACK), fg: onColour }),
  ink: ({ selection }) => ({ bg: selection.fill, ...lineBelow(3, BLACK), fg: selection.fg }),
  block: ({ track, text }) => ({ bg: track, ...lineBelow(0), borderRadius: 12, fg: text }),
  glass: ({ textMuted }) => ({ bg: 'rgba(255,255,255,0.5)', ...lineBelow(1, GLASS_EDGE), fg: textMuted }),
  paper: ({ paper }) => ({ bg: paper.fill, ...lineBelow(2, paper.rule), fg: paper.rule }),
  bubble: ({ theme, colour, text }) => ({ bg: pastelFill(theme, colour), ...lineBelow(0), borderRadius: 16, fg: text }),
  calm: ({ textMuted }) => ({ bg: CLEAR, ...lineBelow(0), py: '12px', fg: textMuted }),
  table: ({ theme, border, textMuted }) => ({
    bg: tableOf(theme).head,
    ...lineBelow(1, border),
    py: '8px',
    px: '12px',
    fg: textMuted,
  }),
  desk: ({ border, textMuted }) => ({ bg: '#FAFAFA', ...lineBelow(1, border), py: '7px', fg: textMuted }),
};

export function headProps<Props extends StyleProps>(theme: MaybeTheme, props: Props, accent?: string): OpsPropsResult<Props> {
  const row = rowOf(HEADS, theme, undefined, accent);
  if (!row) return { props, fg: null };
  // A recipe without `fg` gives null, the same value as having no recipe, so callers have one case
  // to handle for "leave the text colour alone".
  const { fg = null, ...look } = row;
  return { props: withLook(props, ['bgColor', 'borderColor'], look), fg };
}
