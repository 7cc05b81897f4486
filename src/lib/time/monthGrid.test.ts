/*
 * Checks the size and edges of calendar grids for both week starts, and month arithmetic across a
 * year's end. February 2026 starts on a Sunday: with Sunday first, its 28 days fill 4 weeks, but
 * with Monday first, 6 leading days make 34, which needs 5.
 */
import { addMonths, lastDayOf, monthGrid, monthTitle } from './monthGrid';

test.each([
  ['2026-02', 'sunday', 4, '2026-02-01', '2026-02-28', 28],
  ['2026-02', 'monday', 5, '2026-01-26', '2026-03-01', 28],
  ['2024-02', 'sunday', 5, '2024-01-28', '2024-03-02', 29],
  ['2025-03', 'sunday', 6, '2025-02-23', '2025-04-05', 31],
  ['2025-12', 'monday', 5, '2025-12-01', '2026-01-04', 31],
] as const)('the calendar of %s, with weeks from %s, has %i weeks from %s to %s', (month, start, weeks, first, last, length) => {
  const grid = monthGrid(month, start);
  const days = grid.flat();
  expect([grid.length, days[0].day, days.at(-1)?.day]).toEqual([weeks, first, last]);
  // The days marked as part of the month must run from 1 to its length, without a gap or a repeat.
  expect(days.filter((one) => one.inMonth).map((one) => one.number)).toEqual(Array.from({ length }, (_, i) => i + 1));
});

test('months are added and subtracted across years', () => {
  expect([addMonths('2025-12', 1), addMonths('2025-01', -1), lastDayOf('2024-02')]).toEqual(['2026-01', '2024-12', '2024-02-29']);
  expect(monthTitle('2025-03', 'id')).toBe('Maret 2025');
});
