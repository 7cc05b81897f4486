/*
 * The test shows the owner's side of a complaint about a partner's booking. A new report reaches
 * the open page through an event, then the owner records a no-show, which refunds the sale, and
 * suspends the seller. After each decision, the test compares the page with the booking, the sale
 * and the seller in the store.
 */
import { expect } from '@playwright/test';
import { balanceOf } from '../sample-shop/domains/marketplace/sellerBook';
import { sendReport } from '../sample-shop/domains/marketplace/shopReports';
import { signIn } from './signIn';
import { press, seeHome } from './steps';
import { test } from './test';

test('a report about a booking appears at once, and the owner can record a no-show with a refund and suspend the seller', async ({
  page,
  shop,
}) => {
  const { store } = shop;
  // Switch the shop to several sellers before the owner signs in, so that the pages load with this
  // setting.
  store.where('shops', 'shop_username', 'anggrek')[0].is_multivendor = 1;
  const [partner] = store.where('sellers', 'display_name', 'Maya Pijat Sehat');
  // Takes the booking of a report that the seller already has. The new report is about the same
  // booking but has another category, so the two can be told apart by their titles.
  const booking = store.find('booking_details', store.where('shop-reports', 'seller_id', partner.id)[0].booking_id)!;
  const sale = store.find('sales', booking.sales_id)!;
  // Store the number now, because the refund must lower this balance.
  const earned = balanceOf(store, partner.id).total;

  await page.goto('/');
  await signIn(page, { email: 'owner@anggrek.test' });
  await seeHome(page);
  await page.goto('/shop-reports');
  await expect(page.getByText('Tidak datang · Maya Pijat Sehat')).toBeVisible();
  // Writes the report straight into the shop's data. The open page has not asked for it, so it
  // must learn of it from the event.
  const report = sendReport(shop, { booking }, { category: 'FRAUD', message: 'Sudah bayar, tidak ada yang datang.' });
  // Repeat the event, because the socket may connect only after the list has loaded.
  await expect(async () => {
    shop.announce(`SHOP-REPORT-${partner.shop_id}`);
    // The short limit ends a failed attempt after a second, so that `toPass` can announce the
    // report again.
    await expect(page.getByText(report.message)).toBeVisible({ timeout: 1000 });
  }).toPass();

  await press(page, 'Penipuan · Maya Pijat Sehat');
  await press(page, 'Penyedia tidak datang');
  await press(page, 'Ya, catat');
  await expect(page.getByRole('button', { name: 'Buka pesanan' })).toBeVisible();
  expect(booking).toMatchObject({ status: 'NO_SHOW', no_show_party: 'PROVIDER' });
  expect(sale.refunded_amount).toBe(sale.gross_total);
  expect(balanceOf(store, partner.id).total).toBeLessThan(earned);

  await press(page, 'Tangguhkan penjual');
  await page.getByRole('textbox', { name: 'Alasan penangguhan' }).fill('Tidak datang tanpa kabar');
  // The button that opens the form and the button that confirms it have the same name, so this is
  // the second step and not a repetition.
  await press(page, 'Tangguhkan penjual');
  await expect(page.getByText('Ditangguhkan', { exact: true })).toBeVisible();
  // The count of 1 comes from the no-show recorded above.
  expect(partner).toMatchObject({ status: 'SUSPENDED', status_reason: 'Tidak datang tanpa kabar', provider_no_show_count: 1 });

  await press(page, 'Buka pesanan');
  await expect(page).toHaveURL(/\/sales/);
  await expect(page.getByText(sale.sales_no).filter({ visible: true }).first()).toBeVisible();
});
