import { anyLinePicture, bookingText, type LineBooking, linePicture } from './lineTexts';
import { posDateFormat } from './posDate';

const products = { product_images: [{ url: 'first' }, { url: 'main', is_main: '1' }] };
test.each([
  [{ products, product_varian_id: 3, product_variants: { url: 'variant' } }, 'variant', 'variant'],
  [{ products, product_varian_id: 3, product_variants: { url: null } }, 'main', 'main'],
  [{ products, product_variants: { url: 'variant' } }, 'main', 'main'],
  [{ products: { product_images: [{ url: 'first' }, { url: 'second' }] } }, undefined, 'first'],
  [{}, undefined, undefined],
])('for the line %j, `linePicture` returns %s and `anyLinePicture` returns %s', (line, picture, any) =>
  expect([linePicture(line), anyLinePicture(line)]).toEqual([picture, any]),
);

const morning = { session_name: 'Morning', start_time: '09:00:00', end_time: '10:30:00', remaining_capacity: 0 };
const full = { ...morning, is_available: false, unavailable_reason: 'session_full' };
test.each<[LineBooking, boolean, string]>([
  [{ booking_sessions: full }, true, '05 Mar 2024 • Morning • 09.00-10.30 • 0 slot • Full Booked'],
  [{ booking_sessions: full }, false, '05 Mar 2024 • Morning • 09.00-10.30'],
  [{ booking_session_id: 7, booking_sessions: { start_time: '09:00' } }, true, '05 Mar 2024 • Session #7'],
  [{ booking_start: '14:00:00', booking_end: '16:00:00' }, true, '05 Mar 2024 • 14.00-16.00'],
  [{ booking_start: '14:00' }, true, '05 Mar 2024 • 14.00'],
  [{ booking_date: null, booking_sessions: morning }, true, ''],
])('the booking %j, with free places: %s, is shown as "%s"', (line, slots, text) =>
  expect(bookingText({ booking_date: '2024-03-05', ...line }, { slots })).toBe(text),
);

test.each([
  ['2024-05-04 20:30:00', 'Min, 05 Mei 03:30'],
  ['2024-05-04T20:30:00+07:00', 'Sab, 04 Mei 20:30'],
  ['2024-05-04', 'Sab, 04 Mei 00:00'],
  ['soon', ''],
  [null, ''],
])("the time %p is shown in the device's time zone as '%s'", (value, text) =>
  expect(posDateFormat(value, 'ddd, DD MMM HH:mm', 'id')).toBe(text),
);
