import { expect } from '@playwright/test';
import type { Shop } from '../sample-shop/shop';
import { signInTill, storeSession } from './steps';
import { test } from './test';

/** Half an hour later the first token has run out; a session can also be ended on another device. */
const ENDINGS = {
  'runs out': (shop: Shop) => {
    for (const session of shop.store.rows('sessions')) session.expires_at = Date.now() - 1;
  },
  'is ended elsewhere': (shop: Shop) => {
    for (const session of shop.store.rows('sessions')) session.revoked = true;
  },
};
const toPay = ['Penjualan baru', /^Tambah.*Baterai AA/, /^Lihat pesanan/, /^Bayar Rp/, 'Terima 20000'];

test('the owner sells on in the till after the first token has run out', async ({ phone, shop }) => {
  storeSession(phone, shop);
  phone.start();
  await phone.press('Kasir', ...toPay);
  ENDINGS['runs out'](shop);
  await phone.press('Konfirmasi & bayar');
  await phone.see('Lunas • Tunai');
  expect(shop.store.rows('sales').at(-1)).toMatchObject({ status: 'PAID', total_price: 17_500 });
});

test('a session that is ended elsewhere closes the till, and says so', async ({ phone, shop }) => {
  storeSession(phone, shop);
  phone.start();
  await phone.press('Kasir', ...toPay);
  const sales = shop.store.rows('sales').length;
  ENDINGS['is ended elsewhere'](shop);
  await phone.press('Konfirmasi & bayar');
  await phone.see('Kata sandi');
  expect(shop.store.rows('sales')).toHaveLength(sales);
});

test('an owner who signs out hears nothing more of the shop on this phone', async ({ phone, shop }) => {
  storeSession(phone, shop);
  phone.start();
  await phone.see('Pendapatan');
  await phone.settled();
  const [{ token }] = shop.store.rows('push-subscriptions');
  expect(token).toBe(phone.pushToken);
  ENDINGS['is ended elsewhere'](shop);
  await phone.press('Pesanan');
  await phone.see('Kata sandi');
  await expect.poll(() => phone.pushToken).not.toBe(token);
});

test.describe('at a till of its own', () => {
  test.use({ app: process.env.KORVANTA_TILL });
  for (const [how, end] of Object.entries(ENDINGS))
    test(`a session that ${how} asks for a sign-in, and the order goes on after it`, async ({ phone, shop }) => {
      phone.start();
      await signInTill(phone);
      await phone.press('New sale', /^Add.*Baterai AA/, /^View order/, /^Pay Rp/, 'Tender 20000');
      end(shop);
      await phone.press('Confirm & pay');
      await phone.see('Staff username');
      expect(phone.messages).toEqual([expect.stringMatching(/^Signed out: /)]);
      await signInTill(phone);
      // The till finds it by itself.
      await phone.see(/^View order/);
    });
});
