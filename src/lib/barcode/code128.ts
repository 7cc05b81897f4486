/** The widths of bar, space, bar, space, bar and space for each symbol value. The last value, Stop, has one more bar. */
const PATTERNS = `
  212222 222122 222221 121223 121322 131222 122213 122312 132212 221213 221312 231212 112232 122132 122231 113222
  123122 123221 223211 221132 221231 213212 223112 312131 311222 321122 321221 312212 322112 322211 212123 212321
  232121 111323 131123 131321 112313 132113 132311 211313 231113 231311 112133 112331 132131 113123 113321 133121
  313121 211331 231131 213113 213311 213131 311123 311321 331121 312113 312311 332111 314111 221411 431111 111224
  111422 121124 121421 141122 141221 112214 112412 122114 122411 142112 142211 241211 221114 413111 241112 134111
  111242 121142 121241 114212 124112 124211 411212 421112 421211 212141 214121 412121 111143 111341 131141 114113
  114311 411113 411311 113141 114131 311141 411131 211412 211214 211232 2331112`
  .trim()
  .split(/\s+/);

const [CODE_C, CODE_B, START_B, START_C, STOP] = [99, 100, 104, 105, 106];
const CODE128_MAX_LENGTH = 48;

export const isPrintableAscii = (text: string): boolean => /^[ -~]+$/.test(text);
export const isCode128Text = (text: string): boolean => isPrintableAscii(text) && text.length <= CODE128_MAX_LENGTH;

const setBValue = (sign: string) => sign.charCodeAt(0) - 32;

/** In the checksum, the first two values both have the weight 1. */
const withCheckAndStop = (values: number[]) => [
  ...values,
  values.reduce((sum, value, position) => sum + value * Math.max(position, 1), 0) % 103,
  STOP,
];

/** Returns the symbol values of a printable ASCII text: start, one value for each character, check value and stop. */
export const encodeCode128B = (text: string): number[] => withCheckAndStop([START_B, ...[...text].map(setBValue)]);

/** Encodes long sequences of digits in pairs, so that the barcode becomes shorter. */
export function encodeCode128(text: string): number[] {
  if (!isCode128Text(text)) throw new Error('Not encodable as Code 128');
  const countDigitsFrom = (start: number) => text.slice(start).search(/\D|$/);
  let inPairs = countDigitsFrom(0) >= 4;
  const values = [inPairs ? START_C : START_B];
  for (let position = 0; position < text.length; position += inPairs ? 2 : 1) {
    const nextInPairs: boolean = countDigitsFrom(position) >= (inPairs ? 2 : 6);
    if (nextInPairs !== inPairs) values.push(nextInPairs ? CODE_C : CODE_B);
    inPairs = nextInPairs;
    values.push(inPairs ? Number(text.slice(position, position + 2)) : setBValue(text[position]));
  }
  return withCheckAndStop(values);
}

export const code128Widths = (values: number[]): number[] => values.flatMap((value) => [...PATTERNS[value]].map(Number));
