import { expect } from '@playwright/test';
import { changeSaleStatus } from '../sample-shop/books/saleRecords';
import { signIn } from './signIn';
import { seeHome } from './steps';
import { test } from './test';

test('changes of orders by other devices appear at once, and the list does not scroll', async ({ page, shop }) => {
  const { store } = shop;
  const melati = store.find('shops', 1)!;
  const sale = store.where('sales', 'shop_id', melati.id).at(-35)!;
  store.change(sale, { status: 'PAYMENT-WAITING' });
  await page.goto('/');
  await signIn(page);
  await page.getByRole('tab', { name: 'Pesanan' }).click();
  await page.getByRole('button', { name: /^Tampilkan lebih banyak/ }).click();
  const row = page.getByRole('button', { name: sale.sales_no, exact: true });
  await row.scrollIntoViewIfNeeded();
  const [drawn, position] = [await row.elementHandle(), await row.boundingBox()];

  changeSaleStatus(shop, melati, sale, 'PAID');
  await expect(row).toContainText('Dibayar');
  expect(await drawn!.evaluate((element) => element.isConnected)).toBe(true);
  expect(await row.boundingBox()).toEqual(position);

  await row.click();
  await expect(page.getByRole('button', { name: 'Kirim pesanan' })).toBeVisible();
  changeSaleStatus(shop, melati, sale, 'ON-DELIVERY');
  await expect(page.getByRole('button', { name: 'Pesanan diterima' })).toBeVisible();
});

test('a double tap moves an order by one step, not two', async ({ page, shop }) => {
  const sale = shop.store.where('sales', 'shop_id', 1).findLast((row) => row.status === 'PAID')!;
  await page.goto('/');
  await signIn(page);
  await page.getByRole('tab', { name: 'Pesanan' }).click();
  await page.getByRole('button', { name: sale.sales_no, exact: true }).click();
  // On a busy machine, a real second click could come too late, so check what the click would hit.
  const isCoveredAtFirst = page.waitForFunction(() => {
    const next = [...document.querySelectorAll('[role~=button]')].find((each) => each.textContent?.endsWith('Pesanan diterima'));
    if (!next) return null;
    const { x, y, width, height } = next.getBoundingClientRect();
    return String(!next.contains(document.elementFromPoint(x + width / 2, y + height / 2)));
  });
  await page.getByRole('button', { name: 'Kirim pesanan' }).click();
  expect(await (await isCoveredAtFirst).jsonValue()).toBe('true');
  await page.getByRole('button', { name: 'Pesanan diterima' }).click();
  await expect.poll(() => sale.status).toBe('DELIVERED');
});

test('a notification opens its order, and opens it again after the user has closed the sheet', async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await seeHome(page);
  for (const _ of [1, 2]) {
    await page
      .getByRole('button', { name: /^Notifi/ })
      .filter({ visible: true })
      .last()
      .click();
    await page.getByText(/sudah ditransfer$/).click();
    await expect(page.getByText('Cek bukti transfer sebelum konfirmasi.')).toBeVisible();
    await page.getByRole('button', { name: 'Tutup', exact: true }).last().click();
    await expect(page.getByText('Bukti pembayaran').filter({ visible: true })).toHaveCount(0);
    await expect(page).toHaveURL(/\/sales$/);
  }
});
