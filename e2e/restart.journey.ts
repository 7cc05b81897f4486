import { expect } from '@playwright/test';
import { signIn } from './signIn';
import { press, see } from './steps';
import { test } from './test';

test('after a restart, the till still has its order, and marks a cash sale as paid if the first attempt failed', async ({
  page,
  shop,
}) => {
  const { store } = shop;
  const product = store.rows('products').find(({ product_name }) => product_name === 'Baterai AA Isi 4')!;
  await page.goto('/');
  await signIn(page);
  await press(page, /^Kasir /);
  await press(page, 'Penjualan baru', /^Tambah.*Baterai AA/);
  await expect(page.getByRole('button', { name: /^Lihat pesanan Rp17[.,]500/ })).toBeVisible();
  await expect.poll(() => store.rows('carts').at(-1)?.product_id).toBe(product.id);

  await page.reload();
  await press(page, /^Lihat pesanan Rp17[.,]500/, /^Bayar Rp/);
  await page.getByRole('dialog').getByLabel('Terima 20000').click();
  const markPaid = /api\/sales\/\d+$/;
  await page.route(markPaid, (route) => route.abort());
  const tried = page.waitForRequest(markPaid);
  await press(page, 'Konfirmasi & bayar');
  await tried;

  await page.reload();
  const sale = store.rows('sales').at(-1)!;
  expect([sale.status, sale.total_price]).toEqual(['PAYMENT-WAITING', 17_500]);
  await page.unroute(markPaid);
  await see(page, 'Penjualan baru');
  await expect.poll(() => sale.status).toBe('PAID');
});
