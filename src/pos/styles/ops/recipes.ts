import { getActivePrimary } from '@/pos/theme/active';
import { onPrimary } from '@/pos/theme/fills';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { kitRecipeOf } from '@/pos/theme/readers';
import { BORDER_PROPS, RADIUS_PROPS, type StyleProps } from '@/pos/ui/styleProps';
import { glassOf, paperOf, selectionOf } from '../themeSets';

/*
 * Screens of the back room (bills, labels, shipping) write their props in the classic look. For each kind of element a
 * table says what each recipe puts in their place. Under the classic theme, or a recipe without a row, they stay.
 */

/** The recipes of the youngest family, which keeps its figures together. */
const R5_TILE_RADIUS = { calm: 20, table: 8, desk: 8 };
export const R5_OPS_RECIPES = Object.keys(R5_TILE_RADIUS);

/** The corner of a flat tile. */
export const TILE_RADIUS = {
  compact: 4,
  touch: 20,
  midnight: 12,
  mono: 0,
  neo: 6,
  ink: 8,
  block: 12,
  glass: 18,
  paper: 0,
  bubble: 24,
  ...R5_TILE_RADIUS,
};

export type Recipe = keyof typeof TILE_RADIUS;
export type MaybeTheme = PosTheme | null | undefined;

/** Returns the theme's recipe if it belongs to the youngest family. */
export function r5(theme: MaybeTheme): string | undefined {
  const recipe = kitRecipeOf(theme);
  return R5_OPS_RECIPES.includes(recipe) ? recipe : undefined;
}

export function recipeOf(theme: MaybeTheme): Recipe | undefined {
  const recipe = kitRecipeOf(theme);
  return Object.hasOwn(TILE_RADIUS, recipe) ? (recipe as Recipe) : undefined;
}

/** What the rows are written with: the theme's colours, `c` the colour that is asked for and `on` the text upon it. */
const paintsOf = (theme: PosTheme, c: string) => ({
  ...theme.colors,
  theme,
  c,
  on: onPrimary(c, theme),
  paper: paperOf(theme),
  glass: glassOf(theme),
  selection: selectionOf(theme),
});

type Paints = ReturnType<typeof paintsOf>;

/** One row for each recipe; `Input` is what else it depends on. */
export type Table<Row, Input = void> = Record<Recipe, (paints: Paints, input: Input) => Row>;

export function rowOf<Row, Input>(table: Table<Row, Input>, theme: MaybeTheme, input: Input, colour?: string): Row | undefined {
  const recipe = recipeOf(theme);
  return theme && recipe ? table[recipe](paintsOf(theme, colour || getActivePrimary()), input) : undefined;
}

/** The props to draw with, and the colour for the texts and icons inside: null where they keep their own. */
export type OpsPropsResult<Props> = { props: Props; fg: string | null };

/** The props that give an element its outline. */
export const FRAME_PROPS = [...RADIUS_PROPS, ...BORDER_PROPS, 'shadow'] as const;

/** A copy of the caller's props without those that the recipe owns, and with the recipe's. Its style comes after the caller's. */
export function dressed<Props extends StyleProps>(
  props: Props,
  owned: readonly (keyof StyleProps)[],
  { style, ...set }: StyleProps,
): Props {
  const copy = { ...props };
  for (const name of owned) delete copy[name];
  for (const [name, value] of Object.entries(set)) if (value !== undefined) Object.assign(copy, { [name]: value });
  if (style) copy.style = copy.style ? [copy.style, style] : style;
  return copy;
}

/** Fill, corner and line of an element, as most rows begin. */
export const box = (bg: string | undefined, borderRadius: number, borderWidth = 0, borderColor?: string): StyleProps => ({
  bg,
  borderRadius,
  borderWidth,
  borderColor,
});
