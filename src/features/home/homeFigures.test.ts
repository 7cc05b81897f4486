/*
 * Checks the daily change and the chart points, including numbers sent as text, older field names
 * and unreadable dates.
 */
import { lastChange, trendPoints } from './homeFigures';

const trend = (...values: unknown[]) => values.map((gross_revenue) => ({ gross_revenue }));

// In the first case only the last two figures count: (250 - 200) / 200 is 25 percent.
test.each([
  ['a rise', trend(1, 200, '250'), 25],
  ['a fall', trend(200, 150), -25],
  ['two equal days', trend(3, 3), 0],
  ['a day after nothing', trend(9, 0, 5), undefined],
  ['one day', trend(5), undefined],
  ['no day', [], undefined],
  ['figures under their older name', [{ revenue: 10 }, { revenue: 5 }], -50],
])('the change of %s is right', (_, rows, change) => expect(lastChange(rows)).toBe(change));

test('the chart shows the last nine days with their weekdays', () => {
  const days = Array.from({ length: 12 }, (_, i) => ({ date: `2024-01-${10 + i}`, gross_revenue: String(i) }));
  // The unreadable row takes one of the nine places, so the first four of the twelve days drop
  // out. It keeps its place with an empty label and the value 0.
  const points = trendPoints([...days, { day: 'soon', revenue: 'much' }], 'id');
  expect(points.map(({ label, value }) => `${label} ${value}`)).toEqual([
    ...['Min 4', 'Sen 5', 'Sel 6', 'Rab 7', 'Kam 8', 'Jum 9', 'Sab 10', 'Min 11'],
    ' 0',
  ]);
});
