/*
 * Styles chips and chip-like tiles for each recipe. Every recipe gives a pair: a full normal look
 * and the changes for the active state. `chipProps` merges the pair, separates the text colour
 * `fg` from the other props and puts the result on the caller's props through `withLook`. Tiles
 * use the same pairs but take their corner radius from `TILE_RADIUS`, with a few exceptions for
 * `compact` and `touch`.
 */
import { darkenTo } from '@/lib/look/colour';
import { NO_SHADOW } from '@/pos/theme/shadowRecord';
import { STATE_PROPS, type StyleProps } from '@/pos/ui/styleProps';
import { glowOf, hardShadow, liftOf, SMALL_SHADOW, SOFT_SHADOW } from '../shadows';
import { BLACK, CLEAR, GLASS_EDGE, onDark, pastelFill, softLineOf, tinted, WHITE } from '../themeSets';
import {
  type ByRecipe,
  box,
  FRAME_PROPS,
  type MaybeTheme,
  type OpsPropsResult,
  recipeOf,
  rowOf,
  TILE_RADIUS,
  withLook,
} from './recipes';

/** The normal look, and the changes if the element is active. */
export type ActiveLooks<More = unknown> = [normal: StyleProps & More & { fg: string }, active: StyleProps & { fg: string }];

/**
 * Lists the props that the chip look takes over from the caller: frame, interaction states and the
 * alternative name for the background.
 */
export const REPLACED_PROPS = [...FRAME_PROPS, ...STATE_PROPS, 'bgColor'] as const;
/**
 * Centres the content as well, because a chip with a short label is lower than the minimum height
 * and its text would otherwise sit at the top.
 */
const minHeight = (minH: string) => ({ minH, justifyContent: 'center' }) as const;

const CHIPS: ByRecipe<ActiveLooks, { tile: boolean }> = {
  // A tile is a bordered box, and a chip is a text with a line below it. That line is 2 wide but
  // clear in the normal state, so activating the chip colours it without moving the layout.
  compact: ({ colour, surface, border, text, textMuted }, { tile }) =>
    tile
      ? [
          { ...box(surface, 4, 1, border), fg: text },
          { bg: tinted(colour, 0.08), borderColor: colour, fg: colour },
        ]
      : [
          { ...box(CLEAR, 0, 0, CLEAR), borderBottomWidth: 2, px: '8px', py: '6px', fg: textMuted },
          { borderColor: colour, fg: colour },
        ],
  touch: ({ colour, onColour, surface, text }) => [
    { ...box(surface, 999), px: '20px', py: '0px', ...minHeight('48px'), style: SMALL_SHADOW, fg: text },
    { bg: colour, style: SOFT_SHADOW, fg: onColour },
  ],
  midnight: ({ colour, border, track, textMuted }) => [
    { ...box(CLEAR, 8, 1, border), fg: textMuted },
    { bg: track, borderColor: onDark(colour), fg: onDark(colour) },
  ],
  mono: () => [
    { ...box(WHITE, 0, 1, BLACK), fg: BLACK },
    { bg: BLACK, fg: WHITE },
  ],
  neo: ({ colour, onColour }) => [
    { ...box(WHITE, 999, 2, BLACK), style: NO_SHADOW, fg: BLACK },
    { bg: colour, style: hardShadow(2), fg: onColour },
  ],
  // The active border width comes from the selection and replaces the normal width of 2.
  ink: ({ selection }) => [
    { ...box(WHITE, 8, 2, BLACK), ...minHeight('44px'), fg: BLACK },
    { bg: selection.fill, borderWidth: selection.ring, fg: selection.fg },
  ],
  block: ({ track, ink, text }) => [
    { ...box(track, 12), ...minHeight('40px'), fg: text },
    { bg: ink, fg: WHITE },
  ],
  glass: ({ theme, colour, onColour, glass, text }) => [
    { ...box(glass.strong, 999, 1, GLASS_EDGE), style: NO_SHADOW, fg: text },
    { bg: colour, borderColor: colour, style: glowOf(theme, colour, 0.4), fg: onColour },
  ],
  paper: ({ paper: { fill, rule } }) => [
    { ...box(fill, 0, 1, rule), borderStyle: 'dashed', fg: rule },
    { bg: rule, borderStyle: 'solid', fg: fill },
  ],
  bubble: ({ theme, colour, onColour, text }) => [
    { ...box(pastelFill(theme, colour), 999, 2, softLineOf(colour)), fg: text },
    { bg: colour, borderColor: colour, fg: onColour },
  ],
  // This `ink` belongs to the theme and may be missing. The active chip then gets a 12% tint of
  // the accent with darkened text. The clear border of 1.5 reserves the space for the active line.
  calm: ({ theme, theme: { ink }, colour, text }) => [
    { ...box(WHITE, 999, 1.5, CLEAR), style: liftOf(theme, 0.5), fg: text },
    {
      bg: ink?.fill ?? tinted(colour, 0.12),
      borderColor: ink?.fill ?? colour,
      style: NO_SHADOW,
      fg: ink?.fg ?? darkenTo(colour, 4.5),
    },
  ],
  table: ({ colour, border, text }) => [
    { ...box(WHITE, 6, 1, border), fg: text },
    { bg: tinted(colour, 0.07), borderColor: colour, fg: darkenTo(colour, 4.5) },
  ],
  // The active chip looks raised: the grey fill turns white and the empty shadow is replaced by a
  // lift.
  desk: ({ theme, colour, border, textMuted }) => [
    { ...box('#F4F4F5', 6, 1, CLEAR), style: NO_SHADOW, fg: textMuted },
    { bg: WHITE, borderColor: border, style: liftOf(theme, 0.5), fg: darkenTo(colour, 4.5) },
  ],
};

/** Returns the props of a chip. Set `tile` for a chip with the corner radius of a tile. */
export function chipProps<Props extends StyleProps>(
  theme: MaybeTheme,
  active: boolean,
  props: Props,
  accent?: string,
  tile = false,
): OpsPropsResult<Props> {
  const [recipe, row] = [recipeOf(theme), rowOf(CHIPS, theme, { tile }, accent)];
  // Without a matching recipe, the caller's props are returned as they are, and `fg` is null.
  if (!recipe || !row) return { props, fg: null };
  // The merge is shallow, so the active entry keeps whatever it does not name. In `paper`, an
  // active chip swaps its two colours and gets a solid line, but keeps radius 0 and width 1. `fg`
  // is split off because it is not a style prop.
  const { fg, ...look } = { ...row[0], ...(active && row[1]) };
  const chip = withLook(props, REPLACED_PROPS, {
    ...look,
    ...(tile && { borderRadius: TILE_RADIUS[recipe] }),
    _text: { ...props._text, color: fg },
    _pressed: tile && recipe === 'compact' ? undefined : { opacity: 0.85 },
  });
  // A `touch` tile goes through `withLook` again with an empty look for `minH` and `py`, since the
  // 48px height and zero padding are meant for chips.
  return { props: tile && recipe === 'touch' ? withLook(chip, ['minH', 'py'], {}) : chip, fg };
}
