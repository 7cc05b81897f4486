/*
 * Runs the referral pages against a test shop, from the press of a button to the stored rows. The
 * tests act through the Indonesian texts on the screen, and then compare the screen with the
 * tables of the shop. `intercept` and its helpers change, delay or lose single responses, which
 * shows how the pages behave when a request is refused or its result is unknown. Each interception
 * has to be ended before the steps that need normal answers.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { exportCsv } from '@/platform/files/shareFile';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { CustomersScreen } from '../records/CustomersScreen';
import { ReferralScreen } from './ReferralScreen';

// Replaces the sharing of files on the device, and records the name and text that the export
// passes on.
jest.mock('@/platform/files/shareFile', () => ({ exportCsv: jest.fn(async () => {}) }));

/**
 * `as` is the account that opens the page, for tests in which the role matters.
 */
const open = (as?: string) => renderScreen(<ReferralScreen />, { path: '/referral', as });
/**
 * Reads the tables anew on each call, so a value taken before an action does not change with it.
 * Only shop 1 counts, so rows of other shops cannot affect the results.
 */
const rows = (table: string) =>
  testShop()
    .store.rows(table)
    .filter((row) => row.shop_id === 1);
const customer = (name: string) => rows('customers').find((row) => row.fullname === name)!;
const referralOf = (friend: string) => rows('referrals').find((row) => row.referred_id === customer(friend).id)!;
/** Returns the text that the page shows after a label. */
function figure(label: string) {
  // Relies on the order of the texts on the page: the value must be the next text after its label,
  // and the label must match a whole text. If a label occurs twice, the first one counts.
  const texts = screen.getAllByText(/./).map(({ props }) => props.children);
  return texts[texts.indexOf(label) + 1];
}

test('after approving, rejecting and reversing referrals, the queue, its count, the points and the reports agree', async () => {
  // The points are kept as numbers before the first action, to be compared with the stored points
  // after all three.
  const [andi, maya] = ['Andi Pratama', 'Maya Sari'].map((name) => customer(name).points);
  await open();
  await screen.findByText('Antrean (3)');
  await press('Setujui: Ratna Dewi');
  // The spaces around the note are deliberate: the stored note must be without them.
  await type('Catatan (opsional)', ' Kakak beradik ');
  await press('Setujui');
  await screen.findByText('Referral disetujui');
  // The count on the tab must fall from 3 to 2 without the page being opened again.
  await screen.findByText('Tinjau (2)');
  await gone('Setujui: Ratna Dewi');
  expect(referralOf('Ratna Dewi')).toMatchObject({ status: 'REWARDED', note: 'Kakak beradik' });

  await press('Tolak: Agung Setiawan');
  await press('Tolak');
  await screen.findByText('Referral ditolak');
  await screen.findByText('Antrean (1)');

  await press('Semua');
  // Part of a name in small letters must be enough to find the customer. Waiting until Ratna Dewi
  // is gone makes sure that the filtered list has arrived before the next press.
  await type('Cari nama, nomor HP, atau kode', 'lina mar');
  await gone(/Ratna Dewi/);
  await press('Tarik hadiah: Lina Marlina');
  await press('Tarik hadiah');
  await screen.findByText('Hadiah referral ditarik');
  await screen.findByText('Pengajak: 1.000 poin (ditarik) · Teman: kupon (ditarik)');
  // One customer must have exactly 1,000 points more and the other 1,000 fewer, so a reward that
  // is booked twice or not at all fails here.
  expect([customer('Andi Pratama').points, customer('Maya Sari').points]).toEqual([andi + 1000, maya - 1000]);

  await press('Laporan');
  // The report first opens with a limited period, in which the top line counts one invitation.
  // Choosing "Semua" removes the limit, and the line then counts five.
  await screen.findByText(/^1 diajak · 1 memesan · 0 berhadiah/);
  await press('Semua');
  await screen.findByText(/^5 diajak/);
  // The first two labels are two figures for the same queue, and both must show the one referral
  // that is left.
  const counts = { 'Perlu ditinjau': 1, 'Antre ditinjau': 1, 'Diberi hadiah': 6, Ditolak: 2, 'Hadiah ditarik': 2 };
  for (const [label, count] of Object.entries(counts)) expect(figure(label)).toBe(String(count));
  await press('Ekspor CSV');
  // Lets the pending promises of the export finish, because nothing on the screen tells when it is
  // done.
  await act(async () => {});
  // The digits of the referral code are left open, as the test depends on the figures after it.
  expect(exportCsv).toHaveBeenCalledWith(
    'referral-top-referrers-all.csv',
    expect.stringMatching(/\nPutri Lestari,PUTR\d+,5,5,4,/),
  );
});

test('a refusal or a lost response is not shown as a success', async () => {
  await open();
  await press('Tolak: Mega Utami');
  // The refusal comes with HTTP status 200, so the page must look at `status` in the body to
  // notice it.
  const restore = intercept(/reject$/, respondWith(200, { status: false, message: 'Sedang dikunci' }));
  await press('Tolak');
  await screen.findByText('Sedang dikunci');
  restore();

  // The server carries out the rejection, but its answer does not arrive. The page can only say
  // that it may have worked, and must read the list again, which is now empty.
  const restoreConnection = intercept(/reject$/, loseResponse);
  await press('Tolak');
  await screen.findByText(/mungkin/i);
  // The list lies behind the open dialog and counts as hidden, so the search has to include hidden
  // elements.
  await screen.findByText('Tidak ada yang perlu ditinjau', { includeHiddenElements: true });
  restoreConnection();
  // A second try meets a referral that is already rejected. The server refuses it, and the message
  // names the current status.
  await press('Tolak');
  await screen.findByText(/Statusnya sekarang: Ditolak/);
  expect(screen.queryByText('Referral ditolak')).not.toBeOnTheScreen();
});

test('referrals that a limit holds back can be reached even if the first page shows none', async () => {
  // The id is left out so that the 15 copies get their own. Together with the original, they push
  // the referral that is on hold off the first page.
  const { id, ...onHold } = referralOf('Ilham Maulana');
  for (let i = 0; i < 15; i++) testShop().store.add('referrals', onHold);
  await open();
  await press('Semua');
  await screen.findAllByText(/Ilham Maulana/);
  // Holding the response back keeps the page in its loading state, in which it must not claim yet
  // that there are no referrals.
  const respond = holdResponses(/QUALIFIED/);
  await press('Tertahan');
  expect(screen.queryByText('Tidak ada referral di sini')).not.toBeOnTheScreen();
  respond();
  // The first page has nothing to show after filtering, but the pager must stay, since the
  // referral on hold is on page 2.
  await screen.findByText('Halaman 1 dari 2');
  screen.getByText('Tidak ada referral di sini');
  await press('Berikutnya');
  await screen.findByText('Tertahan: batas bulanan pengajak tercapai');
  expect(screen.queryByText(/Ilham Maulana/)).not.toBeOnTheScreen();
});

test('settings are validated, a refusal is shown, and the corrected settings are saved', async () => {
  await open();
  await press('Pengaturan');
  // One day above the highest allowed hold, so the form must stop it with its own message.
  await type('Masa tahan', '61');
  await press('Simpan');
  await screen.findByText('Masa tahan harus 0 sampai 60 hari.');

  // The field drops the minus sign, so "-20" becomes 20. In the next field, the dot in "1.500"
  // separates thousands. The offer sentence shows both results before anything is saved.
  await type('Masa tahan', '-20');
  await type('Jumlah poin', '1.500');
  await press('Aktifkan program referral');
  screen.getByText(/1\.500 poin.*setelah 20 hari/);
  let requests = 0;
  const restore = intercept(/referral-settings$/, async (send) => {
    // Let the first request pass, because this request is the re-read before the save.
    if (++requests === 1) return send();
    // Ends the interception from inside, so exactly one save is refused and the next one reaches
    // the server.
    restore();
    return new Response(JSON.stringify({ status: false, code: 'COUPON_INVALID' }));
  });
  await press('Simpan');
  await screen.findByText(/^Kupon hadiah tidak bisa dipakai/);

  // Nothing is typed again before this second save, so it also proves that the refusal left the
  // edited values in the form.
  await press('Simpan');
  await screen.findByText('Pengaturan referral tersimpan');
  await screen.findByText(/sedang nonaktif/);
  expect(rows('referral-settings')).toMatchObject([{ enabled: 0, referrer_points: 1500, hold_days: 20, budget_amount: null }]);
});

test('if the user leaves the page during a save and comes back, the form shows the saved settings', async () => {
  await open();
  await press('Pengaturan');
  await type('Masa tahan', '33');
  // Holds back just the answer to the `PUT`. The wait for the stored 33 below confirms that the
  // server has already saved when the user leaves.
  const finishSave = holdResponses(/^PUT .*referral-settings/);
  await press('Simpan');
  await waitFor(() => expect(rows('referral-settings')).toMatchObject([{ hold_days: 33 }]));
  act(() => router.replace('/'));
  // Coming back mounts a new form, which may start from settings cached before the save. The held
  // answer arrives only after that, and the form must then change to 33.
  act(() => router.replace('/referral'));
  await press('Pengaturan');
  finishSave();
  await screen.findByDisplayValue('33');

  await type('Jumlah poin', '1.500');
  // The first button belongs to the card of the referrer, which comes before the card of the
  // friend.
  fireEvent.press(screen.getAllByRole('button', { name: 'Tidak ada' })[0]);
  await press('Aktifkan program referral');
  await press('Simpan');
  await screen.findByText(/sedang nonaktif/);
  // Saving without a reward sends 0 points, but the form must not take over that 0. Choosing
  // points again has to bring back the 1,500 that was typed.
  fireEvent.press(screen.getAllByRole('button', { name: 'Poin' })[0]);
  await screen.findByDisplayValue(/^1\.?500$/);
});

test('a cashier cannot open the referral page, but can see the referrals of a customer', async () => {
  const page = await open('kasir@melati.test');
  await screen.findByText('Khusus pemilik dan admin');
  // Removes the first page, so that its texts cannot be found in the next part.
  page.unmount();

  // Another customer with a similar name also has a referral, which comes first in the search.
  testShop().store.change(customer('Sri Wahyuni'), { fullname: 'Joko Susilo Jr' });
  await renderScreen(<CustomersScreen />, { path: '/customers', as: 'kasir@melati.test' });
  // The pattern is anchored at both ends, because "Joko Susilo Jr" would match a looser one.
  await press(/^Aksi lainnya: Joko Susilo$/);
  // Fails only the list requests with a search text, which the panel needs to find who invited the
  // customer. The retry after `restore` must then find Maya Sari, and not the referral of the
  // customer with the similar name.
  const restore = intercept(/referrals\?.*q=/, noConnection);
  await press('Referral');
  await screen.findByText('Gagal memuat siapa yang mengajaknya.');
  restore();
  await press('Coba lagi');
  await screen.findByText('Diajak oleh Maya Sari');
  await screen.findByText('Teman yang diajak (1)');
  screen.getByText(customer('Joko Susilo').referral_code);
  screen.getByText('Belum pesan');
});
