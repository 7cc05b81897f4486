import { path } from './texturePaths';
import * as T from './textures';

const DOT = 'a0.7 0.7 0 1 0 1.4 0a0.7 0.7 0 1 0 -1.4 0Z';

test('the numbers of a path have at most two decimals, and are never a negative zero', () => {
  expect(path`M${2.5} ${6}L${2.005} ${-0.001}l${-1.125}`).toBe('M2.5 6L2 0l-1.13');
});

// Each row: the name, the texture, a text and how often it occurs in the texture, and the start and end of the texture.
test.each<[string, string, string, number, string, string]>([
  ['even checker rows', T.CHECKER.even, 'M', 33, 'M0 4H360M0 20H360', 'M0 516H360'],
  ['odd checker rows', T.CHECKER.odd, 'M', 32, 'M0 12H360', 'M0 508H360'],
  [
    'kawung',
    T.KAWUNG_STRIP,
    'M',
    200,
    'M8.23 8.23A2.3 1.1 45.00 1 1 4.97 4.97A2.3 1.1 45.00 1 1 8.23 8.23ZM0.77 8.23A2.3 1.1 135.00',
    `M359.30 4.5${DOT}`,
  ],
  ['teeth', T.ZIGZAG.up, 'L', 144, 'M0 3L2.5 0L5 3L7.5 0', 'L360 3Z'],
  [
    'stars',
    T.STAR_STRIP,
    'h4',
    36,
    'M2.9 2.9h4.2v4.2h-4.2ZM5 2.03L7.97 5L5 7.97L2.03 5ZM9.4 5a0.6 0.6 0 1 0 1.2 0a0.6 0.6 0 1 0 -1.2 0Z',
    '',
  ],
  ['stripes', T.STRIPES, 'M', 92, 'M-7 7L0 0', 'M357 7L364 0'],
  ['lace dots', T.LACE_DIVIDER.dots, 'M', 60, 'M2.4 5.6a0.6 0.6 0 1 0 1.2 0', ''],
  [
    'kraft grain',
    T.KRAFT_GRAIN,
    'l',
    174,
    'M233.96 470.3l2.24 -0.48M81.77 394.93a0.39 0.39 0 1 0 0.78 0a0.39 0.39 0 1 0 -0.78 0Z',
    'M5.8 23.31l1.64 -0.43',
  ],
  ['red pennants', T.BUNTING.red, 'M', 26, 'M0.3 1L6.7 1L3.5 7Z', ''],
  ['white pennants', T.BUNTING.white, 'M', 26, 'M7.3 1L13.7 1L10.5 7Z', 'M357.3 1L363.7 1L360.5 7Z'],
  ['confetti dots', T.CONFETTI.dots, 'M', 45, `M147.14 80.01${DOT}`, ''],
  ['confetti strips', T.CONFETTI.strips, 'M', 45, 'M188.79 73.25l-0.35 2.17', ''],
  ['laurel stems', T.LAUREL.stems, 'M', 2, 'M20.4 7.4Q12 8.4 2.5 2.6', 'M23.6 7.4Q32 8.4 41.5 2.6'],
  ['laurel leaves', T.LAUREL.leaves, 'M', 18, 'M18.28 7.54Q18.17 5.41 16.08 4.94Q16.19 7.08 18.28 7.54Z', ''],
  [
    'right laurel leaves',
    T.LAUREL.leaves.split('Z').slice(9).join('Z'),
    'M',
    9,
    'M25.72 7.54Q27.81 7.08 27.92 4.94Q25.83 5.41 25.72 7.54Z',
    '',
  ],
  ['first smudges', T.CHALK_DUST.smudges[0], 'M', 10, 'M14.26 486.38a31.94 13.59', ''],
  ['second smudges', T.CHALK_DUST.smudges[1], 'M', 10, 'M185.82 269.77a24.13 10.18', ''],
  ['third smudges', T.CHALK_DUST.smudges[2], 'M', 10, 'M132.71 63.87a26.17 5.98', ''],
  ['swipes', T.CHALK_DUST.swipes, 'M', 7, 'M162.44 196.15q32.48 -2 64.97 0.84', ''],
  ['ruled paper', T.RULED_PAPER, 'M', 35, 'M0 34H360', 'M0 510H360'],
  ['spiral holes', T.SPIRAL_STRIP.holes, 'M', 40, 'M3.5 6.6a1.5 1.5 0 1 0 3 0a1.5 1.5 0 1 0 -3 0Z', ''],
  ['spiral wires', T.SPIRAL_STRIP.wires, 'M', 40, 'M5 6.6C4.2 1.4 8.6 -0.2 8 3.6', ''],
  ['first crayon line', T.CRAYON_STRIPE[0], 't', 61, 'M-1 1q3 -0.45 6 0t6 0', ''],
  ['last crayon line', T.CRAYON_STRIPE[5], 't', 61, 'M-5 7.5q3 0.45 6 0t6 0', ''],
  [
    'crayon zigzag',
    T.CRAYON_ZIGZAG,
    'L',
    14,
    'M1 4.2L4.4 1.49L8.25 4.49L11.84 1.45L15.65 4.46L19.75 1.57L23.48 4.63L27.51 1.63',
    'L30.97 4.8L34.56 1.64L38.08 4.85L41.87 1.24L45.31 5.15L49.49 1.2L53.24 5.16',
  ],
  ['star', T.STAR_GLYPH, 'L', 9, 'M5 0.5L6.23 3.6L9.57 3.82L7 5.95L7.82 9.18', 'L5 7.4L2.18 9.18L3 5.95L0.43 3.82L3.77 3.6Z'],
  ['clouds', T.CLOUD_EDGE, 'M', 57, 'M-2 6.05a4.33 4.33 0 1 0 8.65 0a4.33 4.33 0 1 0 -8.65 0Z', ''],
  ['rosette', T.ROSETTE, 'A', 12, 'M10.3 5.2A1.2 1.2 0 0 1 9.72 7.35A1.2 1.2 0 0 1 8.15 8.92', 'A1.2 1.2 0 0 1 10.3 5.2Z'],
])('the texture "%s" has the right marks, start and end', (_, texture, letter, marks, start, end) => {
  expect(texture.split(letter).length - 1).toBe(marks);
  expect(texture.slice(0, start.length)).toBe(start);
  expect(texture.slice(texture.length - end.length)).toBe(end);
});
