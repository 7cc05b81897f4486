import { expect } from '@playwright/test';
import { recordSale } from '../sample-shop/books/saleRecords';
import { storeSession } from './steps';
import { test } from './test';

test('an order that arrives while another app is in front causes a notification, and a tap opens the order', async ({
  phone,
  shop,
}) => {
  storeSession(phone, shop);
  phone.start();
  await phone.see('Pendapatan');
  phone.leave();
  const [melati] = shop.store.rows('shops');
  const { sales_no } = recordSale(shop, melati, { products: [{ id: 1, qty: 1 }] }, { status: 'PENDING' });
  phone.tapNotification(await phone.notice(sales_no));
  await phone.see('Pesanan (1)');
  await phone.see(`#${sales_no}`);
});

test('a tap on a push message starts the app and opens the right order', async ({ phone, shop }) => {
  storeSession(phone, shop);
  phone.start();
  await phone.settled();
  expect(shop.store.rows('push-subscriptions')).toEqual([expect.objectContaining({ token: phone.pushToken })]);
  phone.stop();
  const { id, sales_no } = shop.store.rows('sales').findLast(({ shop_id }) => shop_id === 1)!;
  phone.tapNotification({ data: { sales_id: String(id) } });
  await phone.see(/^Pesanan \(\d+\)$/);
  await phone.see(`#${sales_no}`);
});
