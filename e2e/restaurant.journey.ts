import { expect, type Page } from '@playwright/test';
import { isSold, linesOf } from '../sample-shop/books/saleRecords';
import { openTill } from './restaurant';
import { button, openTab, press, see } from './steps';
import { test } from './test';

const tile = (page: Page, number: string) => button(page, `Meja ${number}`);

/** The next matching request reaches the shop, but its response is lost. */
const loseResponse = (page: Page, address: RegExp) =>
  page.route(address, (route) => route.fetch().then(() => route.abort()), { times: 1 });

test.use({ viewport: { width: 1180, height: 820 } });

test('two tills of a restaurant agree on orders, tables and bills, although responses are lost', async ({
  page: waiter,
  shop,
  browser,
  baseURL,
}) => {
  test.slow();
  const { store } = shop;
  const lastBefore = store.rows('sales').at(-1)!.id;
  const dish = (name: string) => store.rows('products').find((row) => row.product_name === name)!;
  const stock = () => ['Gurame Goreng', 'Kopi Tubruk', 'Colenak'].map((name) => dish(name).stock);
  const [fish, coffee, dessert] = stock();
  const alerts: string[] = [];
  waiter.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    return dialog.accept();
  });
  const kitchen = await browser.newPage({ baseURL });
  await Promise.all([openTill(waiter, 'Meja'), openTill(kitchen, 'Dapur')]);

  async function order(table: string, dishes: string[]) {
    await press(waiter, `Meja ${table}`, 'Mulai Pesanan di Meja Ini');
    for (const name of dishes) {
      await waiter.getByPlaceholder('Cari atau scan produk').fill(name);
      await press(waiter, new RegExp(`^Tambah.*${name}`));
    }
    await press(waiter, /^Bayar Rp/, 'Konfirmasi & bayar');
    await expect(waiter.getByText('Informasi Meja')).toBeVisible();
  }

  await test.step('an order from a table appears in the kitchen and is prepared', async () => {
    await order('A1', ['Gurame Goreng', 'Kopi Tubruk']);
    await expect(kitchen.getByRole('heading', { name: /^Meja A1/ })).toHaveCount(2);
    await press(kitchen, 'Gurame Goreng Baru', 'Gurame Goreng Disiapkan');
    await expect.poll(() => store.rows('kitchen-items').at(-2)!.status).toBe('READY');
  });

  await test.step('the guests move to another table, and the kitchen shows the new table', async () => {
    await loseResponse(waiter, /\/move$/);
    await press(waiter, 'Pindah meja');
    await waiter.getByRole('radio', { name: 'Meja A6' }).click();
    await press(waiter, 'Pindah meja');
    await expect(kitchen.getByRole('heading', { name: /^Meja A6/ })).toHaveCount(2);
    await expect(waiter.getByRole('radio')).toHaveCount(0);
    await press(waiter, 'Kembali');
    await openTab(waiter, 'Meja');
    await openTab(kitchen, 'Meja');
    await expect(tile(kitchen, 'A1')).toContainText('Tersedia');
  });

  await test.step('a second table orders, and joins the first', async () => {
    await order('A2', ['Colenak']);
    await expect(tile(kitchen, 'A2')).toContainText('Rp12.000');
    await press(waiter, 'Kembali');
    await openTab(waiter, 'Meja');
    await press(waiter, 'Meja A6', 'Gabung meja…');
    await waiter.getByRole('radio', { name: 'Meja A2' }).click();
    await loseResponse(waiter, /\/merge$/);
    await press(waiter, 'Berikutnya', 'Gabungkan');
    await expect(tile(kitchen, 'A6')).toContainText('Rp85.000');
    await expect(tile(kitchen, 'A2')).toContainText('Tersedia');
    await expect(tile(waiter, 'A6')).toContainText('Rp85.000');
  });

  await test.step('one guest pays for the coffee, and two share the rest', async () => {
    await press(waiter, 'Meja A6', 'Pisah tagihan', 'Tambahi: Kopi Tubruk', 'Pisah tagihan');
    await press(waiter, 'Meja A6');
    await expect(waiter.getByRole('dialog').getByText('Tagihan terbuka: 2')).toBeVisible();
    await waiter.getByRole('button', { name: 'Pisah tagihan' }).first().click();
    await loseResponse(waiter, /\/split-even$/);
    await openTab(waiter, 'Bagi rata');
    await press(waiter, 'Pisah tagihan');
    await see(kitchen, /^Tagihan terbuka: 6 /);
  });

  await test.step('all pay, and the table is cleared', async () => {
    for (const left of ['Rp46.500', 'Rp38.500', 'Terisi']) {
      await press(waiter, 'Meja A6', 'Buka tagihan');
      if (left === 'Rp38.500') await loseResponse(waiter, /\/api\/sales\/\d+$/);
      await press(waiter, 'Dalam Antrean');
      await expect(tile(kitchen, 'A6')).toContainText(left);
      await press(waiter, 'Tutup');
    }
    await press(waiter, 'Meja A6', 'Kosongkan Meja');
    await expect(waiter.getByText('Tandai Meja A6 tersedia setelah dibersihkan?')).toBeVisible();
    await press(waiter, 'Kosongkan Meja');
    for (const till of [waiter, kitchen]) await expect(tile(till, 'A6')).toContainText('Tersedia');
  });

  const paid = store.rows('sales').filter((sale) => sale.id > lastBefore && isSold(sale));
  expect(paid.map(({ total_price }) => total_price)).toEqual([38_500, 8000, 38_500]);
  expect(paid.flatMap((sale) => linesOf(store, sale))).toHaveLength(3);
  expect(stock()).toEqual([fish - 1, coffee - 1, dessert - 1]);
  expect(alerts).toEqual([]);
  await kitchen.close();
});
