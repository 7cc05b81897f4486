import { addDays } from '@/lib/time/dates';
import { trendBars } from './trendBars';

const days = (count: number) => Array.from({ length: count }, (_, i) => ({ label: addDays('2024-01-29', i), value: 1 }));
const labels = (count: number) => trendBars(days(count), 'id').map(({ label }) => label);

test('a week is labelled with weekdays, a month with dates', () => {
  expect(labels(7)).toEqual(['Sen', 'Sel', 'Rab', 'Kam', 'Jum', 'Sab', 'Min']);
  expect(labels(8)).toEqual(['29', '30', '31', '1', '2', '3', '4', '5']);
});

test('a year is labelled with months, even if it starts and ends in the same month', () => {
  const months = trendBars(days(366), 'en');
  expect(months).toHaveLength(13);
  expect(months.filter(({ label }) => label === 'Jan').map(({ value }) => value)).toEqual([3, 28]);
});

test('a label that is not a date stays unchanged', () => {
  expect(trendBars([{ label: '-', value: 2 }], 'en')).toEqual([{ label: '-', value: 2 }]);
});
