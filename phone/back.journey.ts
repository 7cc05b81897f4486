import { expect } from '@playwright/test';
import { storeSession } from './steps';
import { test } from './test';

test('the back button closes a sheet, the page with the sheet, a page of the till, the till, and finally the app', async ({
  phone,
  shop,
}) => {
  storeSession(phone, shop);
  phone.start();
  await phone.open('/tags');
  await phone.press('Tambah tag');
  await phone.see('Tag baru');
  await phone.back();
  await phone.gone('Tag baru');
  await phone.see('Beri label pada produk');
  await phone.back();
  await phone.press('Kasir', 'Penjualan baru');
  await phone.see('Pesanan baru');
  await phone.back();
  await phone.see('Penjualan hari ini');
  await phone.back();
  await phone.see('Pendapatan');
  expect(phone.isInFront).toBe(true);
  await phone.back();
  expect(phone.isInFront).toBe(false);
});
