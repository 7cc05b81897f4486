import { expect } from '@playwright/test';
import { recordSale } from '../sample-shop/books/saleRecords';
import { signIn } from './signIn';
import { connection, press, seeHome } from './steps';
import { test } from './test';

test('the owner opens the till, sees a new order there, and returns to an updated dashboard', async ({ page, shop }) => {
  const dashboards = connection(page);
  await page.goto('/');
  await signIn(page);
  await dashboards;
  const tills = connection(page);
  await press(page, /^Kasir /);
  const bell = page.getByRole('button', { name: 'Notifikasi' });
  await expect(bell).toHaveText(/\d/);
  await tills;
  const unread = Number((await bell.innerText()).match(/\d+/));
  const [melati] = shop.store.rows('shops');
  const product = shop.store.rows('products').find((row) => row.shop_id === melati.id && row.stock > 1)!;
  recordSale(shop, melati, { products: [{ id: product.id, qty: 1 }] }, { status: 'PENDING' });
  await expect(bell).toContainText(String(unread + 1));

  await page.getByRole('button', { name: 'Pengaturan' }).click();
  await expect(page.getByRole('button', { name: 'Printer' })).toBeVisible();
  const refreshed = page.waitForRequest(/reports\/overview/);
  await page
    .getByRole('button', { name: /^Kembali ke/ })
    .first()
    .click();
  await refreshed;
  await seeHome(page);
});

test('staff cannot open the till from the dashboard', async ({ page }) => {
  await page.goto('/');
  await signIn(page, { email: 'kasir@melati.test' });
  await seeHome(page);
  await expect(page.getByText('Kasir', { exact: true })).toBeHidden();
  await page.goto('/pos');
  await seeHome(page);
  await expect(page).toHaveURL(/\/$/);
});
