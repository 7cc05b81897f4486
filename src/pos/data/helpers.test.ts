import { ColorHelper, TextHelper } from './helpers';

test.each([
  ['4945FF', '73,69,255'],
  ['111040', '17,16,64'],
  ['FF4945FF', '73,69,255'],
  ['FFF', '0,15,255'],
  ['white', '0,0,0'],
])('hexToRgbNew converts the colour %s to %s', (hex, channels) => expect(ColorHelper.hexToRgbNew(hex)).toBe(channels));

test('trimText cuts a text that is too long', () => {
  expect([4, 3].map((max) => TextHelper.trimText('Kopi', max))).toEqual(['Kopi', 'Kop...']);
});
