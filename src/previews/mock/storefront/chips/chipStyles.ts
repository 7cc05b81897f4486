/*
 * Defines how category chips look, as functions from the theme and the main colour to plain style
 * data. Each result has a shared `box` plus one look for the active chip and one for the others.
 * `SfChip` picks a function by key, with `defaultChipStyle` as the fallback, and does the drawing.
 */
import type { ViewStyle } from 'react-native';
import { inkOnPrimary, readableAccent, readableOn, tintOverWhite } from '../../../theme/colours';
import type { MockSpec } from '../../../theme/records';
import { ROUND } from '../../elements';
import { BLACK, CHALK, CRAYON_INK, FAINT_CHALK, MARKER } from '../../tones';

/** `ink` is the colour of the label. An inactive chip has a bar in this colour instead of a label. */
type ChipLook = { fill?: string; border?: string; ink: string; box?: ViewStyle; shadow?: number };

/**
 * `box` applies in both states, and a look's own `box` is laid over it. `bold` selects the heading
 * font for the label.
 */
type ChipStyle = (m: MockSpec, main: string) => { box: ViewStyle; bold?: boolean; active: ChipLook; other: ChipLook };

const PILL = { borderRadius: ROUND };
const OUTLINED_PILL = { ...PILL, borderWidth: 1 };

export const defaultChipStyle: ChipStyle = (m, main) => ({
  box: PILL,
  active: { fill: main, ink: readableOn(main) },
  other: { fill: m.surface, border: m.border, ink: m.line, box: { borderWidth: 1 } },
});

export const CHIP_STYLES: Record<string, ChipStyle> = {
  // The bottom border belongs to the active look alone, so it is the whole sign of selection.
  underline: (m) => ({
    box: { paddingHorizontal: 0 },
    active: { border: m.text, ink: m.text, box: { borderBottomWidth: 1 } },
    other: { ink: m.line },
  }),
  // Both values come from `main` over white: 0.14 for the chip and 0.55 for the bar, which must
  // stay stronger than the fill to be visible.
  tint: (_, main) => ({
    box: PILL,
    active: { fill: main, ink: readableOn(main) },
    other: { fill: tintOverWhite(main, 0.14), ink: tintOverWhite(main, 0.55) },
  }),
  // The label colour is measured against the same 0.08 tint that fills the chip, so change both
  // values together.
  outline: (m, main) => ({
    box: { borderRadius: m.radius.chip, borderWidth: 1 },
    active: { fill: tintOverWhite(main, 0.08), border: main, ink: readableAccent(main, tintOverWhite(main, 0.08)) },
    other: { fill: m.surface, border: m.border, ink: m.line },
  }),
  square: (m, main) => ({
    box: { borderWidth: 1 },
    active: { fill: main, border: main, ink: inkOnPrimary(main, '#0B0B0C') },
    other: { border: m.border, ink: m.line },
  }),
  neo: (m, main) => ({
    box: { borderRadius: m.radius.chip, borderWidth: m.borderWidth },
    bold: true,
    active: { fill: main, border: BLACK, ink: inkOnPrimary(main), shadow: 1.5 },
    other: { fill: m.surface, border: BLACK, ink: BLACK },
  }),
  // The inactive border is transparent instead of absent. It keeps its width of 1, so selection
  // does not change the size of the chip.
  gray: (m, main) => ({
    box: OUTLINED_PILL,
    active: { fill: m.surface, border: main, ink: readableAccent(main, m.surface) },
    other: { fill: '#E4E6EA', border: 'transparent', ink: '#BDBDBD' },
  }),
  pillOutline: (m) => ({
    box: OUTLINED_PILL,
    active: { fill: m.text, border: m.text, ink: m.surface },
    other: { border: m.border, ink: m.line },
  }),
  // The active chip gets side padding of 4 for its filled block; the others have no fill and no
  // side padding.
  block: (_, main) => ({
    box: {},
    bold: true,
    active: { fill: main, ink: inkOnPrimary(main), box: { paddingHorizontal: 4 } },
    other: { ink: BLACK, box: { paddingHorizontal: 0 } },
  }),
  cream: (m, main) => ({
    box: OUTLINED_PILL,
    active: { fill: main, border: main, ink: inkOnPrimary(main) },
    other: { fill: m.surface, border: m.border, ink: m.border },
  }),
  chalk: (m) => ({
    box: { borderRadius: m.radius.chip, borderWidth: 1, borderStyle: 'dashed', height: 12 },
    bold: true,
    active: { fill: 'rgba(243, 241, 231, 0.12)', border: CHALK, ink: CHALK },
    other: { border: FAINT_CHALK, ink: FAINT_CHALK },
  }),
  highlighter: (m) => ({
    box: { ...PILL, borderWidth: 0.8, height: 12 },
    bold: true,
    active: { fill: MARKER, border: MARKER, ink: m.text },
    other: { fill: m.surface, border: m.textMuted, ink: m.line },
  }),
  // `shadow` is set for the active look alone, so just that chip is wrapped in a hard shadow.
  chunky: (m, main) => ({
    box: { ...PILL, borderWidth: m.borderWidth, height: 12 },
    bold: true,
    active: { fill: main, border: CRAYON_INK, ink: inkOnPrimary(main, CRAYON_INK), shadow: 1.5 },
    other: { fill: m.surface, border: CRAYON_INK, ink: '#B9B0A5' },
  }),
  softGray: (_, main) => ({
    box: { ...PILL, height: 11, paddingHorizontal: 6 },
    active: { fill: main, ink: inkOnPrimary(main) },
    other: { fill: '#EAECF0', ink: '#98A2B3' },
  }),
};
