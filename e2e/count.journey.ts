/*
 * The test counts two products in a stock count, one of them while requests to the back end fail.
 * It checks that the typed number survives the failure, that scans move the cursor to the right
 * field, and that finalising writes both counts to the stock. The order matters: the first count
 * is typed offline and is not typed again after the connection returns.
 */
import { expect } from '@playwright/test';
import { signIn } from './signIn';
import { press, seeHome } from './steps';
import { test } from './test';

const [SUGAR, OTHER] = ['Gula Pasir 1 kg', 'Minyak Goreng 1 L'];
const UNKNOWN_CODE = '1112223334445';

test('counts that were typed without a connection stay on the page, are saved later and change the stock', async ({
  page,
  shop,
}) => {
  const field = (name: string) => page.getByLabel(`Hitungan ${name}`, { exact: true });
  // Looks the product up at every call, so the check at the end reads the stock after the count.
  const product = (name: string) => shop.store.where('products', 'product_name', name)[0];
  const search = page.getByPlaceholder('Nama, SKU, atau barcode');
  async function scan(code: string) {
    await search.fill(code);
    await page.keyboard.press('Enter');
  }
  async function scanAtCursor(code: string) {
    // The app recognises a scanner by its speed, so stop the clock of the page while typing.
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 10_000);
    // The line break acts as the Enter key with which a scanner ends a code.
    await page.keyboard.type(`${code}\n`);
    await page.clock.resume();
  }

  // Install the clock before the page loads, so that the page takes its time from it.
  // `scanAtCursor` can then pause it.
  await page.clock.install();
  await page.goto('/');
  await signIn(page);
  await seeHome(page);
  await page.goto('/stock-opname');
  await press(page, 'Opname baru');
  await page.getByRole('textbox', { name: 'Judul' }).fill('Gudang');
  await press(page, 'Mulai hitung');
  await expect(page.getByText('Hitungan tersimpan otomatis')).toBeVisible();
  await scan(product(SUGAR).barcode);
  await expect(field(SUGAR)).toBeFocused();

  await page.route('**/api/**', (route) => route.abort('internetdisconnected'));
  // Goes into the field of the sugar, because the scan has put the cursor there.
  await page.keyboard.type('17');
  await expect(page.getByRole('alert').filter({ hasText: 'Tidak ada koneksi' })).toBeVisible();
  // The app must refuse this step while a count is unsaved, and keep the 17 in its field.
  await press(page, 'Lanjut ke tinjau');
  await expect(page.getByText('Hitungan terakhir gagal disimpan.')).toBeVisible();
  await expect(field(SUGAR)).toHaveValue('17');
  await page.unroute('**/api/**');

  await scan(product(OTHER).sku);
  await expect(field(OTHER)).toBeFocused();
  await page.keyboard.type('9');

  // The cursor is still in the field of the second product. The code must move to the search, or
  // its digits would be added to the 9.
  await scanAtCursor(UNKNOWN_CODE);
  await expect(search).toHaveValue(UNKNOWN_CODE);
  await expect(search).toBeFocused();
  await scanAtCursor(product(SUGAR).barcode);
  await expect(field(SUGAR)).toBeFocused();
  await expect(field(SUGAR)).toBeInViewport();
  await press(page, 'Lanjut ke tinjau');
  await press(page, 'Finalisasi');
  await press(page, 'Ya, finalisasi');
  await expect(page.getByText('Opname selesai: 2 penyesuaian diposting')).toBeVisible();
  expect([product(SUGAR).stock, product(OTHER).stock]).toEqual([17, 9]);
});
