import { formatRelativeTime, getGroupLabel, groupByDay } from './dayGroups';

const NOW = new Date(2024, 4, 15, 9, 0).getTime();
const ago = (minutes: number) => new Date(NOW - minutes * 60_000).toISOString();
const HOUR = 60;
const DAY = 24 * HOUR;

test.each([
  [ago(0.5), '1 min ago'],
  [ago(0.4), 'Just now'],
  [ago(-3 * DAY), 'Just now'],
  [ago(59.7), '1 hr ago'],
  [ago(30 * HOUR), 'Yesterday'],
  [ago(33 * HOUR), 'Yesterday'],
  [ago(34 * HOUR), '2 days ago'],
  [ago(7 * DAY), 'May 8'],
  ['soon', 'soon'],
  [undefined, ''],
])('the time of a notification is shown as its age or its date (%#)', (value, text) => {
  expect(formatRelativeTime(value, 'en', NOW)).toBe(text);
});

test('an older notification shows its date in the Indonesian format', () => {
  expect(formatRelativeTime(ago(7 * DAY), 'id', NOW)).toBe('8 Mei');
});

test.each([
  [ago(9 * HOUR), 'Hari Ini'],
  [ago(9 * HOUR + 1), 'Kemarin'],
  [ago(33 * HOUR + 1), 'Minggu Ini'],
  [ago(-2 * DAY), 'Minggu Ini'],
  [ago(7 * DAY), 'Sebelumnya'],
  ['soon', 'Tanpa tanggal'],
])('a notification of the time %s is in the group "%s"', (value, label) => {
  expect(getGroupLabel(value, 'id', NOW)).toBe(label);
});

test('notifications without a date come first, then the days from today backwards', () => {
  const times = [ago(8 * DAY), undefined, ago(5), ago(3 * DAY), ago(1)];
  const groups = groupByDay(
    times.map((created_at, id) => ({ id, created_at })),
    'en',
    NOW,
  );
  expect(groups.map(({ label, data }) => [label, ...data.map(({ id }) => id)])).toEqual([
    ['No date', 1],
    ['Today', 2, 4],
    ['This Week', 3],
    ['Earlier', 0],
  ]);
});
