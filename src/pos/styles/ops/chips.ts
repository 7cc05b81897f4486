import { darkenTo } from '@/lib/look/colour';
import { NO_SHADOW } from '@/pos/theme/shadowRecord';
import { STATE_PROPS, type StyleProps } from '@/pos/ui/styleProps';
import { glowOf, hardShadow, liftOf, SMALL_SHADOW, SOFT_SHADOW } from '../shadows';
import { BLACK, CLEAR, GLASS_EDGE, onDark, pastelFill, softLineOf, tinted, WHITE } from '../themeSets';
import {
  box,
  dressed,
  FRAME_PROPS,
  type MaybeTheme,
  type OpsPropsResult,
  recipeOf,
  rowOf,
  type Table,
  TILE_RADIUS,
} from './recipes';

/** The normal look, and the changes if the element is active. */
export type Row<More = unknown> = [rest: StyleProps & More & { fg: string }, active: StyleProps & { fg: string }];

export const OWNED = [...FRAME_PROPS, ...STATE_PROPS, 'bgColor'] as const;
const tall = (minH: string) => ({ minH, justifyContent: 'center' }) as const;

const CHIPS: Table<Row, { tile: boolean }> = {
  compact: ({ c, surface, border, text, textMuted }, { tile }) =>
    tile
      ? [
          { ...box(surface, 4, 1, border), fg: text },
          { bg: tinted(c, 0.08), borderColor: c, fg: c },
        ]
      : [
          { ...box(CLEAR, 0, 0, CLEAR), borderBottomWidth: 2, px: '8px', py: '6px', fg: textMuted },
          { borderColor: c, fg: c },
        ],
  touch: ({ c, on, surface, text }) => [
    { ...box(surface, 999), px: '20px', py: '0px', ...tall('48px'), style: SMALL_SHADOW, fg: text },
    { bg: c, style: SOFT_SHADOW, fg: on },
  ],
  midnight: ({ c, border, track, textMuted }) => [
    { ...box(CLEAR, 8, 1, border), fg: textMuted },
    { bg: track, borderColor: onDark(c), fg: onDark(c) },
  ],
  mono: () => [
    { ...box(WHITE, 0, 1, BLACK), fg: BLACK },
    { bg: BLACK, fg: WHITE },
  ],
  neo: ({ c, on }) => [
    { ...box(WHITE, 999, 2, BLACK), style: NO_SHADOW, fg: BLACK },
    { bg: c, style: hardShadow(2), fg: on },
  ],
  ink: ({ selection }) => [
    { ...box(WHITE, 8, 2, BLACK), ...tall('44px'), fg: BLACK },
    { bg: selection.fill, borderWidth: selection.ring, fg: selection.fg },
  ],
  block: ({ track, ink, text }) => [
    { ...box(track, 12), ...tall('40px'), fg: text },
    { bg: ink, fg: WHITE },
  ],
  glass: ({ theme, c, on, glass, text }) => [
    { ...box(glass.strong, 999, 1, GLASS_EDGE), style: NO_SHADOW, fg: text },
    { bg: c, borderColor: c, style: glowOf(theme, c, 0.4), fg: on },
  ],
  paper: ({ paper: { fill, rule } }) => [
    { ...box(fill, 0, 1, rule), borderStyle: 'dashed', fg: rule },
    { bg: rule, borderStyle: 'solid', fg: fill },
  ],
  bubble: ({ theme, c, on, text }) => [
    { ...box(pastelFill(theme, c), 999, 2, softLineOf(c)), fg: text },
    { bg: c, borderColor: c, fg: on },
  ],
  calm: ({ theme, theme: { ink }, c, text }) => [
    { ...box(WHITE, 999, 1.5, CLEAR), style: liftOf(theme, 0.5), fg: text },
    { bg: ink?.fill ?? tinted(c, 0.12), borderColor: ink?.fill ?? c, style: NO_SHADOW, fg: ink?.fg ?? darkenTo(c, 4.5) },
  ],
  table: ({ c, border, text }) => [
    { ...box(WHITE, 6, 1, border), fg: text },
    { bg: tinted(c, 0.07), borderColor: c, fg: darkenTo(c, 4.5) },
  ],
  desk: ({ theme, c, border, textMuted }) => [
    { ...box('#F4F4F5', 6, 1, CLEAR), style: NO_SHADOW, fg: textMuted },
    { bg: WHITE, borderColor: border, style: liftOf(theme, 0.5), fg: darkenTo(c, 4.5) },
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
  if (!recipe || !row) return { props, fg: null };
  const { fg, ...look } = { ...row[0], ...(active && row[1]) };
  const chip = dressed(props, OWNED, {
    ...look,
    ...(tile && { borderRadius: TILE_RADIUS[recipe] }),
    _text: { ...props._text, color: fg },
    _pressed: tile && recipe === 'compact' ? undefined : { opacity: 0.85 },
  });
  return { props: tile && recipe === 'touch' ? dressed(chip, ['minH', 'py'], {}) : chip, fg };
}
