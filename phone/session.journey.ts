import { expect } from '@playwright/test';
import type { Shop } from '../sample-shop/shop';
import { signInTill, storeSession } from './steps';
import { test } from './test';

const END_SESSION = {
  expires: (shop: Shop) => {
    for (const session of shop.store.rows('sessions')) session.expires_at = Date.now() - 1;
  },
  'is ended on another device': (shop: Shop) => {
    for (const session of shop.store.rows('sessions')) session.revoked = true;
  },
};
const toPay = ['Penjualan baru', /^Tambah.*Baterai AA/, /^Lihat pesanan/, /^Bayar Rp/, 'Terima 20000'];

test('the owner can still sell in the till after the token has expired', async ({ phone, shop }) => {
  storeSession(phone, shop);
  phone.start();
  await phone.press('Kasir', ...toPay);
  END_SESSION.expires(shop);
  await phone.press('Konfirmasi & bayar');
  await phone.see('Lunas • Tunai');
  expect(shop.store.rows('sales').at(-1)).toMatchObject({ status: 'PAID', total_price: 17_500 });
});

test('a session that is ended on another device closes the till and asks for a sign-in', async ({ phone, shop }) => {
  storeSession(phone, shop);
  phone.start();
  await phone.press('Kasir', ...toPay);
  const sales = shop.store.rows('sales').length;
  await phone.press('Konfirmasi & bayar');
  // End the session only now, because a read of the cart could close the till before the press.
  END_SESSION['is ended on another device'](shop);
  await phone.see('Kata sandi');
  expect(shop.store.rows('sales')).toHaveLength(sales);
});

test('a phone gets no more push messages of the shop after its session has ended', async ({ phone, shop }) => {
  storeSession(phone, shop);
  phone.start();
  await phone.see('Pendapatan');
  await phone.settled();
  const [{ token }] = shop.store.rows('push-subscriptions');
  expect(token).toBe(phone.pushToken);
  END_SESSION['is ended on another device'](shop);
  await phone.press('Pesanan');
  await phone.see('Kata sandi');
  await expect.poll(() => phone.pushToken).not.toBe(token);
});

test.describe('in the till app', () => {
  test.use({ app: process.env.KORVANTA_TILL });
  for (const [how, end] of Object.entries(END_SESSION))
    test(`if the session ${how}, the till asks for a sign-in and keeps the order`, async ({ phone, shop }) => {
      phone.start();
      await signInTill(phone);
      await phone.press('New sale', /^Add.*Baterai AA/, /^View order/, /^Pay Rp/, 'Tender 20000', 'Confirm & pay');
      // End the session before the order reaches the server.
      end(shop);
      await phone.see('Staff username');
      expect(phone.messages).toEqual([expect.stringMatching(/^Signed out: /)]);
      await signInTill(phone);
      // The till opens the order again automatically.
      await phone.see(/^View order/);
    });
});
