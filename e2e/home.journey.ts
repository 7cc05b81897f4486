/*
 * The test signs in, reads the revenue on the home page, then records a paid sale directly in the
 * sample shop. The open page must show the higher amount and the new order without a reload.
 */
import { expect } from '@playwright/test';
import { formatIdr } from '@/lib/numbers/money';
import { recordSale } from '../sample-shop/books/saleRecords';
import { signIn } from './signIn';
import { connection } from './steps';
import { test } from './test';

test('home shows the revenue, and updates it when a new order arrives', async ({ page, shop }) => {
  // Start to listen before the page opens, or the connection could be made unnoticed.
  const listening = connection(page);
  await page.goto('/');
  await signIn(page);
  await expect(page.getByText('Pendapatan')).toBeVisible();
  // Takes the first text that is nothing but an amount. `\s` also matches a no-break space after
  // "Rp".
  const revenue = page.getByText(/^Rp\s[\d.]+$/).first();
  const before = Number((await revenue.innerText()).replace(/\D/g, ''));
  expect(before).toBeGreaterThan(0);

  // A sale recorded before the page is connected might not reach it as an event.
  await listening;
  const melati = shop.store.find('shops', 1)!;
  // The price must be above zero, or the revenue would not change.
  const product = shop.store
    .rows('products')
    .find(({ shop_id, price, stock }) => shop_id === melati.id && price > 0 && stock > 1)!;
  const sale = recordSale(shop, melati, { products: [{ id: product.id, product_varian_id: null, qty: 1 }] }, { status: 'PAID' });
  await expect(revenue).toHaveText(formatIdr(before + sale.gross_total));
  await expect(page.getByText(sale.sales_no).first()).toBeVisible();
});
