/*
 * Drives the calendar page as a user would, in Indonesian, and compares the outcome with the posts
 * in the test shop's store. The first test follows one post from draft to scheduled to posted, and
 * its steps build on each other, so their order matters. Between presses it edits the store
 * directly to imitate changes made on another device.
 */
import { screen } from '@testing-library/react-native';
import { intercept, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { MarketingCalendarScreen } from './MarketingCalendarScreen';

const open = () => renderScreen(<MarketingCalendarScreen />, { path: '/marketing-calendar' });
/**
 * Looks the post up anew on each call, so a check sees the stored state of that moment.
 */
const storedPost = () =>
  testShop()
    .store.rows('marketing-posts')
    .find(({ headline }) => headline === 'Reel pandan')!;

test('a post can be planned as a draft, scheduled, and marked as posted without changing its schedule', async () => {
  await open();
  await press('Tambah rencana');
  // The title is still empty, so one press must show both errors: the missing title and the
  // impossible date.
  await type('Tanggal', '2026-02-30');
  await press('Buat');
  await screen.findByText('Wajib diisi');
  await screen.findByText('Gunakan YYYY-MM-DD dan HH:mm.');
  await type('Judul', ' Reel pandan ');
  await press('TikTok');
  // An empty date is valid and stores the post as a draft without a time.
  await type('Tanggal', '');
  await press('Buat');
  await gone('Rencana posting baru');
  expect(storedPost()).toMatchObject({ status: 'draft', channel: 'tiktok', scheduled_at: null });

  await press(/^Belum dijadwalkan/);
  await press('Aksi lainnya: Reel pandan');
  await press('Jadwalkan');
  await type('Tanggal (WIB)', '2020-03-05');
  await type('Jam (WIB)', '14:30');
  // The post becomes posted while the schedule dialog is open. Saving must then be refused and
  // must leave `scheduled_at` null.
  storedPost().status = 'posted';
  await press('Jadwalkan');
  await screen.findByText(/^Posting ini baru ditandai sudah diposting/);
  expect(storedPost()).toMatchObject({ status: 'posted', scheduled_at: null });
  storedPost().status = 'draft';
  await press('Jadwalkan');
  await gone('Jadwalkan posting');
  await press(/^Terlambat & hari ini/);
  await screen.findByText('TikTok · 5 Mar 2020, 14.30 WIB');

  await press('Reel pandan');
  // The HTTP status is 200 but the body says false, and the page must still show the message as a
  // failure.
  const restore = intercept(/posts\/\d+$/, respondWith(200, { status: false, message: 'Sedang sibuk' }));
  await press('Tandai sudah diposting');
  await screen.findByText('Sedang sibuk');
  restore();
  // This caption is newer than the one on the page, so marking the post as posted must not write
  // the old one back.
  storedPost().caption = 'Dari ponsel lain';
  await press('Tandai sudah diposting');
  await gone('Reel pandan');
  expect(storedPost()).toMatchObject({ status: 'posted', caption: 'Dari ponsel lain', published_at: expect.any(String) });
  // Compares moments and not strings, because the same time can be written with different offsets.
  expect(Date.parse(storedPost().scheduled_at)).toBe(Date.parse('2020-03-05T14:30:00+07:00'));
});

test('if the posts fail to load, the day does not look empty', async () => {
  // With no connection the list is empty as well, so the error text must appear in place of the
  // text for an empty day.
  const restore = intercept(/marketing\/posts/, noConnection);
  await open();
  await screen.findByText('Posting gagal dimuat');
  restore();
});
