/*
 * Turns a button spec into props that replace the look of an existing button. `buttonProps` finds
 * the recipe and the spec, `sizeOf` decides which default sizes apply, `pressedLook` builds the
 * feedback, and `withLook` joins the result with the caller's props. The text colour is returned
 * separately as `fg`, for content that does not inherit it from `_text`.
 */
import { gradient } from '@/platform/views/gradient';
import { isPerWidth } from '@/pos/ui/space';
import { type Look, STATE_PROPS, type StyleProps } from '@/pos/ui/styleProps';
import { type ButtonKind, buttonSpec, type OpsButtonSpec } from './buttonDesigns';
import { FRAME_PROPS, type MaybeTheme, type OpsPropsResult, type Recipe, recipeOf, withLook } from './recipes';

/** "icon" is a secondary button that contains only an icon. */
export type OpsButtonKind = ButtonKind | 'icon';

const PILL_BUTTON_RECIPES: Recipe[] = ['touch', 'bubble', 'calm'];
/**
 * Includes the pill recipes, so a recipe added there also gets round icon buttons.
 */
const ROUND_ICON_RECIPES: Recipe[] = [...PILL_BUTTON_RECIPES, 'glass'];
const ICON_SIDE: Partial<Record<Recipe, string>> = {
  compact: '36px',
  touch: '56px',
  ink: '52px',
  block: '48px',
  glass: '44px',
  paper: '40px',
  bubble: '48px',
  calm: '44px',
  table: '36px',
  desk: '32px',
};

/** In most recipes, a button with a text keeps its default size if the caller has set no size. */
function sizeOf(recipe: Recipe, icon: boolean, { h, px, minTap }: OpsButtonSpec, caller: StyleProps): Look {
  // Tells whether the caller set a height at all. The caller's value itself is not used; it is
  // replaced by the height of the recipe.
  const hasSize = caller.h !== undefined || caller.minH !== undefined;
  const pill = !icon && PILL_BUTTON_RECIPES.includes(recipe);
  const side = icon && ICON_SIDE[recipe];
  // Later entries win, so an icon's side replaces `h` and its padding becomes 0. In `ink`, a text
  // button without a size gets just `minH: 52px`, and one with a caller's `h` gets `h: 52px`.
  // Padding that varies with the screen width is left alone.
  return {
    ...(hasSize && { h }),
    ...((caller.minH !== undefined || (minTap && !hasSize)) && { minH: h }),
    ...((pill || caller.px !== undefined) && !isPerWidth(caller.px) && { px }),
    ...(pill && { minW: caller.minW ?? '88px' }),
    ...(side && { w: side, h: side, px: 0 }),
    ...(icon && ROUND_ICON_RECIPES.includes(recipe) && { borderRadius: 999 }),
  };
}

function pressedLook({ pressed, pressedBg, pressedFg }: OpsButtonSpec): Look {
  // A colour change comes first. Otherwise, a button with a pressed shadow moves 3 to the right
  // and down, as if pushed onto its shadow. The rest fade.
  if (pressedBg) return { bg: pressedBg, _text: { color: pressedFg } };
  return pressed ? { style: { ...pressed, transform: [{ translateX: 3 }, { translateY: 3 }] } } : { opacity: 0.8 };
}

export function buttonProps<Props extends StyleProps>(
  theme: MaybeTheme,
  kind: OpsButtonKind,
  props: Props,
  colour?: string,
): OpsPropsResult<Props> {
  const icon = kind === 'icon';
  const [recipe, design] = [recipeOf(theme), buttonSpec(theme, icon ? 'secondary' : kind, colour)];
  // Without a recipe or a design, the props go back untouched, and a null `fg` signals that there
  // is no colour to apply.
  if (!recipe || !design) return { props, fg: null };
  const { bg, fg, r, bw, bd, dashed, shadow, ls, bold, underline, upper } = design;
  // The caller's `_text` is spread first, so its font settings survive unless the design sets the
  // same ones. The text colour is replaced in every case.
  const look: StyleProps = {
    bg,
    borderRadius: r,
    borderWidth: bw,
    borderColor: bw ? bd : undefined,
    borderStyle: dashed ? 'dashed' : undefined,
    ...sizeOf(recipe, icon, design, props),
    style: design.gradient ? { ...shadow, ...gradient(`linear-gradient(120deg, ${design.gradient.join(', ')})`) } : shadow,
    _text: {
      ...props._text,
      color: fg,
      ...(ls && { letterSpacing: ls }),
      ...(bold && { fontWeight: 'bold' }),
      ...(underline && { textDecorationLine: 'underline' }),
      ...(upper && { textTransform: 'uppercase' }),
    },
    _hover: { opacity: 0.92 },
    _pressed: pressedLook(design),
  };
  return { props: withLook(props, [...FRAME_PROPS, ...STATE_PROPS, 'bgColor'], look), fg };
}
