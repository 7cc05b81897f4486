import { classifyAnalyticsError, retryUnlessRefused, StorefrontAnalyticsError } from './api';
import {
  biggestDrop,
  deltaView,
  formatCompact,
  formatDayRange,
  formatRate,
  updatedAgo,
  validateCustomRange,
  wibToday,
} from './figures';
import { barsOf, labelledPoints, lineOf } from './trendGeometry';

const NOW = Date.parse('2024-03-01T17:00:00Z');
const ago = (minutes: number) => updatedAgo(new Date(NOW - minutes * 60_000).toISOString(), 'en', NOW);

test.each([
  [wibToday(NOW - 1000), '2024-03-01'],
  [wibToday(NOW), '2024-03-02'],
  [formatCompact(1_250_000, 'id'), '1,3jt'],
  [formatCompact(2.5e9, 'en'), '2.5B'],
  [formatCompact(999_960, 'id'), '1.000rb'],
  [formatCompact(999.95, 'en'), '1,000'],
  [formatRate(0.1234, 'id'), '12,3%'],
  [formatRate(0.125, 'en', 0), '13%'],
  [formatRate(null, 'en'), '—'],
  [formatDayRange('2024-03-01', '2024-03-07', 'en'), 'Mar 1 – Mar 7'],
  [formatDayRange('2024-03-01', '2024-03-01', 'id'), '1 Mar'],
  [ago(-5), 'Updated just now'],
  [ago(59), 'Updated 59 min ago'],
  [ago(60), 'Updated 1 h ago'],
  [ago(47 * 60), 'Updated 1 d ago'],
  [updatedAgo('soon', 'en'), 'Not updated yet'],
])('the formatted value "%s" must be "%s"', (written, expected) => expect(written).toBe(expected));

test.each([
  ['2024-02-30', '2024-03-01', 'format'],
  ['2024-03-12', '2024-03-11', 'order'],
  ['2024-03-10', '2024-03-11', 'future'],
  ['2023-01-01', '2024-01-01', null],
  ['2023-01-01', '2024-01-02', 'span'],
])('the period from %s to %s has the right error, or none', (from, to, fault) =>
  expect(validateCustomRange(from, to, '2024-03-10')).toBe(fault),
);

test.each([
  [0.0005, true, '0%', 'flat'],
  [0.0006, true, '▲ 0.1%', 'up'],
  [-0.125, true, '▼ 12.5%', 'down'],
  [null, true, 'New', 'up'],
  [undefined, false, '—', 'none'],
])('a change of %s is shown with the right text', (change, hasPrevious, label, tone) =>
  expect(deltaView(change, hasPrevious, 5, 'en')).toEqual({ label, tone }),
);

test.each([
  [1000, [0, 0.4, 0.25, 0.25], 2],
  [1000, [null, null, 0.9], 2],
  [1000, [null, null], null],
  [0, [null, 0.4], null],
])('with %d visits and the rates %j, the right step, or none, counts as the biggest loss', (count, rates, step) =>
  expect(biggestDrop(rates.map((rate_from_previous) => ({ key: '', count, rate_from_previous })))).toBe(step),
);

test('lines fill the chart, small bars are visible, and long periods have three labels', () => {
  expect(lineOf([0, 4, 8], 100).path).toBe('M 0.0 114.0 L 50.0 61.0 L 100.0 8.0');
  expect(lineOf([0], 100).path).toBe('M 50.0 114.0');
  expect(barsOf([1000, 1, 0], 150)).toMatchObject([{ x: 16, width: 18, height: 106 }, { height: 2 }, { height: 0 }]);
  expect([labelledPoints(7).length, labelledPoints(8)]).toEqual([7, [0, 3, 7]]);
});

test('a refused request is not retried, and a failure of the back end is retried twice', () => {
  const failure = (status: number, message = '') =>
    new StorefrontAnalyticsError(message, classifyAnalyticsError(status, message));
  expect([failure(403), failure(400, 'Not Allowed')].map((error) => retryUnlessRefused(0, error))).toEqual([false, false]);
  expect([1, 2].map((failures) => retryUnlessRefused(failures, failure(500)))).toEqual([true, false]);
});
