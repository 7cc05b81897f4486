import { TextHelper } from './helpers';

test('a long text is cut', () => {
  expect([4, 3].map((max) => TextHelper.trimText('Kopi', max))).toEqual(['Kopi', 'Kop...']);
});
