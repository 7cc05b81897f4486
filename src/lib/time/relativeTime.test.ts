/*
 * Checks the wording in both languages on both sides of the limits between units.
 */
import { relativeTime } from './relativeTime';

test.each([
  [0, 'sekarang', 'now'],
  [-59, '59 detik yang lalu', '59 seconds ago'],
  [-90, '1 menit yang lalu', '1 minute ago'],
  [90, 'dalam 2 menit', 'in 2 minutes'],
  [-3599, '60 menit yang lalu', '60 minutes ago'],
  [-3600, '1 jam yang lalu', '1 hour ago'],
  [-86_400, 'kemarin', 'yesterday'],
  [-31 * 3600, 'kemarin', 'yesterday'],
  [-32 * 3600, '2 hari yang lalu', '2 days ago'],
  [6 * 86_400, 'dalam 6 hari', 'in 6 days'],
  [-7 * 86_400, 'minggu lalu', 'last week'],
  [45 * 86_400, 'bulan depan', 'next month'],
  [-800 * 86_400, '2 tahun yang lalu', '2 years ago'],
])('%d seconds from now is "%s", in English "%s"', (seconds, id, en) => {
  // The rows of 31 and 32 hours need a local time zone of UTC+7. There, `now` is 07:00 on 1 May,
  // so they fall at 00:00 on 30 April and 23:00 on 29 April.
  const now = Date.parse('2024-05-01T00:00:00Z');
  expect(relativeTime(now + seconds * 1000, 'id', now)).toBe(id);
  expect(relativeTime(now + seconds * 1000, 'en', now)).toBe(en);
});
