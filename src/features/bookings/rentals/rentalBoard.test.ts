import { byUrgency, periodLine, urgency } from './rentalBoard';

const NOW = new Date(2024, 0, 10, 12).getTime();
const rental = (status: string, end_at: string | null, id = 1) => ({ id, status, end_at });

test.each([
  ['LATE', null, 0],
  ['PICKED_UP', '2024-01-09 23:59:00', 0],
  ['PICKED_UP', '2024-01-10 00:00:00', 1],
  ['PICKED_UP', '2024-01-10 23:00:00', 1],
  ['PICKED_UP', '2024-01-10', 1],
  ['PICKED_UP', new Date(2024, 0, 11, 6).toISOString(), 2],
  ['PICKED_UP', 'soon', 2],
  ['RESERVED', '2024-01-09 10:00:00', 2],
  ['RETURNED', '2024-01-10 10:00:00', 3],
])('a rental with the status %s, due at %s, has the urgency %i', (status, end, rank) =>
  expect(urgency(rental(status, end), NOW)).toBe(rank),
);

test('open rentals are listed first, the earliest end at the top, then closed rentals, the latest end at the top', () => {
  const rows = [
    rental('RETURNED', '2024-01-01 10:00', 5),
    rental('RESERVED', '2024-01-12 02:00', 3),
    rental('CANCELED', '2024-01-05 10:00', 4),
    rental('RESERVED', '2024-01-12', 2),
    rental('LATE', '2024-01-08 10:00', 1),
  ];
  expect(byUrgency(rows, NOW).map((row) => row.rental.id)).toEqual([1, 2, 3, 4, 5]);
});

test('the period of a rental is shown as a text', () => {
  const three = { ...rental('LATE', '2024-01-08 10:00'), duration: '3' };
  expect(periodLine(three, 'en')).toBe('— → 08\u00a0Jan\u00a02024 · 3\u00a0days\u00a0·\u00a01x');
  expect(periodLine({ ...three, rental_unit: 'week', qty: 2 }, 'id')).toBe(
    '— → 08\u00a0Jan\u00a02024 · 3\u00a0minggu\u00a0·\u00a02x',
  );
  expect(periodLine({ ...three, rental_unit: 'HOUR' }, 'id')).toBe(
    '— → 08\u00a0Jan\u00a02024,\u00a010.00 · 3\u00a0jam\u00a0·\u00a01x',
  );
});
