/** The size of a page's background. No preview is larger. */
export const PAGE_WIDTH = 360;
export const PAGE_HEIGHT = 520;

/** Rounds to two decimals. `Number` removes zeros at the end, so that a path contains "2.5" instead of "2.50". */
export const round = (value: number) => Number(value.toFixed(2));

/** Builds the text of a path and rounds the inserted numbers. */
export const path = (texts: TemplateStringsArray, ...numbers: number[]) =>
  texts.reduce((written, text, i) => written + round(numbers[i - 1]) + text);

export const circlePath = (cx: number, cy: number, r: number) => ellipsePath(cx, cy, r, r);

export const ellipsePath = (cx: number, cy: number, rx: number, ry: number) =>
  path`M${cx - rx} ${cy}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

/** Repeats a mark at `from` and after each `step`, until `end`. */
export function repeatEvery(step: number, from: number, mark: (position: number) => string, end = PAGE_WIDTH): string {
  let marks = '';
  for (let position = from; position < end; position += step) marks += mark(position);
  return marks;
}

export const repeatTimes = (count: number, mark: (index: number) => string) => repeatEvery(1, 0, mark, count);

const NOISE_STATES = 233280;
export const nextNoise = (state: number) => (state * 9301 + 49297) % NOISE_STATES;

/** Returns a function that generates numbers from 0 to 1. Equal seeds give equal numbers, so that a texture never changes. */
export function noise(seed: number) {
  let state = seed;
  return () => {
    state = nextNoise(state);
    return state / NOISE_STATES;
  };
}
