/*
 * The test follows one sale on account through the order, the invoice, the refund, the credit
 * report and the customer's account, and expects the same amounts everywhere. It sells three
 * bottles, records a payment of Rp30.000 and takes one bottle back. The expected amounts are
 * derived from the total of the saved sale, so the test does not depend on the price of the
 * product.
 */
import { expect, type Page } from '@playwright/test';
import { formatIdr } from '../src/lib/numbers/money';
import { signIn } from './signIn';
import { press, seeHome } from './steps';
import { test } from './test';

const OIL = 'Minyak Goreng 2 L';
const CUSTOMER = 'Maya Sari';
const PAID = 30_000;

const inSight = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).filter({ visible: true });

/**
 * Opens the field whose label starts with the given text, then picks the last visible match,
 * because the same name can also stand elsewhere on the page.
 */
async function choose(page: Page, field: string, option: string, { search = false } = {}) {
  await press(page, new RegExp(`^${field}`));
  if (search) await page.getByPlaceholder(/^Cari\W*$/).fill(option);
  await page.getByLabel(option, { exact: true }).filter({ visible: true }).last().click();
}

/**
 * Compares the whole text of the element around the label, so the amount must follow the label
 * directly with nothing else in that row.
 */
const expectLine = (page: Page, label: string, amount: number) =>
  expect(inSight(page, label).last().locator('..')).toHaveText(`${label}${formatIdr(amount)}`);

test('a sale on account, partly paid and partly returned, has the same amounts on all pages', async ({ page, shop }) => {
  test.slow();
  await page.goto('/');
  await signIn(page);
  await seeHome(page);
  await page.goto('/credit-report');
  // Removes everything except digits, so "Rp 1.250.000" becomes 1250000. The sample shop already
  // has debts, and the report must grow by exactly the new one.
  const owedBefore = Number((await inSight(page, 'Total piutang').locator('..').innerText()).replace(/\D/g, ''));

  await page.goto('/sales?new=1');
  await choose(page, 'Pilih produk', OIL, { search: true });
  await page.getByLabel('Jml').fill('3');
  await choose(page, 'Pelanggan', CUSTOMER, { search: true });
  await choose(page, 'Metode pembayaran', 'Bayar tempo (kredit)');
  await press(page, 'Buat pesanan');
  await expect(inSight(page, 'Pesanan dibuat')).toBeVisible();
  // The new sale is the last row. Its total covers three equal bottles, so a third of it is the
  // value of the returned one.
  const { id, customer_id, gross_total: total } = shop.store.rows('sales').at(-1)!;
  const returned = total / 3;
  // If a bottle cost Rp40.000, this would be 120.000 - 30.000 - 40.000 = 50.000.
  const owed = total - PAID - returned;

  await page.goto('/receivables');
  await press(page, /^Belum jatuh tempo/);
  await press(page, CUSTOMER);
  await press(page, 'Catat pembayaran');
  await page.getByLabel('Jumlah dibayar').fill(String(PAID));
  await expect(inSight(page, `Utang setelah ini: ${formatIdr(total - PAID)}`)).toBeVisible();
  await press(page, 'Catat');
  await expect(inSight(page, 'Pembayaran dicatat')).toBeVisible();
  // Remember the address, because the refund starts from the order and leads away from the
  // invoice.
  const invoicePage = page.url();

  await press(page, /^Aksi lainnya/);
  await press(page, 'Lihat pesanan');
  await press(page, 'Aksi lainnya');
  await press(page, 'Refund');
  await page.getByLabel(`Quantity to refund for ${OIL}`).fill('1');
  // The refund lowers the open debt before any money goes back to the customer. The debt here is
  // larger than one bottle.
  await expectLine(page, 'Taken off the invoice first', returned);
  await press(page, 'Record refund');
  await expect(inSight(page, 'Refund recorded')).toBeVisible();

  await page.goto(`/sales?id=${id}`);
  await expectLine(page, 'Total', total);
  await expectLine(page, 'Sebagian dikembalikan', -returned);

  await page.goto(invoicePage);
  await expectLine(page, 'Total tagihan', total);
  await expectLine(page, 'Sisa tagihan', owed);

  await page.goto('/credit-report');
  await expectLine(page, 'Total piutang', owedBefore + owed);
  await expectLine(page, CUSTOMER, owed);

  await press(page, `Lihat akun kredit: ${CUSTOMER}`);
  await expect(page).toHaveURL(new RegExp(`customer-credit\\?id=${customer_id}&`));
  await press(page, '30 hari');
  // The lines of the statement must add up: 0 + total - paid - returned gives the closing balance,
  // which equals `owed`.
  await expectLine(page, 'Saldo awal', 0);
  await expectLine(page, 'Belanja tempo', total);
  await expectLine(page, 'Dibayar', -PAID);
  await expectLine(page, 'Nota kredit', -returned);
  await expectLine(page, 'Saldo akhir', owed);
});
