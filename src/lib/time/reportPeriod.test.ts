import { periodRange, reportPeriods } from './reportPeriod';

test.each([
  ['today', '2024-03-01T12:00:00Z', 1, '2024-03-01', '2024-03-01'],
  ['today before seven in Jakarta', '2024-03-02T06:30:00+07:00', 1, '2024-03-02', '2024-03-02'],
  ['seven days, over a leap day', '2024-03-01T12:00:00Z', 7, '2024-02-24', '2024-03-01'],
  ['a year', '2024-03-01T12:00:00Z', 365, '2023-03-03', '2024-03-01'],
])('%s', (_, now, days, start_date, end_date) => {
  expect(periodRange(days, Date.parse(now))).toEqual({ start_date, end_date });
});

test('a page gives the periods names of its own', () => {
  expect(reportPeriods('a', 'b', 'c', 'd').map(({ key, days, label }) => [key, days, label.en])).toEqual([
    ['a', 1, 'Today'],
    ['b', 7, '7 days'],
    ['c', 30, '30 days'],
    ['d', 365, 'Year'],
  ]);
});
