/*
 * Checks the first day of report periods and the order in which a page's keys are paired with
 * them.
 */
import { periodRange, reportPeriods } from './reportPeriod';

test.each([
  ['one day', 1, '2024-03-01'],
  ['seven days with a leap day', 7, '2024-02-24'],
  ['365 days', 365, '2023-03-03'],
])('a period has the right first day: %s', (_, days, start_date) => {
  // The last day counts too, so 7 days go back only 6, through 29 February to the 24th.
  const end_date = '2024-03-01';
  expect(periodRange(days, end_date)).toEqual({ start_date, end_date });
});

test('a page names the periods with its own keys', () => {
  expect(reportPeriods('a', 'b', 'c', 'd').map(({ key, days, label }) => [key, days, label.en])).toEqual([
    ['a', 1, 'Today'],
    ['b', 7, '7 days'],
    ['c', 30, '30 days'],
    ['d', 365, 'Year'],
  ]);
});
