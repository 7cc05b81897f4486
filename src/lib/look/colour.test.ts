/*
 * Checks how colours are read, mixed and made readable, and what happens to texts that are not
 * colours.
 */
import { accentOn, alpha, contrast, darkenTo, mix, onPrimary, parseColor, readableOn } from './colour';

test.each([
  ['#abc', { r: 170, g: 187, b: 204, a: 1 }],
  ['#abc4', { r: 170, g: 187, b: 204, a: 0x44 / 255 }],
  ['#12345', undefined],
  [' White ', { r: 255, g: 255, b: 255, a: 1 }],
  ['RGB( 1, 2 ,3, 50% )', { r: 1, g: 2, b: 3, a: 0.5 }],
  ['rgba(1,2,3)', { r: 1, g: 2, b: 3, a: 1 }],
  ['transparent', undefined],
  [undefined, undefined],
])('the colour %p is read as %p', (value, expected) => expect(parseColor(value)).toEqual(expected));

test('colours are mixed and made translucent, and texts that are not colours stay unchanged', () => {
  // For red, 73 + (255 - 73) * 0.3 = 127.6, which is rounded to 128, or 80 in hexadecimal.
  expect(mix('#4945FF', '#FFFFFF', 0.3)).toBe('#807DFF');
  expect(mix('transparent', '#FFFFFF', 0.3)).toBe('transparent');
  expect(mix('#abc', 'nothing', 0.3)).toBe('#abc');
  expect(alpha('#ABC', 0.5)).toBe('rgba(170, 187, 204, 0.5)');
  expect(alpha('transparent', 0.5)).toBe('transparent');
});

test('text is black on light colours and white on dark ones', () => {
  expect(readableOn('#FFFFFF')).toBe('#000000');
  expect(readableOn('#4945FF')).toBe('#FFFFFF');
  expect(readableOn('nothing')).toBe('#FFFFFF');
  // The weights of the brightness add up to 1, so a grey is as bright as its channels, and 128 is
  // the first value with black text.
  expect(onPrimary('rgb(128,128,128)')).toBe('#000000');
  expect(onPrimary('rgb(127,127,127)')).toBe('#FFFFFF');
});

test('a colour is darkened or lightened until it is readable as text', () => {
  expect(darkenTo('#FFFFFF', 0)).toBe('#FFFFFF');
  // No contrast exceeds 21, so a target of 30 is never reached and the last step, pure black, is
  // returned.
  expect(darkenTo('#FFFFFF', 30)).toBe('#000000');
  expect(contrast(darkenTo('#FFCC00', 4.5), '#FFFFFF')).toBeGreaterThanOrEqual(4.5);
  expect(accentOn('#4945FF', '#FFFFFF', false)).toBe('#4945FF');
  expect(accentOn('#4945FF', '#171B22', true)).toBe('#807DFF');
  // The lightening ends at 80% white even if the contrast is still too low: 128 + 127 * 0.8 gives
  // 230, or E6.
  expect(accentOn('#808080', '#808080', true)).toBe('#E6E6E6');
});
