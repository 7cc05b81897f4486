/*
 * Drives the money screens the way a person does, with Indonesian labels, against a sample shop
 * that answers their requests. After the presses, the tests read the shop's data through its own
 * requests or its store, so they compare what the screen claims with what is stored. Interceptors
 * hold, lose or refuse chosen responses to create the moments in which screen and store could
 * disagree. An interceptor has to be set before the press that sends the request, and stopped
 * before the retry that should succeed.
 */
import { screen } from '@testing-library/react-native';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { visit } from '../../../sample-shop/visit';
import { BankAccountsScreen } from './bankAccounts/BankAccountsScreen';
import { ExpensesScreen } from './expenses/ExpensesScreen';
import { InventoryScreen } from './fixedAssets/InventoryScreen';
import { PaymentMethodsScreen } from './paymentMethods/PaymentMethodsScreen';

/**
 * Reads as the owner and goes around the rendered screen, so an assertion sees the shop's answer
 * and not a value that the screen still holds.
 */
const requestData = async (path: string) => (await (await visit(testShop(), 'owner@melati.test'))(path)).data;
/**
 * Gives undefined if the till does not offer the method, which is how the tests recognise a method
 * that is switched off.
 */
const methodAtTill = async (code: string) =>
  (await requestData('pos/payments')).find((row: { code: string }) => row.code === code);
const openMethods = () => renderScreen(<PaymentMethodsScreen />, { path: '/payment-methods' });

test('the till stops offering a payment method that is switched off, and a second tap does not switch it on', async () => {
  // The comma in 2,5 is refused with a message in the form. The same form then accepts 2.500,
  // which reaches the till as 2500.
  await openMethods();
  await press('Transfer Bank');
  await type('Biaya tambahan', '2,5');
  await press('Simpan');
  await screen.findByText('Hanya angka');
  await type('Biaya tambahan', '2.500');
  await press('Simpan');
  await screen.findByText('Pengaturan Transfer Bank tersimpan');
  expect(await methodAtTill('manual_transfer')).toMatchObject({ fee: 2500, payment_account: { account_no: '8830012345' } });

  // Holding the response keeps the first tap unfinished while the second one is made through the
  // menu. If both taps were carried out as toggles, the method would end up switched on again.
  const releaseResponses = holdResponses(/toggle-activate/);
  await press('Nonaktifkan Transfer Bank');
  await press('Aksi lainnya: Transfer Bank');
  await press('Nonaktifkan');
  releaseResponses();
  await screen.findByLabelText('Aktifkan Transfer Bank');
  expect(await methodAtTill('manual_transfer')).toBeUndefined();
  // The pattern leaves out the first letters, so it matches both Aktifkan and Nonaktifkan. This
  // method must have no switch in either state.
  expect(screen.queryByLabelText(/ktifkan Paket Member/)).not.toBeOnTheScreen();
});

test('an empty key field keeps the stored key, typed keys are hidden and not returned, a refusal is not a success', async () => {
  const storedAccount = () => testShop().store.find('midtrans-shop-accounts', 1);
  // The keys are taken out before the form saves, so the later comparison is with the old texts
  // even if the stored row itself is changed.
  const { server_key, client_key } = storedAccount()!;
  await openMethods();
  await screen.findByText('Terhubung · Sandbox');
  await press('Midtrans');
  await press('Uji kunci');
  await screen.findByText('Isi client key untuk mengujinya.');
  // The hint depends on the current text of the field: it goes away with the first typed character
  // and is back once the field is empty.
  await type('Client key', ' x');
  await gone('Isi client key untuk mengujinya.');
  await type('Client key', '');
  await type('Nama akun', 'Utama');
  screen.getByText('Isi client key untuk mengujinya.');
  // The refusal arrives with HTTP status 200 and is visible only in the body. The form must stay
  // open with its entries, because the next press on Simpan sends them again.
  const stop = intercept(/midtrans-shop-accounts\/1/, respondWith(200, { status: false }));
  await press('Simpan');
  await screen.findByText('Unable to save Midtrans account');
  stop();
  await press('Simpan');
  await gone('Akun Midtrans');
  expect(storedAccount()).toMatchObject({ account_label: 'Utama', server_key, client_key });

  await press('Stripe');
  await type('Publishable key', 'pk_test_open');
  expect(screen.queryByText('Isi client key untuk mengujinya.')).not.toBeOnTheScreen();
  await press('Simpan');
  await screen.findByText('Wajib diisi');
  await type('Secret key', 'sk_test_unseen_1234');
  expect(screen.getByLabelText('Secret key').props.secureTextEntry).toBe(true);
  // With the response lost, the form cannot know whether the account exists, so it says that it
  // may have been saved. Saving again must end with one account, not two.
  const restore = intercept(/stripe-shop-accounts$/, loseResponse);
  await press('Simpan');
  await screen.findByText(/mungkin sudah tersimpan/);
  restore();
  await press('Simpan');
  await screen.findByText('Akun Stripe tersimpan');
  expect(await requestData('stripe-shop-accounts')).toHaveLength(1);
  // The key could be returned by the account list or by the audit log, so both are searched. The
  // word "unseen" is from the middle of the typed key, and the mask leaves just the last four
  // characters, 1234.
  const storedText = JSON.stringify([await requestData('stripe-shop-accounts'), await requestData('audit-logs')]);
  expect(storedText).toContain('••••1234');
  expect(storedText).not.toContain('unseen');
});

test('a typed key is not combined with the merchant and mode that another device has just saved', async () => {
  const account = testShop().store.find('midtrans-shop-accounts', 1)!;
  const { client_key } = account;
  await openMethods();
  await screen.findAllByText(/^Terhubung/);
  await press('Midtrans');
  // The stored row is changed directly and only after the form has opened, so the form still holds
  // the old merchant and mode. Changed earlier, the new values would simply be loaded and there
  // would be no conflict.
  Object.assign(account, { merchant_id: 'G999', is_sandbox: false });
  await type('Client key', 'SB-Mid-client-new');
  await press('Simpan');
  await screen.findByText(/Simpan lagi untuk memakai isian Anda/);
  // One notice belongs to the merchant and one to the mode. The first press on Simpan only reports
  // them: the stored client_key is still the old one below.
  expect(screen.getAllByText('Baru diubah di perangkat lain.')).toHaveLength(2);
  screen.getByText('Kini di perangkat lain: G999');
  expect(account).toMatchObject({ client_key, merchant_id: 'G999', is_sandbox: false });
});

test('"switch off" does not switch on a method that another device has already switched off', async () => {
  await openMethods();
  // The screen has to show the method as switched on before the store changes, or the press would
  // not be based on an outdated state.
  await screen.findByLabelText('Nonaktifkan Tunai');
  const { id } = (await requestData('mst-payments')).find((row: { code: string }) => row.code === 'cash');
  // Sets the status in the store without a request from this screen, as a change on another device
  // would.
  for (const row of testShop().store.where('payments', 'mst_payment_id', id)) row.status = 0;
  await press('Nonaktifkan Tunai');
  await screen.findByLabelText('Aktifkan Tunai');
  expect(await methodAtTill('cash')).toBeUndefined();
});

test('gateways that fail to load are not shown as "not connected"', async () => {
  const stop = intercept(/midtrans-shop-accounts/, respondWith(200, { status: false }));
  await openMethods();
  await screen.findByText('Unable to load Midtrans accounts');
  // The absence means something only after the error text has appeared, since before that the
  // gateways may still be loading.
  expect(screen.queryByText('Belum terhubung')).not.toBeOnTheScreen();
  stop();
});

test('an expense counts in profit and loss until it is deleted, even if the response to its creation is lost', async () => {
  const totalExpenses = async () => (await requestData('reports/profit-loss')).total_expenses;
  // The sample shop may have expenses of its own, so the test compares with this starting total
  // and not with a fixed number.
  const before = await totalExpenses();
  await renderScreen(<ExpensesScreen />, { path: '/expenses' });
  await screen.findByText(/catatan · Catatan dimuat 20$/);
  await press('Tambah biaya');
  await type('Nama biaya', 'Cat tembok');
  await type('Jumlah', '1.500');
  // The pattern ends at /expense, so it applies to the request that creates the expense and not to
  // longer addresses. The total then grows by 1500 although the form was closed with Batal.
  const stop = intercept(/\/expense$/, loseResponse);
  await press('Buat');
  await screen.findByText(/mungkin/i);
  stop();
  await press('Batal');
  expect(await totalExpenses()).toBe(before + 1500);

  await type('Cari biaya atau catatan', ' tembok ');
  await screen.findByText('1 catatan');
  await press('Aksi lainnya: Cat tembok');
  // The first press on Hapus only opens a question that names the expense. The second one confirms
  // it.
  await press('Hapus');
  await screen.findByText(/“Cat tembok” akan dihapus/);
  await press('Hapus');
  await screen.findByText('Biaya dihapus');
  expect(await totalExpenses()).toBe(before);
});

test('the total of the month is re-read together with the list', async () => {
  // The pattern covers both the list and the total, so the total is a dash instead of a misleading
  // 0. A single press on Coba lagi must load both again.
  const restore = intercept(/\/expense/, noConnection);
  await renderScreen(<ExpensesScreen />, { path: '/expenses' });
  await screen.findByText('Biaya gagal dimuat');
  screen.getByText('–');
  restore();
  await press('Coba lagi');
  await screen.findByText(/Catatan dimuat 20$/);
  await gone('–');
});

test('an asset can be added and taken out of use', async () => {
  await renderScreen(<InventoryScreen />, { path: '/inventory' });
  await press('Tambah aset');
  await type('Nama aset', 'Oven');
  // The date may be typed as digits alone. 20250231 has the right length but names 31 February, so
  // it is refused, while 20250131 becomes 31 January.
  await type('Tanggal beli', '20250231');
  await type('Harga beli', '12.500.000');
  await press('Buat');
  await screen.findByText(/^Pakai format YYYY/);
  await type('Tanggal beli', '20250131');
  await press('Buat');
  await press('Oven');
  await press('Masih dipakai');
  await press('Simpan');
  // The date is joined by non-breaking spaces, so ordinary spaces would not match. The price of
  // 12.500.000 is shortened to 12,5 jt.
  await screen.findByText('Harga beli Rp 12,5 jt · 31\u00a0Jan\u00a02025 · Nonaktif');
});

test('a cashier who saves a bank account sees the refusal in the form', async () => {
  // Opens the screen as a cashier, who can fill in the form but may not save it.
  await renderScreen(<BankAccountsScreen />, { path: '/bank-accounts', as: 'kasir@melati.test' });
  await press('Bank Central Asia');
  await type('Nomor rekening', '999999');
  await press('Simpan');
  await screen.findByText('Hanya pemilik atau admin');
});

test('the number of a new bank account is masked in the dashboard and complete at the till', async () => {
  // The list of banks fails while the form is open. Retrying inside the form must load the choices
  // without starting over.
  const stop = intercept(/mst-banks/, noConnection);
  await renderScreen(<BankAccountsScreen />, { path: '/bank-accounts' });
  await press('Tambah rekening');
  await screen.findByText('Pilihannya gagal dimuat.');
  stop();
  await press('Coba lagi');
  await press('Buat');
  // The three messages belong to the bank, the number and the holder, which the next steps fill
  // in.
  expect(await screen.findAllByText('Wajib diisi')).toHaveLength(3);
  await press('Bank');
  await press('Bank Mandiri (mandiri)');
  // The outer spaces are removed on saving and the inner ones are kept, so the till gets 1370 0099
  // 4321 while the dashboard shows only 4321.
  await type('Nomor rekening', ' 1370 0099 4321 ');
  await type('Nama pemilik', 'Sari');
  await press('Buat');
  await screen.findByText('•••• 4321 · mandiri');
  expect((await requestData('pos/bank-accounts')).at(-1)).toMatchObject({
    account_no: '1370 0099 4321',
    banks: { code: 'mandiri' },
  });
});
