import { darkenTo } from '@/lib/look/colour';
import { type MaybeTheme, rowOf, type Table } from '@/pos/styles/ops/recipes';
import { BLACK, FIELD_LINE, onDark, pastelFill, softLineOf, tinted, WHITE } from '@/pos/styles/themeSets';

/** The property names of the step indicator, for finished, current and later steps. */
const KEYS = {
  size: { ahead: 'stepIndicatorSize', now: 'currentStepIndicatorSize' },
  ringWidth: { ahead: 'stepStrokeWidth', now: 'currentStepStrokeWidth' },
  ring: { done: 'stepStrokeFinishedColor', now: 'stepStrokeCurrentColor', ahead: 'stepStrokeUnFinishedColor' },
  line: { width: 'separatorStrokeWidth', done: 'separatorFinishedColor', ahead: 'separatorUnFinishedColor' },
  fill: { done: 'stepIndicatorFinishedColor', now: 'stepIndicatorCurrentColor', ahead: 'stepIndicatorUnFinishedColor' },
  number: {
    done: 'stepIndicatorLabelFinishedColor',
    now: 'stepIndicatorLabelCurrentColor',
    ahead: 'stepIndicatorLabelUnFinishedColor',
  },
  label: { size: 'labelSize', now: 'currentStepLabelColor', ahead: 'labelColor' },
} as const;

type Keys = typeof KEYS;
type Row = { [Part in keyof Keys]?: Partial<Record<keyof Keys[Part], string | number>> };
type StepIndicatorStyle = Partial<Record<{ [Part in keyof Keys]: Keys[Part][keyof Keys[Part]] }[keyof Keys], string | number>>;

const sizes = (step: number, current: number, ring: number, currentRing: number): Row => ({
  size: { ahead: step, now: current },
  ringWidth: { ahead: ring, now: currentRing },
});
const all = (colour: string) => ({ done: colour, now: colour, ahead: colour });

const STEPS: Table<Row> = {
  compact: ({ border }) => ({ ...sizes(22, 26, 2, 2), line: { width: 1, ahead: border }, label: { size: 12 } }),
  touch: ({ track }) => ({
    ...sizes(34, 42, 3, 4),
    ring: { ahead: track },
    line: { width: 4, ahead: track },
    label: { size: 14 },
  }),
  midnight: ({ c }) => ({ number: { now: onDark(c) }, label: { now: onDark(c) } }),
  mono: ({ track }) => ({
    ringWidth: { ahead: 1 },
    ring: { done: BLACK, ahead: BLACK },
    line: { width: 2, done: BLACK, ahead: track },
    fill: { done: BLACK },
    label: { now: BLACK },
  }),
  neo: () => ({
    ringWidth: { ahead: 2, now: 3 },
    ring: all(BLACK),
    line: { width: 3, done: BLACK, ahead: BLACK },
    label: { now: BLACK },
  }),
  ink: ({ selection }) => ({
    ...sizes(32, 40, 3, 4),
    ring: all(BLACK),
    line: { width: 3, done: BLACK, ahead: BLACK },
    fill: { done: BLACK, now: selection.fill },
    number: { done: WHITE, now: BLACK, ahead: BLACK },
    label: { size: 14, now: BLACK, ahead: BLACK },
  }),
  block: ({ c, on, track, text }) => ({
    ...sizes(30, 36, 0, 0),
    line: { width: 6, done: c, ahead: track },
    fill: { done: c, now: c, ahead: track },
    number: { done: on, now: on, ahead: text },
    label: { now: text },
  }),
  glass: ({ c, on, text }) => ({
    ...sizes(30, 36, 2, 3),
    ring: { done: c, now: c, ahead: 'rgba(27,27,47,0.15)' },
    line: { width: 3, done: c, ahead: 'rgba(27,27,47,0.12)' },
    fill: { done: c, ahead: 'rgba(255,255,255,0.8)' },
    number: { done: on, now: c },
    label: { now: text },
  }),
  paper: ({ paper: { fill, rule, ruleSoft }, textMuted }) => ({
    ringWidth: { ahead: 1, now: 2 },
    ring: all(rule),
    line: { width: 1, done: rule, ahead: ruleSoft },
    fill: { done: rule, now: fill, ahead: fill },
    number: { done: fill, now: rule, ahead: textMuted },
    label: { now: rule },
  }),
  bubble: ({ theme, c, on, text }) => ({
    ...sizes(32, 40, 2, 3),
    ring: { done: c, now: c, ahead: softLineOf(c) },
    line: { width: 4, done: c, ahead: softLineOf(c) },
    fill: { done: c, now: pastelFill(theme, c), ahead: WHITE },
    number: { done: on, now: darkenTo(c, 4.5, pastelFill(theme, c)) },
    label: { now: text },
  }),
  calm: ({ c, on, track, text, textMuted }) => ({
    ...sizes(30, 36, 0, 3),
    ring: { now: tinted(c, 0.6) },
    line: { width: 3, done: c, ahead: track },
    fill: { done: c, now: c, ahead: track },
    number: { done: on, now: on, ahead: textMuted },
    label: { now: text },
  }),
  table: ({ c, on, border, text }) => ({
    ...sizes(22, 26, 2, 2),
    ring: { done: c, now: c, ahead: FIELD_LINE },
    line: { width: 2, done: c, ahead: border },
    fill: { done: c },
    number: { done: on, now: darkenTo(c, 4.5) },
    label: { size: 12, now: text },
  }),
  desk: ({ c, border, text }) => ({
    ...sizes(20, 24, 1, 2),
    ring: { done: text, now: c },
    line: { width: 1, done: text, ahead: border },
    fill: { done: text },
    number: { done: WHITE, now: c },
    label: { size: 12, now: text },
  }),
};

const spelt = (row: Row): StepIndicatorStyle =>
  Object.fromEntries(
    Object.entries(row).flatMap(([part, values]) =>
      Object.entries(values).map(([state, value]) => [(KEYS[part as keyof Keys] as Record<string, string>)[state], value]),
    ),
  );

/** Returns the style of a row of numbered steps. Contains only the properties that the theme sets. */
export function stepIndicatorStyle(theme: MaybeTheme, colour?: string): StepIndicatorStyle | undefined {
  const row = rowOf(STEPS, theme, undefined, colour);
  if (!theme || !row) return undefined;
  const { borderStrong, surface, faint, textMuted } = theme.colors;
  const base: Row = {
    ring: { ahead: borderStrong },
    line: { ahead: borderStrong },
    fill: { now: surface, ahead: surface },
    number: { ahead: faint },
    label: { ahead: textMuted },
  };
  return { ...spelt(base), ...spelt(row) };
}
