/*
 * Checks how timestamps are read, formatted and converted, and how days are counted. The tests use
 * fixed instants and either name a time zone or rely on the fixed UTC+7 clock, so the current time
 * and the zone of the machine do not change the results. Several cases lie around 17:00 UTC, where
 * the day in Jakarta has already changed.
 */
import {
  addDays,
  clockIn,
  formatClock,
  formatShopDateTime,
  formatShopDay,
  formatUtcDateTime,
  formatWib,
  isIsoDay,
  presetRange,
  readInstant,
  shopToday,
  toWibParts,
  wibToIso,
} from './dates';

const instantOf = (text: string) => Date.parse(text);
const JAKARTA = 'Asia/Jakarta';

test.each([
  ['2024-01-05 03:00:00', '2024-01-05T03:00:00.000Z'],
  ['2024-01-05T03:00:00.123456Z', '2024-01-05T03:00:00.123Z'],
  ['2024-01-05T03:00:00.5', '2024-01-05T03:00:00.500Z'],
  ['2024-01-05T10:00+0700', '2024-01-05T03:00:00.000Z'],
  ['2024-01-05 10:00:00+07:00', '2024-01-05T03:00:00.000Z'],
  ['2024-01-05', '2024-01-05T00:00:00.000Z'],
])('the timestamp %s is read as %s', (text, instant) => {
  // The fraction is cut or padded to three digits before parsing, so ".123456" becomes ".123" and
  // ".5" becomes ".500". An offset such as "+0700" gets its colon first.
  expect(readInstant(text)).toBe(instantOf(instant));
});

// '2024-13-01 00:00:00' and '2024-01-05 25:00' have the right shape and pass the pattern. They are
// refused only because `Date.parse` returns NaN for them.
test.each(['', null, undefined, 'yesterday', '05/01/2024', '2024-13-01 00:00:00', '2024-01-05 25:00'])(
  '%p is not a timestamp',
  (text) => expect(readInstant(text)).toBeUndefined(),
);

test('timestamps are shown in the requested time zone', () => {
  const text = '2024-08-04 17:30:00';
  expect(formatWib(text, 'en')).toBe('5 Aug 2024, 00:30 WIB');
  expect(formatWib(text, 'id')).toBe('5 Agu 2024, 00.30 WIB');
  expect(formatUtcDateTime(text, 'en', 'Asia/Jayapura')).toBe('5 Aug 2024, 02:30');
  expect(formatShopDateTime(text, JAKARTA, 'en')).toBe('05 Aug 2024, 00:30');
  expect(formatShopDay(text, JAKARTA, 'id')).toBe('05 Agu 2024');
  // 17:00 UTC on 16 December is midnight of the 17th in Jakarta, so both the weekday and the day
  // must move on. The cast is needed because `clockIn` returns undefined for an unknown zone.
  expect(formatClock(clockIn(JAKARTA, instantOf('2024-12-16T17:00Z')) as Date, 'dddd, D MMMM', 'id')).toBe('Selasa, 17 Desember');
});

test('a text is shown even if the timestamp or the time zone cannot be read', () => {
  const text = '2024-01-05T03:00:00Z';
  expect([formatWib('', 'id'), formatUtcDateTime(null, 'id', JAKARTA), formatShopDateTime(undefined, JAKARTA, 'id')]).toEqual([
    '-',
    '-',
    '-',
  ]);
  // The first two functions return a text that they cannot read unchanged, but
  // `formatShopDateTime` shows a dash.
  expect([formatWib('soon', 'id'), formatUtcDateTime('soon', 'id', JAKARTA), formatShopDateTime('soon', JAKARTA, 'id')]).toEqual([
    'soon',
    'soon',
    '-',
  ]);
  // For an unknown zone, `Intl` throws and `clockIn` returns undefined. One function then returns
  // the text as it came, the other the instant in UTC.
  expect(formatUtcDateTime(text, 'id', 'Moon/Base')).toBe(text);
  expect(formatShopDateTime(text, 'Moon/Base', 'id')).toBe('2024-01-05T03:00:00.000Z');
});

test('five past midnight is 00:05 and not 24:05, even on phones that write the hour 0 as 24', () => {
  // The spy sits on the prototype, so it also reaches the Jakarta formatter that earlier tests
  // left in the cache.
  const parts = jest.spyOn(Intl.DateTimeFormat.prototype, 'formatToParts');
  const fields = { year: 2024, month: 1, day: 5, hour: 24, minute: 5 };
  // The faked parts already name 5 January. Without the `hour % 24` in `clockIn`, `Date.UTC` would
  // carry hour 24 over to 6 January.
  parts.mockReturnValue(
    Object.entries(fields).map(([type, value]) => ({ type, value: String(value) })) as Intl.DateTimeFormatPart[],
  );
  expect(formatShopDateTime('2024-01-04 17:05:00', JAKARTA, 'en')).toBe('05 Jan 2024, 00:05');
  // The later tests format in Jakarta time too and would otherwise get these faked parts.
  parts.mockRestore();
});

test('the day and time of a schedule are converted for the back end and back', () => {
  expect(toWibParts(instantOf('2024-01-04T17:30:00Z'))).toEqual({ date: '2024-01-05', time: '00:30' });
  expect(wibToIso('2024-02-29', '23:59')).toBe('2024-02-29T23:59:00+07:00');
  for (const [day, time] of [
    ['2023-02-29', '10:00'],
    ['2024-2-1', '10:00'],
    ['2024-02-01', '24:00'],
    ['2024-02-01', '9:00'],
  ])
    expect(wibToIso(day, time)).toBeNull();
});

test.each([
  ['2024-02-29', true],
  ['2023-02-29', false],
  ['2024-13-01', false],
  ['2024-01-00', false],
  ['2024-2-01', false],
  ['2024-01-01 ', false],
])('%p is an existing day: %p', (text, real) => expect(isIsoDay(text)).toBe(real));

test.each([
  ['2024-02-28', 1, '2024-02-29'],
  ['2024-03-01', -1, '2024-02-29'],
  ['2023-12-31', 1, '2024-01-01'],
])('%s plus %d days is %s', (day, count, expected) => expect(addDays(day, count)).toBe(expected));

test('today is the day in the time zone of the shop', () => {
  // This is 00:30 on 5 January in Jakarta. The unknown zone falls back to the UTC day.
  const evening = instantOf('2024-01-04T17:30:00Z');
  expect([JAKARTA, 'UTC', 'Moon/Base'].map((zone) => shopToday(zone, evening))).toEqual([
    '2024-01-05',
    '2024-01-04',
    '2024-01-04',
  ]);
});

// Both ends count, so "last7" goes back six days: from 3 March over the leap day to 26 February.
// An unknown name gives last month. 05:00 UTC is noon in Jakarta, so the shop's day is the one in
// the table.
test.each([
  ['last7', '2024-03-03', '2024-02-26', '2024-03-03'],
  ['last30', '2024-03-10', '2024-02-10', '2024-03-10'],
  ['thisMonth', '2024-03-15', '2024-03-01', '2024-03-15'],
  ['lastMonth', '2024-03-15', '2024-02-01', '2024-02-29'],
  ['lastMonth', '2024-01-10', '2023-12-01', '2023-12-31'],
  ['whatever', '2024-01-10', '2023-12-01', '2023-12-31'],
])('the period "%s" on %s is from %s to %s', (preset, today, from, to) =>
  expect(presetRange(preset, JAKARTA, instantOf(`${today}T05:00Z`))).toEqual({ from, to }),
);
