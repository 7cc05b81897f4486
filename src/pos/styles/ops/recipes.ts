import { getActivePrimary } from '@/pos/theme/active';
import { onPrimary } from '@/pos/theme/fills';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { kitRecipeOf } from '@/pos/theme/readers';
import { BORDER_PROPS, RADIUS_PROPS, type StyleProps } from '@/pos/ui/styleProps';
import { glassOf, paperOf, selectionOf } from '../themeSets';

/* A recipe is the design of a theme, such as "paper". Recipes replace the classic look that callers set in their props. */

/** The recipes of `styles/order/family5`, with the corner radius of their tiles. */
const R5_TILE_RADIUS = { calm: 20, table: 8, desk: 8 };
export const R5_OPS_RECIPES = Object.keys(R5_TILE_RADIUS);

/** The corner radius in each recipe, for surfaces of the level "plain" and for chips with `tile`. */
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

/** Returns the theme's recipe if it is one of `R5_OPS_RECIPES`. */
export function r5(theme: MaybeTheme): string | undefined {
  const recipe = kitRecipeOf(theme);
  return R5_OPS_RECIPES.includes(recipe) ? recipe : undefined;
}

export function recipeOf(theme: MaybeTheme): Recipe | undefined {
  const recipe = kitRecipeOf(theme);
  return Object.hasOwn(TILE_RADIUS, recipe) ? (recipe as Recipe) : undefined;
}

/** Returns the theme's colours for the functions in a `ByRecipe` table. `onColour` is the text colour on `colour`. */
const coloursOf = (theme: PosTheme, colour: string) => ({
  ...theme.colors,
  theme,
  colour,
  onColour: onPrimary(colour, theme),
  paper: paperOf(theme),
  glass: glassOf(theme),
  selection: selectionOf(theme),
});

type RecipeColours = ReturnType<typeof coloursOf>;

/** For each recipe, a function that returns its row. `Input` is the type of the function's second argument. */
export type ByRecipe<Row, Input = void> = Record<Recipe, (colours: RecipeColours, input: Input) => Row>;

export function rowOf<Row, Input>(
  table: ByRecipe<Row, Input>,
  theme: MaybeTheme,
  input: Input,
  colour?: string,
): Row | undefined {
  const recipe = recipeOf(theme);
  return theme && recipe ? table[recipe](coloursOf(theme, colour || getActivePrimary()), input) : undefined;
}

/** The props of an element, and the colour of its texts and icons. If `fg` is null, the texts and icons keep their colours. */
export type OpsPropsResult<Props> = { props: Props; fg: string | null };

export const FRAME_PROPS = [...RADIUS_PROPS, ...BORDER_PROPS, 'shadow'] as const;

export function withLook<Props extends StyleProps>(
  callerProps: Props,
  replaced: readonly (keyof StyleProps)[],
  { style, ...recipeProps }: StyleProps,
): Props {
  const result = { ...callerProps };
  for (const name of replaced) delete result[name];
  for (const [name, value] of Object.entries(recipeProps)) if (value !== undefined) Object.assign(result, { [name]: value });
  if (style) result.style = result.style ? [result.style, style] : style;
  return result;
}

export const box = (bg: string | undefined, borderRadius: number, borderWidth = 0, borderColor?: string): StyleProps => ({
  bg,
  borderRadius,
  borderWidth,
  borderColor,
});
