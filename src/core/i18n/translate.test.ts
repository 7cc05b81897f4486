import { addTexts } from '@/lib/texts';
import '@/texts/customers/checkins';
import { readStoredLocale, useLocaleStore } from './localeStore';
import { t } from './translate';

addTexts({
  'test.onlyEnglish': { en: 'Only English' },
  'test.blank': { id: '', en: 'Filled' },
  'test.twice': { id: '{{a}} dan {{a}}, {{ a }} dan {{b}}', en: '' },
});

test.each([
  ['id', 'test.onlyEnglish', undefined, 'Only English'],
  ['id', 'test.blank', undefined, ''],
  ['id', 'test.unknown', { n: 1 }, ''],
  ['id', 'test.twice', { a: '$& $1' }, '$& $1 dan $& $1, {{ a }} dan {{b}}'],
  ['id', 'test.twice', { a: 0, b: undefined as never }, '0 dan 0, {{ a }} dan -'],
  ['en', 'm1.ck.rep.peak', { day: 'Mon', hour: 9, n: 14 }, 'Busiest: Mon 9:00 (14)'],
] as const)('in the language "%s", the text %s with the values %o is %j', (locale, key, values, text) => {
  expect(t(locale, key, values)).toBe(text);
});

test("the language is Indonesian at first, and the user's choice survives a restart", async () => {
  await useLocaleStore.getState().hydrate();
  expect(useLocaleStore.getState()).toMatchObject({ hydrated: true, locale: 'id' });
  await useLocaleStore.getState().setLocale('en');
  expect(await readStoredLocale()).toBe('en');
  useLocaleStore.setState({ hydrated: false, locale: 'id' });
  await useLocaleStore.getState().hydrate();
  expect(useLocaleStore.getState().locale).toBe('en');
});
