/*
 * These tests check the booking calendar of a salon in Jakarta on a touch phone set to Los Angeles
 * time. The first books a service at the till, then moves it, takes the rest of the payment and
 * completes it in the calendar. The second sends raw touch events to tell a scroll of the lanes
 * from a swipe to the next day. Both change rows of the store directly where the pages offer no
 * quick way to reach a state.
 */
import { expect, type Page } from '@playwright/test';
import { addDays, formatDay, shopToday } from '../src/lib/time/dates';
import { signIn } from './signIn';
import { button, press, see, shown } from './steps';
import { test } from './test';

// The phone is in another time zone than the salon. For much of the day, even the date is different.
test.use({ timezoneId: 'America/Los_Angeles', hasTouch: true });

/**
 * Counts from today's date in Jakarta, not from the date of the phone. With the local date, the
 * tests would look for the wrong day during part of the day.
 */
const inDays = (days: number) => addDays(shopToday('Asia/Jakarta'), days);
const showsDay = (page: Page, days: number) =>
  expect(page.getByRole('heading', { name: formatDay(inDays(days), 'id') })).toBeVisible();

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, { email: 'owner@anggrek.test' });
  await see(page, 'Pendapatan');
});

test('a booking from the till is in the calendar, and can be moved, paid and completed', async ({ page, shop }) => {
  await press(page, /^Kasir /);
  await press(page, 'Penjualan baru');
  await page.getByRole('textbox').filter({ visible: true }).first().fill('Potong Rambut Pria');
  await shown(page, 'Potong Rambut Pria').click();
  await press(page, /^Pesan Sekarang/);
  await see(page, 'Pilih Jadwal Booking');
  // Near the end of a month, the day after tomorrow is on the next page of the calendar. On 30
  // June, for example, it is 2 July.
  if ((await page.getByLabel(inDays(2)).count()) === 0) await press(page, 'Bulan berikutnya');
  await page.getByLabel(inDays(2)).click();
  await shown(page, /\(10.00 - 10.30\)/).click();
  await press(page, 'Konfirmasi Booking', /^Lihat pesanan/);
  await shown(page, /^Transfer/).click();
  await press(page, /^Bayar Rp/, 'Konfirmasi & bayar');
  const latest = () => shop.store.rows('booking_details').at(-1)!;
  await expect.poll(() => latest().booking_date).toBe(inDays(2));
  // Keeps the row itself, not its values. The last check reads the status and the start from this
  // object after the pages have changed them.
  const booking = latest();

  await page.goto('/booking-calendar');
  await showsDay(page, 0);
  // The calendar opens on today, so two steps forward lead to the day of the booking.
  await press(page, 'Hari berikutnya', 'Hari berikutnya', 'Potong Rambut Pria 10:00-10:30');
  await press(page, 'Ubah jadwal', '16:00', 'Pindahkan');
  await see(page, /10:00 → .* 16:00$/);

  // Move the booking to yesterday, so that its day is over.
  shop.store.change(booking, { booking_date: inDays(-1) });
  await page.reload();
  await press(page, 'Terima pelunasan', 'Terima');
  await see(page, 'Pelunasan diterima');
  await press(page, 'Selesaikan booking', 'Selesaikan');
  await see(page, /INV-\d+ · DELIVERED/);
  expect([booking.status, booking.start]).toEqual(['COMPLETED', '16:00']);
});

test('in the calendar, a swipe over the lanes scrolls the lanes, and a swipe over the date opens the next day', async ({
  page,
  shop,
}) => {
  // Touch events go through the DevTools protocol, so the browser handles them like a finger and
  // can scroll by itself.
  const touch = await page.context().newCDPSession(page);
  const headed = async (name: string) => (await page.getByRole('heading', { name }).boundingBox())!;
  async function dragLeft(over: string) {
    const y = (await headed(over)).y + 8;
    await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 300, y }] });
    // Ten moves of 15 px lead from x = 300 to x = 150. A single jump would not resemble a swipe.
    for (let x = 285; x >= 150; x -= 15)
      await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y }] });
    await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  }
  const [rina, ...others] = shop.store.rows('booking-staff');
  // Four more lanes, copied from the first one, make the row wider than the phone, so that it has
  // something to scroll.
  const more = ['Eka', 'Fitri', 'Gita', 'Hana'].map((name) => shop.store.add('booking-staff', { ...rina, id: 0, name }));

  await page.goto('/booking-calendar');
  await expect(button(page, 'Potong Rambut Wanita 09:00-10:00')).toBeVisible();
  // The swipe is sent to coordinates and, unlike a click, does not wait until nothing covers the
  // target. So the splash screen must be gone first.
  await expect(page.getByTestId('splash')).toHaveCount(0);
  const leftOfLane = async () => (await headed('Sinta')).x;
  const before = await leftOfLane();
  await dragLeft('Sinta');
  // The finger moves 150 px. More than 70 px of scrolling is enough, because part of a swipe can
  // pass before scrolling begins.
  await expect.poll(leftOfLane).toBeLessThan(before - 70);
  await showsDay(page, 0);

  // Leaves Rina as the one active member of staff. The next line gives her the bookings, so that
  // none belongs to a lane that disappears.
  for (const staff of [...others, ...more]) staff.status = 0;
  for (const booking of shop.store.rows('booking_details')) shop.store.change(booking, { staff_id: rina.id });
  const heading = formatDay(inDays(0), 'id');
  await dragLeft(heading);
  await showsDay(page, 1);
  await expect(page.getByText('Sinta')).toHaveCount(0);
  // A single lane does not scroll, so a swipe over it opens the next day, too.
  await dragLeft('Rina');
  await showsDay(page, 2);
});
