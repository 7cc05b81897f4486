/*
 * Checks the colour functions with exact results, including the default that each one uses for a
 * colour it can't read.
 */
import {
  contrastRatio,
  inkOnPrimary,
  mixOver,
  readableAccent,
  readableOn,
  resolveMainColor,
  shiftHue,
  tintOverWhite,
  withAlpha,
} from './colours';

/**
 * A valid CSS colour, but not hexadecimal, so these functions treat it as unreadable.
 */
const GLASS = 'rgba(255, 255, 255, 0.7)';

test.each([
  [' 4945ff ', '#4945ff'],
  ['#ABC', '#aabbcc'],
  ['#abcd', '#aabbcc'],
  ['#4945FF80', '#4945ff'],
  ...[undefined, null, '', '#12345', '#1234567', '##abc', '#GGGGGG', 'rgb(1,2,3)', 'white'].map((unread) => [unread, '#4945FF']),
])('the stored main colour %p becomes %p', (stored, colour) => expect(resolveMainColor(stored)).toBe(colour));

test('each function replaces an unreadable colour by its own default', () => {
  expect(tintOverWhite('#4945FF', 0.06)).toBe('#f4f4ff');
  expect(mixOver('#000000', 'transparent', 0.5)).toBe('#808080');
  // The glass colour becomes #4945FF, and half of each channel over black gives 25, 23 and 80 in
  // hexadecimal.
  expect(mixOver(GLASS, '#000000', 0.5)).toBe('#252380');
  expect(withAlpha('black', 0.5)).toBe('rgba(73, 69, 255, 0.5)');
  // Neither name is read: the first argument defaults to black and the second to white, which
  // gives the maximum contrast of 21.
  expect(contrastRatio('white', 'black')).toBeCloseTo(21);
});

// Shifts wrap around the circle: -480 degrees equals 240, which turns red into blue.
test.each([
  ['#FF0000', 120, '#00ff00'],
  ['#FF0000', -480, '#0000ff'],
  ['#808080', 90, '#808080'],
  ['#4945FF', 360, '#4945ff'],
  ['unreadable', 40, '#c545ff'],
])('the colour %s, shifted by %d degrees, is %s', (colour, degrees, turned) => expect(shiftHue(colour, degrees)).toBe(turned));

// Yellow on white needs six tenths of black, which leaves 255 × 0.4 = 102, or 66 in hexadecimal.
// In the last row, even pure white stays just below 4.5, so the loop ends and `ink` is returned in
// upper case.
test.each([
  ['#4945FF', '#FFFFFF', '#4945ff'],
  ['#4945FF', '#0E1116', '#6d6aff'],
  ['#FFFF00', '#FFFFFF', '#666600'],
  ['#FFFF00', GLASS, '#666600'],
  ['#777777', '#777777', '#FFFFFF'],
])('the accent %s is readable on %s as %s', (accent, ground, readable) => expect(readableAccent(accent, ground)).toBe(readable));

test.each([
  ['#C8F25A', '#111827', '#0B0B0C'],
  ['#4945FF', '#FFFFFF', '#FFFFFF'],
  // This colour is between the thresholds of `readableOn` and `inkOnPrimary`.
  ['#757575', '#FFFFFF', '#0B0B0C'],
  [GLASS, '#FFFFFF', '#FFFFFF'],
])('the text on the colour %s is readable', (ground, plain, inked) =>
  expect([readableOn(ground), inkOnPrimary(ground, '#0B0B0C')]).toEqual([plain, inked]),
);
