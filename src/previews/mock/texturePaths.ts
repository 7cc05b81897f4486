/** What the textures are written with. */

/** The canvas of a page's background; strips are as wide. No miniature is larger. */
export const PAGE_WIDTH = 360;
export const PAGE_HEIGHT = 520;

/** To two decimals. As a number it prints in its shortest form, a negative zero as 0. */
export const round = (value: number) => Number(value.toFixed(2));

/** A path text whose computed numbers are all rounded. */
export const path = (texts: TemplateStringsArray, ...numbers: number[]) =>
  texts.reduce((written, text, i) => written + round(numbers[i - 1]) + text);

export const circlePath = (cx: number, cy: number, r: number) => ellipsePath(cx, cy, r, r);

export const ellipsePath = (cx: number, cy: number, rx: number, ry: number) =>
  path`M${cx - rx} ${cy}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

/** One mark at `from`, and one more every `step` until `end`. */
export function every(step: number, from: number, mark: (at: number) => string, end = PAGE_WIDTH): string {
  let marks = '';
  for (let at = from; at < end; at += step) marks += mark(at);
  return marks;
}

export const times = (count: number, mark: (index: number) => string) => every(1, 0, mark, count);

const NOISE_STATES = 233280;
export const nextNoise = (state: number) => (state * 9301 + 49297) % NOISE_STATES;

/** Draws numbers from 0 up to 1: the same ones on every device, so that hand-made marks never move. */
export function noise(seed: number) {
  let state = seed;
  return () => {
    state = nextNoise(state);
    return state / NOISE_STATES;
  };
}
