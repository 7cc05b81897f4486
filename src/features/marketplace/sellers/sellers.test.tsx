/*
 * Drives the seller list and the seller page as a user would, through their Indonesian labels,
 * against a sample shop that answers the requests. Each step waits for a text before the next one,
 * because the screens load and save asynchronously. Tests write to `store` directly to play a
 * colleague or another device, and use `intercept` to place such a change between two requests or
 * to make a request fail. Results are checked on the screen and, where data must survive, in the
 * store rows.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { t } from '@/core/i18n/translate';
import { openInAppBrowser } from '@/platform/apps/inAppBrowser';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { offerProduct } from '../../../../sample-shop/domains/marketplace/moderation';
import { addSeller } from '../../../../sample-shop/domains/marketplace/sellerBook';
import { uploadDocument } from '../../../../sample-shop/domains/marketplace/verification';
import { visit } from '../../../../sample-shop/visit';
import { SellerDetailScreen } from './detail/SellerDetailScreen';
import { SellersScreen } from './SellersScreen';

// Jest hoists this call above the imports, so the screens get the mock too. It resolves to true,
// which reports a successful opening, and it records the addresses.
jest.mock('@/platform/apps/inAppBrowser', () => ({ openInAppBrowser: jest.fn(async () => true) }));

const { store } = testShop();
/**
 * Returns the row itself, not a snapshot: later tests read the same object again after a save to
 * see what was written.
 */
const sellerNamed = (name: string) => store.where('sellers', 'display_name', name)[0];
const openList = (as?: string) => renderScreen(<SellersScreen />, { as, path: '/sellers' });
const openSeller = (id: number, as?: string) => renderScreen(<SellerDetailScreen />, { as, path: `/seller-detail?id=${id}` });

test('a seller can be approved and verified, offer a product that the till sells, and earn its price', async () => {
  const { id } = sellerNamed('Sambal Mbak Yanti');
  let page = await openSeller(id);
  await screen.findByText('Penjual ini menunggu persetujuan Anda.');
  // The button on the page and the confirmation in the dialog have the same label. The wait for
  // the reason field between the two presses makes sure that the second one hits the dialog.
  await press('Setujui penjual');
  await screen.findByText('Alasan (opsional)');
  await press('Setujui penjual');
  await screen.findByText('Status penjual diperbarui');
  await screen.findByText('Masih kurang: KTP pemilik, Izin PIRT');
  // Verification stays disabled while a required document lacks approval. Approving both documents
  // below removes the missing line and enables it.
  expect(screen.getByRole('button', { name: 'Verifikasi penjual' })).toBeDisabled();
  await press('Setujui: KTP pemilik');
  await screen.findByText('Dokumen disetujui');
  await press('Setujui: Izin PIRT');
  await gone(/^Masih kurang/);
  await press('Verifikasi penjual');
  await screen.findByText('Penjual sudah diverifikasi');

  await press('Ubah komisi');
  await press('Persen');
  // A percentage over 100 is refused, and the dialog stays open for the correction.
  await type('Komisi (%)', '125');
  await press('Simpan');
  await screen.findByText(/^Isi persen dari 0/);
  await type('Komisi (%)', '12,5');
  // Switching the type back and forth must not alter the typed text. Saved as a fixed amount, 12,5
  // is then rounded to Rp 13.
  await press('Nominal tetap');
  await press('Persen');
  expect(screen.getByLabelText('Komisi (%)')).toHaveProp('value', '12,5');
  await press('Nominal tetap');
  await press('Simpan');
  await screen.findByText('Rp 13 / unit');
  await press('Ubah komisi');
  // The dot groups thousands here, so this means 2500 and not 2.5.
  await type('Komisi per unit (Rp)', '2.500');
  await press('Simpan');
  await screen.findByText('Rp 2.500 / unit');
  page.unmount();

  page = await openList();
  await press(/^Moderasi/);
  await press('Sambal Cumi Asin 150 g');
  await screen.findByText('Setujui produk: Sambal Cumi Asin 150 g');
  await press('Setujui');
  await screen.findByText('Produk disetujui');
  await gone('Sambal Cumi Asin 150 g');
  page.unmount();

  // The sale goes through the back end as a cashier, without a screen. It is set to PAID so that
  // the seller's ledger gets its entries.
  const till = await visit(testShop(), 'kasir@melati.test');
  const [product] = (await till(`pos/products?seller_id=${id}`)).data;
  const line = (await till('pos/cart', 'POST', { cart_session: 'a', product_id: product.id, qty: 2 })).data;
  const payment_id = store.where('payments', 'shop_id', 1)[0].id;
  const { sales_id } = (await till('pos/order', 'POST', { carts: [{ id: line.id }], payment_id })).data;
  await till(`sales/${sales_id}`, 'PUT', { status: 'PAID' });

  // Two pieces bring in 64,000. The fixed commission of 2,500 per piece takes 2 × 2,500 = 5,000,
  // which leaves 59,000.
  await openSeller(id);
  await screen.findByText('+Rp 64.000');
  await screen.findByText('-Rp 5.000');
  // The amount is shown four times: at the top, as available, as total, and as the balance after the latest ledger entry.
  await waitFor(() => expect(screen.getAllByText('Rp 59.000')).toHaveLength(4));
});

test('the list shows which sellers are verified, and whose documents need another check', async () => {
  await openList();
  await screen.findAllByText('Terverifikasi');
  await screen.findAllByText('Cek ulang');
});

test("saving a seller from an old list keeps a suspension and a colleague's note, and typed contacts cannot change a link", async () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const ujang = sellerNamed('Camilan Mang Ujang');
  await openList();
  await press('Aksi lainnya: Camilan Mang Ujang');
  await press('Ubah');
  // The form is already open at this point, so its copy of the note is out of date. Saving that
  // copy would erase the colleague's text.
  store.change(ujang, { notes: 'Dari rekan' });
  // A colleague suspends the seller after the re-read and before the write.
  intercept(/^PUT .*sellers\/\d+$/, (send) => {
    // The status changes before the request is passed on, so the write meets a seller that is
    // already suspended.
    store.change(ujang, { status: 'SUSPENDED' });
    return send();
  });
  // An address whose domain has no dot is refused, and nothing is saved yet.
  await type('Email', 'ujang@camilan');
  await press('Simpan');
  await screen.findByText('Masukkan alamat email yang valid.');
  // The question mark and the ampersand could add a body or a copy recipient to a mail link, and
  // the star and hash could form a dialling code. Both contacts are stored as typed, so the links
  // have to deal with them.
  await type('Email', 'u@camilan.test?body=x&cc=y');
  await type('Telepon', '*21*0812#');
  await press('Simpan');
  await screen.findByText('Data penjual tersimpan');
  expect(ujang).toMatchObject({ status: 'SUSPENDED', notes: 'Dari rekan', phone: '*21*0812#' });

  for (const entry of [/^Email u@/, /^Telepon \*21/]) {
    await press('Aksi lainnya: Camilan Mang Ujang');
    await press(entry);
  }
  // In the mail link, `?`, `=` and `&` are percent-encoded and stay part of the address. The phone
  // link keeps just the digits: `*21*0812#` becomes 210812.
  expect(openUrl.mock.calls).toEqual([['mailto:u@camilan.test%3Fbody%3Dx%26cc%3Dy'], ['tel:210812']]);
});

test('only web addresses of documents are opened, and a document that was just replaced is not rejected', async () => {
  const name = 'Camilan Mang Ujang · Sertifikat halal';
  await openList();
  await press(/^Dokumen/);
  // Makes the back end return a phone link as the file's address. The later check expects exactly
  // one browser call, which proves that this first press opened nothing.
  const restore = intercept(/\/file$/, respondWith(200, { data: { url: 'tel:0812' } }));
  await press(name);
  await screen.findByText('Dokumen tidak bisa dibuka.');
  restore();
  await press(name);
  await waitFor(() =>
    expect(jest.mocked(openInAppBrowser).mock.calls).toEqual([[expect.stringMatching(/^http.*document-files/)]]),
  );

  await press(`Aksi lainnya: ${name}`);
  await press('Tolak');
  // A reason made of spaces counts as missing.
  await type('Alasan penolakan', '  ');
  await press('Tolak');
  await screen.findByText('Tulis mengapa dokumen ini ditolak.');
  // The seller uploads a new revision while the dialog still shows the old one. The rejection must
  // stop, because the owner has not seen the new file.
  const document = uploadDocument(store, sellerNamed('Camilan Mang Ujang'), 'halal');
  await type('Alasan penolakan', 'Buram');
  await press('Tolak');
  await screen.findByText(/^Data ini baru saja berubah/);
  await gone('Tolak dokumen');
  await screen.findByText(/Revisi 2$/);
  // The new revision is still pending and has no note, so the rejection did not reach it.
  expect(document).toMatchObject({ status: 'PENDING', review_note: null });
});

test('if the next page of documents fails to load, the rows and the button stay', async () => {
  const data = [{ id: 1, seller_id: 7, doc_key: 'ktp', status: 'PENDING', revision: 1 }];
  // One row of 21 is loaded, so the button offers the other 20.
  intercept(/page=1&per_page=20/, respondWith(200, { data, metadata: { item_total: 21, page_total: 2 } }));
  intercept(/page=2&per_page=20/, respondWith(400, {}));
  // Holds back the failing answer until `respond` is called. Otherwise the disabled state of the
  // button could pass before the test sees it.
  const respond = holdResponses(/page=2&per_page=20/);
  await openList();
  await press(/^Dokumen/);
  await press(/ · 20 /);
  const moreButton = () => screen.getByRole('button', { name: / · 20 / });
  await waitFor(() => expect(moreButton()).toBeDisabled());
  respond();
  await waitFor(() => expect(moreButton()).toBeEnabled());
  // The row has no seller name, so its title falls back to the seller id and the document key.
  expect(screen.getByText('#7 · ktp')).toBeOnTheScreen();
  expect(screen.queryByText(t('id', 'crud.notRefreshed'))).toBeNull();
});

test('waiting products load twenty at a time, and a rejection needs a reason', async () => {
  const sari = sellerNamed('Dapur Bu Sari');
  // Takes the existing offers out of the queue, so that just the 22 new ones are waiting.
  for (const offer of store.rows('offered-products')) store.change(offer, { moderation_status: 'REJECTED' });
  const offers = Array.from({ length: 22 }, (_, i) =>
    offerProduct(store, sari, { product_name: `Kue ${i + 1}`, price: '5000.00' }),
  );
  await openList();
  await press(/^Moderasi/);
  // The first page holds 20 of the 22 products, so the button announces 2 more. Kue 22 can be
  // reached after this press.
  await press(/ · 2 /);
  await press('Aksi lainnya: Kue 22');
  await press('Tolak');
  await screen.findByText('Tolak produk: Kue 22');
  // The first attempt has no note and is refused. The second one is stored without the spaces
  // around it.
  await press('Tolak');
  await screen.findByText('Tulis mengapa produk ini ditolak.');
  await type('Catatan untuk penjual', ' Tanpa foto ');
  await press('Tolak');
  await screen.findByText('Produk ditolak');
  expect(offers[21]).toMatchObject({ moderation_status: 'REJECTED', moderation_note: 'Tanpa foto' });
});

test("if an approval waits for the seller's e-mail confirmation, the page says so", async () => {
  const applicant = addSeller(store, store.find('shops', 1)!, { display_name: 'Tempe Pak Min', status: 'PENDING' });
  await openSeller(applicant.id);
  await press('Setujui penjual');
  await screen.findByText('Alasan (opsional)');
  // Changes the seller while the dialog is open, so the page learns about the unconfirmed address
  // from the approval and not from its first load.
  store.change(applicant, { status_reason: 'EMAIL_UNVERIFIED' });
  await press('Setujui penjual');
  await screen.findByText('Email ini belum diverifikasi.');
  // The search includes hidden elements, because a dialog can hide the page behind it from
  // queries.
  await screen.findByText('Menunggu penjual mengonfirmasi email', { includeHiddenElements: true });
});

test('a seller that another device has rejected is not approved before the owner has seen the new status', async () => {
  const applicant = addSeller(store, store.find('shops', 1)!, { display_name: 'Tahu Bu Min', status: 'PENDING' });
  await openSeller(applicant.id);
  await press('Setujui penjual');
  await screen.findByText('Alasan (opsional)');
  // The dialog was opened for a pending seller. A rejected seller may also be approved, so the
  // status alone would not block the write; it has to be compared with the one the owner saw.
  store.change(applicant, { status: 'REJECTED' });
  await press('Setujui penjual');
  await screen.findByText(/^Statusnya sudah berubah/);
  expect(applicant.status).toBe('REJECTED');
});

test('a shop commission that fails to load is not shown as 0%, and after a lost response, a message says that the seller may be saved', async () => {
  // The first interception fails the shop profile, which holds the default commission. The second
  // lets a new seller be created but loses the answer.
  const stops = [intercept(/users\/\d+\?/, noConnection), intercept(/sellers$/, loseResponse)];
  await openList();
  // The dash comes from the unknown commission; a plain fallback would read 0%. The wait is longer
  // than the library's default of one second.
  await screen.findAllByText(/^Komisi – \(/, {}, { timeout: 5000 });
  await press('Tambah penjual');
  await type(t('id', 'sellers.displayName'), 'Abon Pak Ali');
  await press(/^(Buat|Tambah)$/);
  await screen.findByText(t('id', 'connection.maybeSaved'));
  // The seller appears in the list although its answer was lost, so the message must not claim
  // that saving failed.
  await screen.findByText('Abon Pak Ali', { includeHiddenElements: true });
  for (const stop of stops) stop();
});

test('while the customers load, the form of a seller does not say that there are none', async () => {
  // Keeps the customers loading until `respond` is called. During that time the picker offers the
  // choice of no customer but must not claim that the list is empty.
  const respond = holdResponses(/customers\?/);
  await openList();
  await press('Tambah penjual');
  await press(t('id', 'sellers.form.customer'));
  await screen.findByText(t('id', 'common.none'));
  expect(screen.queryByText(t('id', 'common.selectEmpty'))).toBeNull();
  respond();
  await screen.findByText(/^Andi Pratama \(#/);
});

test('staff see a seller without the balance, documents and actions, and the page does not request them', async () => {
  // Serves as both the failing answer and the counter: a single call would show that the page
  // asked for data that staff may not see.
  const request = jest.fn(noConnection);
  const restore = intercept(/balance|ledger|verification/, request);
  await openSeller(sellerNamed('Dapur Bu Sari').id, 'kasir@melati.test');
  await screen.findByText('Komisi · Khusus penjual ini');
  for (const word of ['Saldo', 'Verifikasi', 'Ubah komisi']) expect(screen.queryByText(word)).not.toBeOnTheScreen();
  expect(request).not.toHaveBeenCalled();
  restore();
});

// Each row names a shop, the table whose rows are given to the seller, and the texts expected on
// the page. The shops differ in type, so each case covers another section.
test.each([
  ['teratai', 'products', /^Tarif \//, / x\d+$/],
  ['anggrek', 'booking-calendars', 'Kalender booking', 'Rekam jejak penyedia'],
  ['kenanga', 'kitchen-stations', 'Stasiun dapur', /tiket terbuka$/],
  ['dahlia', 'products', 'Total kode', 'Dicabut'],
])('in the shop %s, the page of a seller shows its %s', async (username, table, ...words) => {
  const [shop] = store.where('shops', 'shop_username', username);
  const { id } = addSeller(store, shop, { display_name: 'Mitra' });
  for (const row of store.where(table, 'shop_id', shop.id)) store.change(row, { seller_id: id });
  for (const user of store.where('users', 'shop_id', shop.id)) store.change(user, { totp_secret: null });
  await openSeller(id, `owner@${username}.test`);
  for (const word of words) await screen.findAllByText(word);
  // The expected texts could appear while another section fails, so the error text must be absent
  // as well.
  await gone('Data ini gagal dimuat');
});
