import { darkenTo } from '@/lib/look/colour';
import { OWNED, type Row } from '@/pos/styles/ops/chips';
import { box, dressed, type MaybeTheme, type OpsPropsResult, rowOf, type Table } from '@/pos/styles/ops/recipes';
import { hardShadow, liftOf, SMALL_SHADOW } from '@/pos/styles/shadows';
import { BLACK, CLEAR, onDark, pastelFill, softLineOf, tinted, WHITE } from '@/pos/styles/themeSets';
import { NO_SHADOW } from '@/pos/theme/shadowRecord';
import type { StyleProps } from '@/pos/ui/styleProps';

/** If the caller has set a width or a height, `side` replaces it. */
const SEGMENTS: Table<Row<{ side?: string }>> = {
  compact: ({ c, on, textMuted }) => [
    { ...box(CLEAR, 3), side: '34px', fg: textMuted },
    { bg: c, fg: on },
  ],
  touch: ({ c, on, textMuted }) => [
    { ...box(CLEAR, 999), side: '56px', style: NO_SHADOW, fg: textMuted },
    { bg: c, style: SMALL_SHADOW, fg: on },
  ],
  midnight: ({ c, track, textMuted }) => [
    { ...box(CLEAR, 8), fg: textMuted },
    { bg: track, fg: onDark(c) },
  ],
  mono: () => [
    { ...box(WHITE, 0), fg: BLACK },
    { bg: BLACK, fg: WHITE },
  ],
  neo: ({ c, on }) => [
    { ...box(WHITE, 6, 2, BLACK), style: hardShadow(3), fg: BLACK },
    { bg: c, style: hardShadow(0), fg: on },
  ],
  ink: ({ selection }) => [
    { ...box(WHITE, 6, 0, BLACK), side: '52px', fg: BLACK },
    { bg: selection.fill, borderWidth: 2, fg: selection.fg },
  ],
  block: ({ surface, text, textMuted }) => [
    { ...box(CLEAR, 10), side: '48px', fg: textMuted },
    { bg: surface, fg: text },
  ],
  glass: ({ c, on, textMuted }) => [
    { ...box(CLEAR, 999), fg: textMuted },
    { bg: c, fg: on },
  ],
  paper: ({ paper: { fill, rule } }) => [
    { ...box(fill, 0), fg: rule },
    { bg: rule, fg: fill },
  ],
  bubble: ({ theme, c, textMuted }) => [
    { ...box(CLEAR, 999, 0, softLineOf(c)), fg: textMuted },
    { bg: pastelFill(theme, c), borderWidth: 2, fg: darkenTo(c, 4.5, pastelFill(theme, c)) },
  ],
  calm: ({ theme: { ink }, c, textMuted }) => [
    { ...box(CLEAR, 999), fg: textMuted },
    { bg: ink?.fill ?? tinted(c, 0.12), fg: ink?.fg ?? darkenTo(c, 4.5) },
  ],
  table: ({ c, textMuted }) => [
    { ...box(WHITE, 0), fg: textMuted },
    { bg: tinted(c, 0.1), fg: darkenTo(c, 4.5) },
  ],
  desk: ({ theme, text, textMuted }) => [
    { ...box(CLEAR, 6), style: NO_SHADOW, fg: textMuted },
    { bg: WHITE, style: liftOf(theme, 0.5), fg: text },
  ],
};

/** Returns the props of one button in a segmented control. */
export function segmentProps<Props extends StyleProps>(
  theme: MaybeTheme,
  active: boolean,
  props: Props,
  accent?: string,
): OpsPropsResult<Props> {
  const row = rowOf(SEGMENTS, theme, undefined, accent);
  if (!row) return { props, fg: null };
  const { fg, side, ...look } = { ...row[0], ...(active && row[1]) };
  const size = { ...(props.w !== undefined && { w: side }), ...(props.h !== undefined && { h: side }) };
  return { props: dressed(props, OWNED, { ...look, ...size }), fg };
}
