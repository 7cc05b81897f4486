/*
 * Runs both withdrawal screens against a sample shop and checks what a person sees as well as what
 * the store holds afterwards. The tests read expected amounts from the store before they act,
 * since approvals and payments change them. Rows taken from the store are live objects, so a later
 * assertion on them sees the new status. Network faults are switched on by `intercept` and last
 * until `restore` is called, which lets one test go through a failure and then a success.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ConnectionError } from '@/core/api/send';
import { t } from '@/core/i18n/translate';
import { formatIdr, formatRupiah } from '@/lib/numbers/money';
import { intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { balanceOf, ledgerOf } from '../../../../sample-shop/domains/marketplace/sellerBook';
import { askPayout, shopBalance } from '../../../../sample-shop/domains/marketplace/withdrawals';
import { fetchWithdrawals } from './api';
import { SellerWithdrawalsScreen } from './SellerWithdrawalsScreen';
import { WithdrawalsScreen } from './WithdrawalsScreen';

const see = (text: string | RegExp) => screen.findAllByText(text);
const sellerNamed = (name: string) => testShop().store.where('sellers', 'display_name', name)[0];
/**
 * Finds the first open request of a shop. The `!` relies on the sample data holding one for each
 * shop id used here.
 */
const ownRequest = (shopId: number) =>
  testShop()
    .store.where('withdrawals', 'shop_id', shopId)
    .find(({ status }) => status === 'REQUESTED')!;

// A balance of 0 must win over the fallback of 900, while null gives way to it. A response without
// any balance counts as 0.
test.each([
  [{ owner_available: 0, current_balance: 900 }, 0],
  [{ owner_available: null, current_balance: '750.00' }, 750],
  [null, 0],
])('the balance of %j is %d', async (data, balance) => {
  await signIn('owner@melati.test');
  const restore = intercept(/current-balance/, respondWith(200, { status: true, data }));
  expect(await fetchWithdrawals()).toMatchObject({ currentBalance: balance, ownerAvailable: balance });
  restore();
});

test('a shop approves and pays its own withdrawal, and a refusal shows an error', async () => {
  const { store } = testShop();
  const request = ownRequest(2);
  // Must be read before the approval, because the approved amount is deducted from this balance.
  const before = shopBalance(store, store.find('shops', 2)!);
  await renderScreen(<WithdrawalsScreen />, { as: 'owner@kenanga.test' });
  await see(formatRupiah(before));

  // The refusal arrives with HTTP code 200, so it is `status: false` that has to raise the error.
  const restore = intercept(/approve/, respondWith(200, { status: false, message: 'Bank sedang gangguan' }));
  await press(formatRupiah(request.amount));
  await press('Setujui');
  await see('Bank sedang gangguan');
  restore();

  // The intercepted request did not reach the sample shop, so the withdrawal is still open and can
  // be approved again.
  await press(formatRupiah(request.amount));
  await press('Setujui');
  await see('Penarikan disetujui');
  await see(formatRupiah(before - request.amount));
  await see('0 menunggu Anda');
  // An approved request leaves the first tab, so the test has to follow it. The pattern matches
  // the start of the label, as the tab also carries a count.
  await press(/^Disetujui/);
  await press(formatRupiah(request.amount));
  await press('Tandai sudah dibayar');
  await see('Penarikan ditandai sudah dibayar');
  expect(request.status).toBe('PAID');
});

test('a rejected withdrawal needs a reason', async () => {
  const request = ownRequest(1);
  await renderScreen(<WithdrawalsScreen />);
  await press(formatRupiah(request.amount));
  await press('Tolak');
  await screen.findByDisplayValue(t('id', 'withdrawals.defaultRejectReason'));
  // Two spaces replace the default reason and must be treated as a missing one.
  await type('Alasan penolakan', '  ');
  await press('Tolak penarikan');
  await see(/wajib diisi/i);
  // The surrounding spaces check the trimming: the store must hold the text without them.
  await type('Alasan penolakan', ' Salah rekening ');
  await press('Tolak penarikan');
  await see('Penarikan ditolak');
  expect(request).toMatchObject({ status: 'REJECTED', rejected_reason: 'Salah rekening' });
});

// Covers the case where the server carries out a payment but the app does not learn of it. A
// second attempt must then stop at the changed status instead of paying again.
test('a payout whose response is lost is paid once, and balance and ledger agree', async () => {
  const { store } = testShop();
  const seller = sellerNamed('Camilan Mang Ujang');
  const payout = askPayout(store, seller, 123_000);
  const before = balanceOf(store, seller.id);
  const row = `Camilan Mang Ujang ${formatIdr(123_000)}`;
  await renderScreen(<SellerWithdrawalsScreen />);
  await screen.findAllByText(/^Tersedia Rp/);
  await press(row);
  await press('Setujui');
  await see('Pencairan disetujui');
  await see(formatIdr(shopBalance(store, store.find('shops', 1)!)));
  // Approval alone leaves the seller's balance as it was. The deduction follows with the payment.
  expect(balanceOf(store, seller.id)).toEqual(before);

  await press(row);
  await type('Referensi transfer', ' TRF-1 ');
  // The pattern ends at `/pay`, so the list can still be loaded while the response of the payment
  // is lost.
  const restore = intercept(/\/pay$/, loseResponse);
  await press('Sudah dibayar');
  await see(t('id', 'connection.maybeSaved'));
  restore();
  // Waits until the reduced balance has been loaded, which shows that the payment took effect. The
  // dialog is still open, so hidden elements have to be included.
  await screen.findAllByText(new RegExp(`^Tersedia ${formatIdr(before.available - 123_000).replace(/\s/, ' ')}`), {
    includeHiddenElements: true,
  });
  await press('Sudah dibayar');
  await see('Status permintaan ini sudah berubah');

  expect(payout).toMatchObject({ status: 'PAID', payout_ref: 'TRF-1' });
  // The payout is a negative entry at the end of the ledger, and the balance after it is lower by
  // the same 123,000.
  expect(ledgerOf(store, seller.id).at(-1)).toMatchObject({ amount: -123_000, balance_after: before.total - 123_000 });
  // The amount moves from pending to withdrawn, and the available balance drops by it once.
  expect(balanceOf(store, seller.id)).toMatchObject({
    available: before.available - 123_000,
    withdrawn: before.withdrawn + 123_000,
    pending_withdrawals: before.pending_withdrawals - 123_000,
  });
});

test('a request over the balance can only be rejected', async () => {
  const payout = askPayout(testShop().store, sellerNamed('Sambal Mbak Yanti'), 90_000);
  await renderScreen(<SellerWithdrawalsScreen />);
  await see(t('id', 'sellerWithdrawals.exceedsBalance'));
  await press(`Sambal Mbak Yanti ${formatIdr(90_000)}`);
  await press('Setujui');
  // Pressing approve must not even open the confirmation, because the amount exceeds the balance.
  expect(screen.queryAllByText('Setujui pencairan ini?')).toHaveLength(0);
  await press('Tolak');
  await press('Tolak pencairan');
  await see(/wajib diisi/i);
  await type('Alasan penolakan', 'Belum ada penjualan');
  await press('Tolak pencairan');
  // The write finishes after the press returns, so the status has to be awaited.
  await waitFor(() => expect(payout.status).toBe('REJECTED'));
  // The warning concerns pending requests, so it has to vanish once this one is rejected.
  await gone(t('id', 'sellerWithdrawals.exceedsBalance'));
});

// Both screens must show the load error and no amount or count of 0, which could be mistaken for a
// real figure.
test.each([
  ['withdrawals.loadFailed', WithdrawalsScreen],
  ['sellerWithdrawals.loadFailed', SellerWithdrawalsScreen],
])('%s: a failed list does not show a total of 0', async (failure, Screen) => {
  const restore = intercept(/withdrawals/, noConnection);
  await renderScreen(<Screen />);
  await see(t('id', failure));
  // Matches texts that begin with "0" or "Rp 0", including a caption such as "0 menunggu". An
  // amount like "Rp 10" does not match.
  expect(screen.queryAllByText(/^(Rp\s?)?0\b/)).toHaveLength(0);
  restore();
});

test('a payout that another device has approved is not rejected, and a failed check shows only the connection error', async () => {
  const { store } = testShop();
  const payout = askPayout(store, sellerNamed('Dapur Bu Sari'), 11_000);
  await renderScreen(<SellerWithdrawalsScreen />);
  // A long press opens the menu. A plain tap on an open request without an obstacle would start
  // the approval instead.
  fireEvent(await screen.findByLabelText(`Dapur Bu Sari ${formatIdr(11_000)}`), 'longPress');
  await press('Tolak');
  await type('Alasan penolakan', 'Terlalu kecil');
  // The fault also hits the list, which the check reads before the rejection is sent. The
  // connection error therefore appears at this stage.
  const restore = intercept(/seller-withdrawals/, noConnection);
  await press('Tolak pencairan');
  await see(new ConnectionError().message);
  restore();
  // Changes the store directly, so the open dialog still shows the old status, as it would after a
  // change on another device.
  store.change(payout, { status: 'APPROVED' });
  await press('Tolak pencairan');
  await see(t('id', 'common.statusChanged'));
  expect(payout.status).toBe('APPROVED');
});

// The refusal concerns the role of the user, so the screen names who has access.
test('a cashier sees that only owners and admins have access, without a retry button', async () => {
  await renderScreen(<WithdrawalsScreen />, { path: '/withdrawals', as: 'kasir@melati.test' });
  await screen.findByText('Tidak ada akses', {}, { timeout: 10_000 });
  expect(screen.getByText('Hanya pemilik atau admin')).toBeOnTheScreen();
  expect(screen.queryByText('Coba lagi')).not.toBeOnTheScreen();
});
