/*
 * Runs the report screen against a sample shop and checks what a user sees as well as what is
 * stored. Many tests change a stored record directly while the screen still shows the old one,
 * which imitates a colleague working at the same time. Others hold back or replace a response to
 * fix the order of events. The expected texts are Indonesian, written out or looked up by key.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { t } from '@/core/i18n/translate';
import { holdResponses, intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { addReport } from '../../../../sample-shop/domains/marketplace/shopReports';
import { ShopReportsScreen } from './ShopReportsScreen';

/**
 * Waits for the text and fails if it does not appear, so a bare call is already an assertion.
 */
const see = (text: string | RegExp) => screen.findByText(text);
const NOTE = 'Catatan penanganan';

/**
 * The given fields come last and override the defaults. The returned record is the stored one, so
 * a test can change it or check it after an action.
 */
function newReport(fields: object = {}) {
  const { store } = testShop();
  const [seller] = store.where('sellers', 'display_name', 'Dapur Bu Sari');
  return addReport(store, { seller }, { category: 'OTHER', message: 'Kuenya remuk.', ...fields });
}

/**
 * The id in the path opens the detail sheet straight away, without a press on a row.
 */
const open = (id: number, as?: string) => renderScreen(<ShopReportsScreen />, { path: `/shop-reports?id=${id}`, as });

test('the list starts with the open reports, and can be filtered and extended', async () => {
  // The category and status differ from the defaults, so these reports show up only after both
  // filters are set.
  for (let i = 0; i < 21; i++) newReport({ status: 'DISMISSED', category: 'CONDUCT', message: `Keluhan ${i}` });
  await renderScreen(<ShopReportsScreen />);
  await see('Keselamatan · Dapur Bu Sari');
  await press('Semua kategori');
  await press('Perilaku');
  await gone('Keselamatan · Dapur Bu Sari');
  await press('Diabaikan');
  await press(/· 1 /);
  await see('Keluhan 0');
});

test('a cashier cannot open the reports', async () => {
  await renderScreen(<ShopReportsScreen />, { as: 'kasir@melati.test' });
  await see(t('id', 'r18.err.ROLE_FORBIDDEN'));
});

test('if reports are switched off, existing ones are still listed', async () => {
  const salon = testShop().store.find('shops', 3)!;
  salon.reports_enabled = 0;
  await renderScreen(<ShopReportsScreen />, { as: 'owner@anggrek.test' });
  await see(t('id', 'r19.rep.disabledNote'));
  await see('Tidak datang · Maya Pijat Sehat');
  // The seller filter belongs to multivendor shops and must not appear in this one.
  expect(screen.queryAllByText('Semua penjual')).toHaveLength(0);
  salon.reports_enabled = 1;
});

test("a colleague's note stays if this user edits nothing, is replaced by an edited note, and is deleted by an empty note", async () => {
  const report = newReport({ resolution_note: 'Lama' });
  await open(report.id);
  await screen.findByDisplayValue('Lama');
  // The screen does not know about this change yet. Its button still starts a review of an open
  // report, so the move is refused and the refreshed report brings the colleague's note.
  Object.assign(report, { status: 'REVIEWING', resolution_note: 'Dari rekan' });
  await press('Mulai tinjau');
  await see(t('id', 'r19.err.REPORT_INVALID_STATE'));
  await screen.findByDisplayValue('Dari rekan');

  // Changed behind the screen once more. The move that follows must not send back the older note
  // that the field still shows.
  report.resolution_note = 'Dari rekan, lagi';
  await press('Tandai selesai');
  await see('Laporan diperbarui');
  expect(report).toMatchObject({ status: 'RESOLVED', resolution_note: 'Dari rekan, lagi' });

  // The spaces around the note are expected to be trimmed before it is stored.
  await type(NOTE, ' Dari saya ');
  await press('Simpan catatan');
  await see('Catatan tersimpan');
  expect(report).toMatchObject({ status: 'RESOLVED', resolution_note: 'Dari saya' });

  // An emptied field counts as an edit and is stored as null, unlike an untouched one.
  await type(NOTE, '');
  await press('Buka kembali');
  await waitFor(() => expect(report).toMatchObject({ status: 'REVIEWING', resolution_note: null }));
  await see('Kembalikan ke Baru');
});

test('text from a customer cannot change the target of a link, and an admin cannot suspend a seller', async () => {
  // The email tries to add a recipient and a body, and the phone number contains dialling codes.
  const contact = { email: 'a@b.test?bcc=x@y.test&body=hi', phone: '*21*0812#' };
  const customer = testShop().store.add('customers', { shop_id: 1, fullname: 'Usil', ...contact });
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await open(newReport({ customer_id: customer.id }).id, 'admin@melati.test');
  await press(contact.email);
  await press(contact.phone);
  // The characters ?, = and & are escaped, so they stay part of the address. The phone number
  // keeps its digits only: *21*0812# becomes 210812.
  expect(opened.mock.calls.flat()).toEqual(['mailto:a@b.test%3Fbcc%3Dx%40y.test%26body%3Dhi', 'tel:210812']);
  expect(screen.queryAllByText('Tangguhkan penjual')).toHaveLength(0);
});

test('a failed dismissal returns to the report and shows the reason', async () => {
  const report = newReport();
  await open(report.id);
  // The report was made without a customer, so the replacement text is shown.
  await see(t('id', 'r19.rep.reporterGone'));
  await press('Abaikan laporan');
  await see('Abaikan laporan ini?');
  // Closed by someone else while the dialog is open, so the second press, which confirms, must
  // fail.
  report.status = 'RESOLVED';
  await press('Abaikan laporan');
  await see('Buka kembali');
  await see(t('id', 'r19.err.REPORT_INVALID_STATE'));
});

test('starting a review does not reopen a report that a colleague has closed', async () => {
  const report = newReport();
  await open(report.id);
  await see('Mulai tinjau');
  // The button on the screen still belongs to the open status.
  report.status = 'RESOLVED';
  await press('Mulai tinjau');
  await see(t('id', 'r19.err.REPORT_INVALID_STATE'));
  await see('Buka kembali');
  expect(report.status).toBe('RESOLVED');
});

test('a dialog that was opened while the status is being saved stays open', async () => {
  await open(newReport().id);
  // Keeps the status update pending until the returned function is called, so that the dialog can
  // be opened in between.
  const respond = holdResponses(/^PUT .*shop-reports/);
  await press('Mulai tinjau');
  await press('Tangguhkan penjual');
  await see(t('id', 'r19.rep.suspendBody'));
  respond();
  await see('Laporan diperbarui');
  // The button in the report and the one in the dialog have the same label. If the dialog had
  // closed, this press would only open it again, and the text expected next would not appear.
  await press('Tangguhkan penjual');
  await see(t('id', 'r19.rep.suspended'));
});

test('if the response to a suspension arrives after the sheet was closed, the reopened sheet shows the result', async () => {
  const { store } = testShop();
  const [seller] = store.where('sellers', 'display_name', 'Camilan Mang Ujang');
  await open(addReport(store, { seller }, { category: 'FRAUD', message: 'Isinya kurang.' }).id);
  await press('Tangguhkan penjual');
  await see(t('id', 'r19.rep.suspendBody'));
  // Set after the dialog is open, so that just the suspension request is held back.
  const respond = holdResponses(/suspend$/);
  await press('Tangguhkan penjual');
  // Leaves the dialog while the request is still running. The sheet is closed next, and only then
  // does the response arrive.
  await press('Batal');
  await see(NOTE);
  await press(t('id', 'r19.rep.close'));
  respond();
  await see(t('id', 'r19.rep.suspended'));
  await press('Isinya kurang.');
  await see('Ditangguhkan');
});

test('an unsaved note stays when a no-show is recorded without a note', async () => {
  const [report] = testShop().store.where('shop-reports', 'category', 'NO_SHOW');
  await open(report.id, 'owner@anggrek.test');
  await type(NOTE, 'Sudah ditelepon');
  await press('Penyedia tidak datang');
  // The replaced response returns the report unchanged, so any loss of the typed note would come
  // from the screen itself.
  const restore = intercept(/provider-no-show/, respondWith(200, { status: true, data: { report } }));
  await press('Ya, catat');
  await gone('Ya, catat');
  await screen.findByDisplayValue('Sudah ditelepon');
  restore();
});

test('the dialog stays open if a no-show is refused or its refund has changed, and a recorded no-show refunds the order', async () => {
  const { store } = testShop();
  const report = store.where('shop-reports', 'category', 'NO_SHOW')[0];
  const booking = store.find('booking_details', report.booking_id)!;
  const sale = store.find('sales', booking.sales_id)!;
  // Gives the dialog an amount that is changed back later, so that its refund is out of date by
  // then.
  store.change(booking, { balance_collected: 10_000 });
  await open(report.id, 'owner@anggrek.test');
  await press('Penyedia tidak datang');
  await press('Tunai');
  await type(NOTE, ' Sudah ditelepon ');
  // The first attempt is refused with a time, which must appear in the message while the dialog
  // stays open.
  const restore = intercept(
    /provider-no-show/,
    respondWith(409, { status: false, code: 'NO_SHOW_TOO_EARLY', earliest: '15:15' }),
  );
  await press('Ya, catat');
  await see(t('id', 'r19.err.TOO_EARLY_AT', { earliest: '15:15' }));
  restore();
  // The order now differs from what the dialog was opened with. The next attempt must be refused
  // and leave the report open, and the one after that succeeds with the new amounts.
  store.change(booking, { balance_collected: 0 });
  await press('Ya, catat');
  await see(t('id', 'booking.err.moneyChanged'));
  expect(report.status).toBe('OPEN');
  await press('Ya, catat');
  await see('Buka pesanan');
  await screen.findByDisplayValue('Sudah ditelepon');
  expect(report).toMatchObject({ status: 'RESOLVED', outcome: 'PROVIDER_NO_SHOW' });
  // The whole order is refunded, not just a part of it.
  expect(sale.refunded_amount).toBe(sale.gross_total);
});

test('a report that does not exist has no retry button', async () => {
  await open(9999);
  // Waits up to five seconds, because the not-found state may take longer to appear than the
  // default wait allows.
  await screen.findByText('Laporan tidak ditemukan', {}, { timeout: 5000 });
  expect(screen.queryAllByText(t('id', 'crud.retry'))).toHaveLength(0);
});
