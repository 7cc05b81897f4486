/*
 * Decides how a card, header, tile or other box looks in each recipe. `surfaceSpec` finds the row
 * for a level and completes it with defaults, and `surfaceProps` puts that design over the
 * caller's props and scales their padding. `surfaceEdge` is independent of both and tells which
 * sides have a torn edge. Without a known recipe there is no design, and the caller's props are
 * returned as they are.
 */
import type { PosTheme } from '@/pos/theme/PosTheme';
import { NO_SHADOW, type Shadow } from '@/pos/theme/shadowRecord';
import { scaleSpace } from '@/pos/ui/space';
import { PADDING_PROPS, type StyleProps } from '@/pos/ui/styleProps';
import { glowOf, HAIRLINE_SHADOW, hardShadow, liftOf, SMALL_SHADOW, SOFT_SHADOW } from '../shadows';
import { BLACK, CLEAR, FIELD_LINE, GLASS_EDGE, paperOf, pastelFill, softLineOf, WHITE } from '../themeSets';
import { type ByRecipe, FRAME_PROPS, type MaybeTheme, recipeOf, rowOf, TILE_RADIUS, withLook } from './recipes';

export type SurfaceLevel =
  | 'section' // a card
  | 'hero' // a page header
  | 'tile'
  | 'stat' // a tile with a figure
  | 'inner' // a box in a card
  | 'segment' // the background of tabs
  | 'plain';

export type OpsSurfaceSpec = {
  r: number;
  /** The border widths: on all sides (`bw`), only at the bottom (`bb`), and only at the left (`bl`). */
  bw: number;
  /**
   * Added to `bw`, so `bw` 0 with `bb` 1 gives a single line below the surface.
   */
  bb?: number;
  bl?: number;
  bd?: string;
  dashed?: boolean;
  /** If undefined, the caller's fill stays. */
  bg?: string;
  /**
   * A full design has a shadow even if its row names none: `NO_SHADOW` then overrides a shadow in
   * the caller's style.
   */
  shadow: Shadow;
  /** The factor for the caller's padding. */
  pad: number;
};

type SurfaceLook = Partial<OpsSurfaceSpec>;

/**
 * Clears the caller's fill. That differs from leaving `bg` out, which keeps it.
 */
const TRANSPARENT = { bg: CLEAR };

/** "stat" has the values of "tile". Other levels without an entry have the values of "other", except "plain". */
const SURFACES: ByRecipe<Partial<Record<SurfaceLevel, SurfaceLook>> & { other: SurfaceLook }> = {
  // Here `other` serves "section", "tile" and "stat". With `pad` 0.75, a caller's padding of 16px
  // becomes 12px.
  compact: ({ border }) => ({
    hero: { ...TRANSPARENT, bb: 1, bd: border, pad: 0.6 },
    inner: { r: 4, pad: 0.75 },
    segment: { r: 4, bw: 1, bd: border, pad: 0.5 },
    other: { r: 4, bw: 1, bd: border, pad: 0.75 },
  }),
  // A "stat" has the radius 20 of the tile, while a "section" falls back to `other` and has 24.
  touch: () => ({
    hero: { r: 28, shadow: SOFT_SHADOW, pad: 1.15 },
    inner: { r: 16, pad: 1.15 },
    segment: { r: 999, shadow: SMALL_SHADOW, pad: 1.3 },
    tile: { r: 20, shadow: SOFT_SHADOW, pad: 1.15 },
    other: { r: 24, shadow: SOFT_SHADOW, pad: 1.15 },
  }),
  midnight: ({ border, surface }) => ({
    hero: { ...TRANSPARENT, bb: 1, bd: border },
    inner: { r: 10 },
    segment: { r: 10, bw: 1, bd: border, bg: surface },
    other: { r: 12, bw: 1, bd: border },
  }),
  // No row sets `r`, so all corners are square. An inner box has only a bar of 3 at its left.
  mono: () => ({
    hero: { ...TRANSPARENT, bb: 2, bd: BLACK },
    inner: { bl: 3, bd: BLACK },
    other: { bw: 1, bd: BLACK },
  }),
  // Only "segment" sets a fill, so the other levels keep the caller's colour under the black
  // frame.
  neo: () => ({
    hero: { r: 6, bw: 2, bd: BLACK, shadow: hardShadow(5) },
    inner: { r: 6, bw: 2, bd: BLACK },
    segment: { r: 6, bg: CLEAR },
    other: { r: 6, bw: 2, bd: BLACK, shadow: hardShadow(3) },
  }),
  ink: () => ({
    hero: { ...TRANSPARENT, bb: 4, bd: BLACK },
    segment: { r: 8, bw: 2, bd: BLACK, bg: WHITE, pad: 0.5 },
    other: { r: 8, bw: 2, bd: BLACK, bg: WHITE, pad: 1.1 },
  }),
  block: ({ subtle, track, surface }) => ({
    hero: TRANSPARENT,
    inner: { r: 12, bg: subtle },
    segment: { r: 12, bg: track },
    tile: { r: 12, bg: surface, pad: 1.1 },
    other: { r: 12, bg: surface },
  }),
  // "section" has its own entry only for a stronger glow, 0.6 instead of 0.5. Its other values
  // equal those of `other`, so change them together.
  glass: ({ theme, colour, glass }) => ({
    hero: TRANSPARENT,
    inner: { r: 14, bw: 1, bd: GLASS_EDGE, bg: 'rgba(255,255,255,0.55)' },
    segment: { r: 999, bw: 1, bd: GLASS_EDGE, bg: glass.fill, pad: 0.6 },
    section: { r: 18, bw: 1, bd: GLASS_EDGE, bg: glass.fill, shadow: glowOf(theme, colour, 0.6), pad: 1.05 },
    other: { r: 18, bw: 1, bd: GLASS_EDGE, bg: glass.fill, shadow: glowOf(theme, colour, 0.5), pad: 1.05 },
  }),
  paper: ({ paper }) => ({
    hero: { ...TRANSPARENT, bb: 1, bd: paper.rule, dashed: true },
    inner: { bw: 1, bd: paper.ruleSoft, dashed: true, bg: paper.fill },
    segment: { bw: 1, bd: paper.rule, bg: paper.fill, pad: 0.5 },
    other: { bg: paper.fill, shadow: HAIRLINE_SHADOW },
  }),
  bubble: ({ theme, colour, surface }) => ({
    hero: TRANSPARENT,
    inner: { r: 20, bg: pastelFill(theme) },
    segment: { r: 999, bw: 2, bd: softLineOf(), bg: surface, pad: 0.6 },
    other: { r: 24, bw: 2, bd: softLineOf(), bg: surface, shadow: glowOf(theme, colour, 0.5), pad: 1.05 },
  }),
  calm: ({ theme, subtle }) => ({
    hero: TRANSPARENT,
    inner: { r: 14, bg: subtle },
    segment: { r: 999, bg: WHITE, shadow: liftOf(theme, 0.5), pad: 0.6 },
    section: { r: 20, bg: WHITE, shadow: liftOf(theme, 0.8), pad: 1.05 },
    other: { r: 20, bg: WHITE, shadow: liftOf(theme, 0.6), pad: 1.05 },
  }),
  // There is no entry for "hero", so a page header looks like a card in this recipe.
  table: ({ border, subtle }) => ({
    inner: { r: 6, bw: 1, bd: border, bg: subtle, pad: 0.8 },
    segment: { r: 6, bw: 1, bd: FIELD_LINE, bg: WHITE, pad: 0.5 },
    other: { r: 8, bw: 1, bd: border, bg: WHITE, pad: 0.85 },
  }),
  desk: ({ theme, border }) => ({
    hero: { ...TRANSPARENT, bb: 1, bd: border, pad: 0.8 },
    inner: { r: 6, bw: 1, bd: border, bg: '#FAFAFA', pad: 0.8 },
    segment: { r: 8, bg: '#EFEFF1', pad: 0.4 },
    other: { r: 8, bw: 1, bd: border, bg: WHITE, shadow: liftOf(theme, 0.5), pad: 0.85 },
  }),
};

export function surfaceSpec(theme: MaybeTheme, level: SurfaceLevel): OpsSurfaceSpec | undefined {
  const [recipe, levels] = [recipeOf(theme), rowOf(SURFACES, theme, undefined)];
  if (!recipe || !levels) return undefined;
  // "plain" never reads the table's row and takes its radius from `TILE_RADIUS`. For "stat", the
  // tile is tried first and then `other`, as in glass, which has no tile.
  const row =
    level === 'plain' ? { r: TILE_RADIUS[recipe], bg: CLEAR } : (levels[level === 'stat' ? 'tile' : level] ?? levels.other);
  // Values of the row override the defaults. A key that is present but undefined would override
  // them too, so a row has to leave out what it doesn't set.
  return { r: 0, bw: 0, shadow: NO_SHADOW, pad: 1, ...row };
}

/** Returns the props of a surface. The props in `keep` keep the caller's value, such as the border of a selected tile. */
export function surfaceProps<Props extends StyleProps>(
  theme: MaybeTheme,
  level: SurfaceLevel = 'section',
  props: Props,
  keep: readonly (keyof StyleProps)[] = [],
): Props {
  const design = surfaceSpec(theme, level);
  if (!design) return props;
  // If the recipe has no fill, `bg` takes the caller's, so the steps below treat both alike.
  const { r, bw, bb, bl, bd, dashed, bg = props.bg, shadow, pad } = design;
  // Undefined values such as a missing `bb` are skipped by `withLook`, so they can't erase
  // `borderWidth`.
  const result = withLook(props, [...FRAME_PROPS, '_hover', '_focusVisible'], {
    bg,
    borderRadius: r,
    borderWidth: bw,
    borderBottomWidth: bb,
    borderLeftWidth: bl,
    borderColor: bd,
    borderStyle: dashed ? 'dashed' : undefined,
    style: shadow,
  });
  // `bg` and `bgColor` both set the fill, so only one may remain. If there is no `bg` at all, the
  // caller's `bgColor` stays.
  if (bg) delete result.bgColor;
  // Runs after the recipe so that the caller wins. In ink, a tile with `bg` red and `borderWidth`
  // 5 that keeps only `bg` stays red but gets the width 2.
  for (const name of keep) if (props[name] !== undefined) Object.assign(result, { [name]: props[name] });
  // Only padding that the caller has set is scaled; a recipe adds none. Padding named in `keep` is
  // scaled too, because this step comes last.
  for (const name of PADDING_PROPS)
    if (result[name] !== undefined) Object.assign(result, { [name]: scaleSpace(result[name], pad) });
  return result;
}

/** Returns the torn edge of a surface. Only themes with the recipe "paper" have such edges. */
export function surfaceEdge(theme: PosTheme, level: SurfaceLevel) {
  // A theme with this recipe also needs an `edge`, which becomes the kind of the strip.
  if (recipeOf(theme) !== 'paper' || !theme.edge || !['section', 'tile', 'stat'].includes(level)) return undefined;
  // Only a "section" is torn at the top as well, with strips of 7 instead of 6.
  const top = level === 'section';
  return { kind: theme.edge, color: paperOf(theme).fill, top, bottom: true, size: top ? 7 : 6 };
}
