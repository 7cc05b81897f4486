/*
 * Builds the flat style object of a step indicator from theme recipes. Recipes are written as
 * parts (ring, line, fill and so on) with values per step state, and `KEYS` translates each pair
 * of part and state into one flat style name. `stepIndicatorStyle` translates a base made of theme
 * colours and then the recipe, and lets the recipe win name by name.
 */
import { darkenTo } from '@/lib/look/colour';
import { type ByRecipe, type MaybeTheme, rowOf } from '@/pos/styles/ops/recipes';
import { BLACK, FIELD_LINE, onDark, pastelFill, softLineOf, tinted, WHITE } from '@/pos/styles/themeSets';

/** The style names of a step indicator: numbered circles for the steps of a flow. No page has a step indicator yet. */
const KEYS = {
  size: { later: 'stepIndicatorSize', current: 'currentStepIndicatorSize' },
  ringWidth: { later: 'stepStrokeWidth', current: 'currentStepStrokeWidth' },
  ring: { done: 'stepStrokeFinishedColor', current: 'stepStrokeCurrentColor', later: 'stepStrokeUnFinishedColor' },
  line: { width: 'separatorStrokeWidth', done: 'separatorFinishedColor', later: 'separatorUnFinishedColor' },
  fill: { done: 'stepIndicatorFinishedColor', current: 'stepIndicatorCurrentColor', later: 'stepIndicatorUnFinishedColor' },
  number: {
    done: 'stepIndicatorLabelFinishedColor',
    current: 'stepIndicatorLabelCurrentColor',
    later: 'stepIndicatorLabelUnFinishedColor',
  },
  label: { size: 'labelSize', current: 'currentStepLabelColor', later: 'labelColor' },
} as const;

type Keys = typeof KEYS;
/**
 * Every part and every state is optional, but only pairs that exist in `KEYS` are accepted: `size`
 * takes `later` and `current`, and a `done` there is a type error.
 */
type Row = { [Part in keyof Keys]?: Partial<Record<keyof Keys[Part], string | number>> };
/**
 * The inner mapped type collects the style names of each part, and the index at the end joins them
 * into one union of all names.
 */
type StepIndicatorStyle = Partial<Record<{ [Part in keyof Keys]: Keys[Part][keyof Keys[Part]] }[keyof Keys], string | number>>;

/**
 * Sizes and ring widths have no `done` entry, only a general name under `later` and one for the
 * current step. `sizes(22, 26, 2, 3)` ends up as `stepIndicatorSize: 22`,
 * `currentStepIndicatorSize: 26`, `stepStrokeWidth: 2` and `currentStepStrokeWidth: 3`.
 */
const sizes = (size: number, currentSize: number, ring: number, currentRing: number): Row => ({
  size: { later: size, current: currentSize },
  ringWidth: { later: ring, current: currentRing },
});
/**
 * Fits parts that have exactly these three states; it is used for rings.
 */
const allSteps = (colour: string) => ({ done: colour, current: colour, later: colour });

const STEPS: ByRecipe<Row> = {
  compact: ({ border }) => ({ ...sizes(22, 26, 2, 2), line: { width: 1, later: border }, label: { size: 12 } }),
  touch: ({ track }) => ({
    ...sizes(34, 42, 3, 4),
    ring: { later: track },
    line: { width: 4, later: track },
    label: { size: 14 },
  }),
  // Changes only the current step's number and label. With the six base values the result has
  // eight properties.
  midnight: ({ colour }) => ({ number: { current: onDark(colour) }, label: { current: onDark(colour) } }),
  mono: ({ track }) => ({
    ringWidth: { later: 1 },
    ring: { done: BLACK, later: BLACK },
    line: { width: 2, done: BLACK, later: track },
    fill: { done: BLACK },
    label: { current: BLACK },
  }),
  neo: () => ({
    ringWidth: { later: 2, current: 3 },
    ring: allSteps(BLACK),
    line: { width: 3, done: BLACK, later: BLACK },
    label: { current: BLACK },
  }),
  ink: ({ selection }) => ({
    ...sizes(32, 40, 3, 4),
    ring: allSteps(BLACK),
    line: { width: 3, done: BLACK, later: BLACK },
    fill: { done: BLACK, current: selection.fill },
    number: { done: WHITE, current: BLACK, later: BLACK },
    label: { size: 14, current: BLACK, later: BLACK },
  }),
  // Both ring widths are 0, so the steps are told apart by fill and size alone and no ring colour
  // is needed.
  block: ({ colour, onColour, track, text }) => ({
    ...sizes(30, 36, 0, 0),
    line: { width: 6, done: colour, later: track },
    fill: { done: colour, current: colour, later: track },
    number: { done: onColour, current: onColour, later: text },
    label: { current: text },
  }),
  // `fill.current` and `number.later` are left out on purpose of the base, which supplies the
  // surface colour and the faint colour for them.
  glass: ({ colour, onColour, text }) => ({
    ...sizes(30, 36, 2, 3),
    ring: { done: colour, current: colour, later: 'rgba(27,27,47,0.15)' },
    line: { width: 3, done: colour, later: 'rgba(27,27,47,0.12)' },
    fill: { done: colour, later: 'rgba(255,255,255,0.8)' },
    number: { done: onColour, current: colour },
    label: { current: text },
  }),
  // The current step reverses the finished one: finished is a paper-coloured number on the rule
  // colour, current is the rule colour on paper, with a ring of 2 instead of 1.
  paper: ({ paper: { fill, rule, ruleSoft }, textMuted }) => ({
    ringWidth: { later: 1, current: 2 },
    ring: allSteps(rule),
    line: { width: 1, done: rule, later: ruleSoft },
    fill: { done: rule, current: fill, later: fill },
    number: { done: fill, current: rule, later: textMuted },
    label: { current: rule },
  }),
  bubble: ({ theme, colour, onColour, text }) => ({
    ...sizes(32, 40, 2, 3),
    ring: { done: colour, current: colour, later: softLineOf(colour) },
    line: { width: 4, done: colour, later: softLineOf(colour) },
    fill: { done: colour, current: pastelFill(theme, colour), later: WHITE },
    number: { done: onColour, current: darkenTo(colour, 4.5, pastelFill(theme, colour)) },
    label: { current: text },
  }),
  // Only the current step has a ring, because the general ring width is 0. The base still supplies
  // a colour for later rings, which has no effect at that width.
  calm: ({ colour, onColour, track, text, textMuted }) => ({
    ...sizes(30, 36, 0, 3),
    ring: { current: tinted(colour, 0.6) },
    line: { width: 3, done: colour, later: track },
    fill: { done: colour, current: colour, later: track },
    number: { done: onColour, current: onColour, later: textMuted },
    label: { current: text },
  }),
  table: ({ colour, onColour, border, text }) => ({
    ...sizes(22, 26, 2, 2),
    ring: { done: colour, current: colour, later: FIELD_LINE },
    line: { width: 2, done: colour, later: border },
    fill: { done: colour },
    number: { done: onColour, current: darkenTo(colour, 4.5) },
    label: { size: 12, current: text },
  }),
  desk: ({ colour, border, text }) => ({
    ...sizes(20, 24, 1, 2),
    ring: { done: text, current: colour },
    line: { width: 1, done: text, later: border },
    fill: { done: text },
    number: { done: WHITE, current: colour },
    label: { size: 12, current: text },
  }),
};

/**
 * `{ line: { width: 1, later: c } }` becomes `{ separatorStrokeWidth: 1, separatorUnFinishedColor:
 * c }`. The casts are needed because `Object.entries` widens keys to plain strings. The `Row` type
 * is what keeps unknown states out; one that slipped through would be stored under the name
 * "undefined".
 */
const toIndicatorStyle = (row: Row): StepIndicatorStyle =>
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
  // Covers the quiet states that many recipes don't mention, so a recipe can be as short as the
  // one of `midnight`.
  const base: Row = {
    ring: { later: borderStrong },
    line: { later: borderStrong },
    fill: { current: surface, later: surface },
    number: { later: faint },
    label: { later: textMuted },
  };
  // Both rows are flattened before they are merged. Merging them part by part would lose base
  // values: the `ring` of `calm` has only `current`, and it would replace the base's `ring.later`
  // instead of joining it.
  return { ...toIndicatorStyle(base), ...toIndicatorStyle(row) };
}
