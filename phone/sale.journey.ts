import { expect } from '@playwright/test';
import { storeSession } from './steps';
import { test } from './test';

test('a cash sale is paid, and its receipt is printed on the chosen printer', async ({ phone, shop }) => {
  storeSession(phone, shop);
  phone.start();
  await phone.press('Kasir', 'Pengaturan', 'Printer', 'Printer Termal Bluetooth', 'RPP02N');
  await phone.gone('Pilih Printer Bluetooth');
  await phone.back();
  await phone.press('Beranda', 'Penjualan baru', /^Tambah.*Baterai AA/, /^Lihat pesanan/, /^Bayar Rp/, 'Terima 20000');
  await phone.press('Konfirmasi & bayar');
  await phone.see('Lunas • Tunai');
  const sale = shop.store.rows('sales').at(-1)!;
  expect([sale.status, sale.total_price]).toEqual(['PAID', 17_500]);

  await phone.press('Cetak Struk');
  await phone.see('Dikirim');
  expect(phone.paper).toMatch(new RegExp(`${sale.sales_no}\n[^]*Baterai AA Isi 4\n[^]*\nTOTAL +Rp17[.,]500\n`));
});

test('a saved order shows its goods, even if it is the first order after a start', async ({ phone, shop }) => {
  storeSession(phone, shop);
  phone.start();
  await phone.press('Kasir', /^Pesanan tersimpan/, /titipan001/);
  await phone.see(/^Rp174[.,]500$/);
});
