/*
 * Styles the options of a segmented control. A recipe gives a pair: the complete resting look,
 * then only what changes when the option is active. `segmentProps` lays the second over the first,
 * takes out the values that are not box props, and merges the rest into the caller's props.
 */
import { darkenTo } from '@/lib/look/colour';
import { type ActiveLooks, REPLACED_PROPS } from '@/pos/styles/ops/chips';
import { type ByRecipe, box, type MaybeTheme, type OpsPropsResult, rowOf, withLook } from '@/pos/styles/ops/recipes';
import { hardShadow, liftOf, SMALL_SHADOW } from '@/pos/styles/shadows';
import { BLACK, CLEAR, onDark, pastelFill, softLineOf, tinted, WHITE } from '@/pos/styles/themeSets';
import { NO_SHADOW } from '@/pos/theme/shadowRecord';
import type { StyleProps } from '@/pos/ui/styleProps';

/** If the caller has set a width or a height, `side` replaces it. */
const SEGMENTS: ByRecipe<ActiveLooks<{ side?: string }>> = {
  compact: ({ colour, onColour, textMuted }) => [
    { ...box(CLEAR, 3), side: '34px', fg: textMuted },
    { bg: colour, fg: onColour },
  ],
  touch: ({ colour, onColour, textMuted }) => [
    { ...box(CLEAR, 999), side: '56px', style: NO_SHADOW, fg: textMuted },
    { bg: colour, style: SMALL_SHADOW, fg: onColour },
  ],
  midnight: ({ colour, track, textMuted }) => [
    { ...box(CLEAR, 8), fg: textMuted },
    { bg: track, fg: onDark(colour) },
  ],
  mono: () => [
    { ...box(WHITE, 0), fg: BLACK },
    { bg: BLACK, fg: WHITE },
  ],
  // The shadow drops from 3 to 0 when active, so the segment looks pressed down.
  neo: ({ colour, onColour }) => [
    { ...box(WHITE, 6, 2, BLACK), style: hardShadow(3), fg: BLACK },
    { bg: colour, style: hardShadow(0), fg: onColour },
  ],
  // The resting box already names the black border colour with width 0, so the active look only
  // has to raise the width. `bubble` does the same with its soft line.
  ink: ({ selection }) => [
    { ...box(WHITE, 6, 0, BLACK), side: '52px', fg: BLACK },
    { bg: selection.fill, borderWidth: 2, fg: selection.fg },
  ],
  block: ({ surface, text, textMuted }) => [
    { ...box(CLEAR, 10), side: '48px', fg: textMuted },
    { bg: surface, fg: text },
  ],
  glass: ({ colour, onColour, textMuted }) => [
    { ...box(CLEAR, 999), fg: textMuted },
    { bg: colour, fg: onColour },
  ],
  paper: ({ paper: { fill, rule } }) => [
    { ...box(fill, 0), fg: rule },
    { bg: rule, fg: fill },
  ],
  // The label sits on the pastel fill when active, so its colour is darkened against that fill.
  bubble: ({ theme, colour, textMuted }) => [
    { ...box(CLEAR, 999, 0, softLineOf(colour)), fg: textMuted },
    { bg: pastelFill(theme, colour), borderWidth: 2, fg: darkenTo(colour, 4.5, pastelFill(theme, colour)) },
  ],
  calm: ({ theme: { ink }, colour, textMuted }) => [
    { ...box(CLEAR, 999), fg: textMuted },
    { bg: ink?.fill ?? tinted(colour, 0.12), fg: ink?.fg ?? darkenTo(colour, 4.5) },
  ],
  table: ({ colour, textMuted }) => [
    { ...box(WHITE, 0), fg: textMuted },
    { bg: tinted(colour, 0.1), fg: darkenTo(colour, 4.5) },
  ],
  // The resting look clears the shadow explicitly, and the active look replaces the whole `style`
  // value.
  desk: ({ theme, text, textMuted }) => [
    { ...box(CLEAR, 6), style: NO_SHADOW, fg: textMuted },
    { bg: WHITE, style: liftOf(theme, 0.5), fg: text },
  ],
};

export function segmentProps<Props extends StyleProps>(
  theme: MaybeTheme,
  active: boolean,
  props: Props,
  accent?: string,
): OpsPropsResult<Props> {
  const row = rowOf(SEGMENTS, theme, undefined, accent);
  if (!row) return { props, fg: null };
  // An inactive segment spreads `false`, which adds nothing. An active `ink` segment gets the
  // fill, the 2px border and the text colour from the second part, but keeps `side: '52px'` from
  // the first.
  const { fg, side, ...look } = { ...row[0], ...(active && row[1]) };
  // Only a dimension that the caller has set is replaced: with `compact`, a caller that passes `w`
  // but no `h` gets `w: '34px'` and no height.
  const size = { ...(props.w !== undefined && { w: side }), ...(props.h !== undefined && { h: side }) };
  return { props: withLook(props, REPLACED_PROPS, { ...look, ...size }), fg };
}
