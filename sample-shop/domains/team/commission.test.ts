/*
 * Follows two sales by one admin through the whole commission process, using the HTTP routes for
 * rules, totals and payouts and direct calls for the sales themselves. The order of the steps
 * matters: one sale is paid before the rule changes and the other after it.
 */
import { shopToday } from '@/lib/time/dates';
import { changeSaleStatus, linesOf, recordSale, soldBy } from '../../books/saleRecords';
import { createShop } from '../../createShop';
import { visit } from '../../visit';
import { refundSale } from '../orders/refunds';

test('a paid sale earns commission by the rules of its time, and loses it after a refund or cancellation', async () => {
  const shop = createShop();
  const { store } = shop;
  const shopRow = store.find('shops', 1)!;
  const [admin] = store.where('users', 'email', 'admin@melati.test');
  const [owner, seller] = [await visit(shop, 'owner@melati.test'), await visit(shop, admin.email)];
  const product = store.rows('products').find((row) => row.product_name === 'Baterai AA Isi 4')!;
  const sell = (status?: string) =>
    recordSale(shop, shopRow, { products: [{ id: product.id, qty: 2 }] }, { ...soldBy(admin), status });
  const today = shopToday(shopRow.timezone);
  const totals = async () => (await seller(`my-commission?from=${today}&to=${today}`)).data.totals;

  const first = sell('PAID');
  const second = sell();
  const atTwo = Math.round(first.gross_total * 0.02);
  // Saving the rule first books the paid sale at the old 2 percent. The second sale is still
  // unpaid, so it stays open for the flat rule.
  await owner(`staff-commission/staff/${admin.id}`, 'PUT', { default: { type: 'FLAT', value: 5000 }, categories: [] });
  expect(await totals()).toMatchObject({ earned: atTwo });

  changeSaleStatus(shop, shopRow, second, 'PAID');
  refundSale(shop, shopRow, second, { items: [{ sales_detail_id: linesOf(store, second)[0].id, qty: 1 }] });
  changeSaleStatus(shop, shopRow, first, 'CANCELED');
  // The flat 5000 loses half, 2500, as one of two items was refunded. The canceled sale loses all
  // of `atTwo`, which leaves 5000 - 2500 = 2500.
  expect(await totals()).toEqual({ earned: atTwo + 5000, reversed: atTwo + 2500, net: 2500, paid: 0, balance_owed: 2500 });

  const payout = { staff_id: admin.id, from: today, to: today, amount: 2500 };
  expect(await owner('staff-commission/payouts', 'POST', payout)).toMatchObject({ code: 'PERIOD_NOT_CLOSED' });
});
