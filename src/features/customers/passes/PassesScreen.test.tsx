/*
 * Tests the passes screen the way a person uses it, by pressing and typing visible texts, and then
 * checks the screen and the rows in the store of the test shop. Helpers lose, hold or replace
 * chosen responses. Several tests deal with the moment when a write was saved but the user does
 * not know it, because a repeated request must not change a pass twice.
 */
import { screen } from '@testing-library/react-native';
import { Share } from 'react-native';
import { holdResponses, intercept, loseResponse, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { PassesScreen } from './PassesScreen';

const mockClipboard = jest.fn(async (_text: string) => true);
// Jest moves this call above the imports and accepts the outer variable because its name starts
// with "mock". The arrow function reads mockClipboard only when it is called, after the constant
// has been set.
jest.mock('@/platform/files/clipboard', () => ({ copyToClipboard: (text: string) => mockClipboard(text) }));

const open = (as = 'owner@anggrek.test') => renderScreen(<PassesScreen />, { path: '/passes', as });
/**
 * Returns all passes of the customer. A comparison with an array of one item therefore also fails
 * if a second pass was created.
 */
function passesOf(name: string) {
  const { store } = testShop();
  return store.rows('passes').filter(({ customer_id }) => store.find('customers', customer_id)!.fullname === name);
}

/**
 * Loses the response to the first press, waits for the message that the result is uncertain, and
 * then presses the same button again with normal responses. The form stays open in between, so its
 * request id is the same.
 */
async function confirmTwice(address: RegExp, button: string) {
  const restore = intercept(address, loseResponse);
  await press(button);
  await screen.findByText(/mungkin/i);
  restore();
  await press(button);
}

test('a cashier can list, filter and open passes, but not change them', async () => {
  await open('kasir@anggrek.test');
  await press('Semua');
  await press(/· 2 /);
  await screen.findByText('Putri Lestari');
  await press('Dibekukan');
  await gone('Putri Lestari');
  await press('Andi Pratama');
  await screen.findByText('Sekarang tidak bisa dipakai: sedang dibekukan');
  // Creating a renewal invoice depends on the module and the pass, not on canManage, so a cashier
  // has this button too.
  screen.getByText('Buat tagihan perpanjangan');
  for (const text of ['Aktif sekarang', 'Beri gratis', 'Sesuaikan']) expect(screen.queryByText(text)).not.toBeOnTheScreen();
  expect(screen.queryAllByLabelText(/^Aksi lainnya/)).toHaveLength(0);
});

test('a free pass is given only once if the response is lost and the user tries again', async () => {
  await open();
  await press('Beri gratis');
  await press('Berikan');
  expect(await screen.findAllByText('Wajib diisi')).toHaveLength(2);
  await type('Cari nama pelanggan', 'joko');
  await press('Joko Susilo');
  await press('Paket 10 Kunjungan');
  await type('Alasan', 'Hadiah');
  await confirmTwice(/passes\/grant/, 'Berikan');
  await screen.findByText('Sudah diberikan');
  expect(passesOf('Joko Susilo')).toMatchObject([{ origin: 'GRANT', credits_left: 10, holder_label: null }]);
});

test('an adjustment whose response is lost is saved only once, and the next adjustment is sent as a new one', async () => {
  await open();
  await press('Maya Sari');
  await press('Sesuaikan');
  await type('Kredit (+/−)', '-2');
  await type('Alasan', 'Salah catat');
  const messagesDuringRead: number[] = [];
  // The $ in the pattern limits this to reads of one pass: it matches "passes/12" but not
  // "passes/12/adjust". Each read notes how many success messages are visible at that moment.
  const restore = intercept(/passes\/\d+$/, (send) => {
    messagesDuringRead.push(screen.queryAllByText('Paket disesuaikan').length);
    return send();
  });
  await confirmTwice(/adjust/, 'Sesuaikan');
  await screen.findByText('Salah catat · Dewi Anggrek');
  restore();
  // The message must appear after the re-read. Before it, the details show the old credits, and the user could adjust them again.
  expect(messagesDuringRead).not.toContain(1);
  // One adjustment of -2 leaves 5 credits. Had the repeated request counted as well, 3 would be
  // left.
  expect(passesOf('Maya Sari')).toMatchObject([{ credits_left: 5 }]);

  // Taking 9 from the remaining 5 must be refused. The refusal shows that the form sent a new
  // request and did not get the answer to the earlier one.
  await press('Sesuaikan');
  await type('Kredit (+/−)', '-9');
  await type('Alasan', 'Terlalu banyak');
  await press('Sesuaikan');
  await screen.findByText(/^Perubahan itu tidak bisa/);
});

test('a user who sees the old credits after a lost response does not repeat the adjustment by mistake', async () => {
  const credits = () => passesOf('Maya Sari')[0].credits_left;
  const before = credits();
  const adjust = async () => {
    await press('Sesuaikan');
    await type('Kredit (+/−)', '1');
    await type('Alasan', 'Bonus');
  };
  await open();
  await press('Maya Sari');
  await adjust();
  let respond = () => {};
  // Holding starts when the adjustment is sent, so the read that follows it stays unanswered and
  // the details keep the old credits. The write itself is carried out, and only its response is
  // lost.
  const restore = intercept(/adjust/, (send) => {
    respond = holdResponses(/passes\/\d+$/);
    return loseResponse(send);
  });
  await press('Sesuaikan');
  await screen.findByText(/mungkin/i);
  restore();
  await press('Batal');
  await adjust();
  // The held read is released after the form has been filled in again. The next press then finds
  // one credit more than the form was opened with, asks the user to check and saves nothing. The
  // press after that saves, which makes before + 2.
  respond();
  await press('Sesuaikan');
  await screen.findByText(RegExp(`Periksa dulu\\. Sisa ${before + 1} dari`));
  expect(credits()).toBe(before + 1);
  await press('Sesuaikan');
  await screen.findByText('Paket disesuaikan');
  expect(credits()).toBe(before + 2);
});

test('the details of a pass that was adjusted from the list do not offer another adjustment with the old credits', async () => {
  await open();
  await press('Putri Lestari');
  await screen.findByText('Nadia Lestari');
  await press('Tutup');
  await press('Aksi lainnya: Putri Lestari');
  await press('Sesuaikan');
  await type('Hari (+/−)', '1');
  await type('Alasan', 'Libur');
  await press('Sesuaikan');
  await screen.findByText('Paket disesuaikan');
  await gone('Sesuaikan');
  // With the read held, the sheet opens without any pass data. The button to adjust must stay away
  // until the new credits have arrived.
  const respond = holdResponses(/passes\/\d+$/);
  await press('Putri Lestari');
  await screen.findByText('Tutup');
  expect(screen.queryByText('Sesuaikan')).toBeNull();
  respond();
  await screen.findByText('Sesuaikan');
});

test('a freeze with a fee needs a waiver and a reason, and a cancellation shows the remaining value', async () => {
  await open();
  await press('Putri Lestari');
  await screen.findByText('Nadia Lestari');
  await press('Bekukan');
  await type('Lama beku (hari)', '5');
  await press('Bekukan');
  await screen.findByText(/biaya.*dibayar/i);
  await press('Bebaskan biayanya');
  await type('Alasan', 'Sakit');
  await press('Bekukan');
  // The 5 days just frozen are already taken off: 25 days left means 30 before this freeze.
  await screen.findByText('Sisa jatah beku 25 hari, minimal 1 hari sekali beku.');

  await press('Batalkan paket');
  await type('Alasan', 'Pindah');
  await press('Batalkan paket');
  // The \s also matches a no-break space, which currency formatting may put after "Rp".
  await screen.findByText(/^Paket dibatalkan\. Nilai yang tersisa: Rp\s833\.333$/);
});

test('an invoice can be shared, stopping auto-renewal cancels the invoice, and a new invoice can be created and cancelled', async () => {
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  await open();
  await press('Nur Aisyah');
  await press('Salin link bayar');
  await screen.findByText('Link disalin');
  expect(share).toHaveBeenCalledWith({ message: `Bayar perpanjangan Anda di sini: ${mockClipboard.mock.lastCall![0]}` });

  await press('Hentikan perpanjangan otomatis');
  await type('Alasan', 'Diminta pelanggan');
  await press('Hentikan perpanjangan otomatis');
  await screen.findByText('Perpanjangan otomatis tidak aktif');
  // This button is missing while an invoice is open, so pressing it also proves that stopping
  // auto-renewal cancelled the earlier invoice.
  await press('Buat tagihan perpanjangan');
  await screen.findByText('Tagihan perpanjangan dibuat');

  // The refusal comes with HTTP status 200 and is told only by the body. Of the next two presses,
  // the first opens the question and the second confirms it. The question stays open after the
  // refusal, so one press is enough later.
  const restore = intercept(/cancel/, respondWith(200, { status: false, code: 'RENEWAL_CLOSED' }));
  await press('Batalkan tagihan');
  await press('Batalkan tagihan');
  await screen.findByText(/^Tagihan ini sudah/);
  restore();
  await press('Batalkan tagihan');
  await screen.findByText('Tagihan dibatalkan');
  await gone('Tagihan terbuka');
  expect(
    testShop()
      .store.rows('pass-renewals')
      .map(({ status }) => status),
  ).toEqual(['CANCELED', 'CANCELED', 'CANCELED']);
});
