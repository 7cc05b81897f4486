/*
 * Checks which customers a set of rules finds, using one small shop that all cases share. Times
 * are relative to now, so the expected names stay right on any day. Names are joined in the order
 * returned, so each case checks the sorting too.
 */
import { createShop } from '../../createShop';
import { hoursAgo } from '../../data/times';
import { customersMatching } from './segmentMatch';

const { store } = createShop();
const shopRow = store.add('shops', { timezone: 'Asia/Jakarta' });
const add = (table: string, row: object) => store.add(table, { shop_id: shopRow.id, ...row });
/**
 * A negative number gives a time ahead: `daysAgo(-5)` is five days from now.
 */
const daysAgo = (days: number) => hoursAgo(days * 24);

/**
 * Ani's two sales add up to 150,000 + 50,000 = 200,000, which just reaches this minimum.
 */
const gold = add('memberships', { grade: 2, status: 1, minimum_transaction: 200_000 });
// Inactive with a minimum of 0. If inactive levels were given out, every customer would get this
// one and the Gold case would fail.
add('memberships', { grade: 3, status: 0, minimum_transaction: 0 });
const tea = add('products', { product_category_id: 900 });
/**
 * The fourth customer is stored but gets no variable. Being deleted, they must appear in no
 * result.
 */
const [ani, bob, cit] = [
  { fullname: 'Ani', phone: '0811', birth_date: '1990-03-04' },
  { fullname: 'Bob', email: 'bob@surel.test' },
  { fullname: 'Cit' },
  { fullname: 'Gone', deleted_at: daysAgo(1) },
].map((customer) => add('customers', customer));

const sale = add('sales', { customer_id: ani.id, status: 'PAID', gross_total: 150_000, created_at: daysAgo(2) });
add('sales_detail', { sales_id: sale.id, product_id: tea.id });
add('sales', { customer_id: ani.id, status: 'DELIVERED', gross_total: 50_000, created_at: daysAgo(70) });
add('sales', { customer_id: bob.id, status: 'PAID', gross_total: 80_000, created_at: daysAgo(65) });
// A canceled sale must not count, so Cit still matches `no_orders`.
add('sales', { customer_id: cit.id, status: 'CANCELED', gross_total: 900_000 });
// Both viewed a product 3 days ago. Ani ordered 2 days ago and Bob 65 days ago, so only Bob
// matches the 7-day rule.
for (const { id } of [ani, bob]) add('product-views', { customer_id: id, created_at: daysAgo(3) });
add('passes', {
  customer_id: cit.id,
  product_id: tea.id,
  status: 'ACTIVE',
  starts_at: '2020-01-01',
  ends_at: daysAgo(-5).slice(0, 10),
});
add('checkins', { customer_id: cit.id, result: 'OK', created_at: daysAgo(20) });
// Neither this denied visit nor the voided one below may count. Cit's last visit stays 20 days
// ago, between 14 and 30.
add('checkins', { customer_id: cit.id, result: 'DENIED', created_at: daysAgo(1) });
add('checkins', { customer_id: cit.id, result: 'OK', created_at: daysAgo(2), voided_at: daysAgo(1) });

test.each([
  [{}, 'Ani Bob Cit'],
  [{ last_order_days_gt: 60 }, 'Bob'],
  [{ last_order_days_lt: 60 }, 'Ani'],
  [{ order_count_gte: 1, total_spend_lte: 80_000 }, 'Bob'],
  [{ total_spend_gte: 200_000, membership_id: gold.id }, 'Ani'],
  [{ viewed_not_bought_days: 7 }, 'Bob'],
  [{ purchased_product_id: tea.id, purchased_category_id: 900, birthday_month: 3 }, 'Ani'],
  ['{"no_orders":true}', 'Cit'],
  [{ has_phone: false, has_email: true }, 'Bob'],
  [{ pass_status: 'ACTIVE', pass_product_id: tea.id, pass_ends_in_days: 7 }, 'Cit'],
  [{ pass_ends_in_days: 2 }, ''],
  [{ last_checkin_days_gt: 14, last_checkin_days_lt: 30 }, 'Cit'],
])('the rules %j find the customers "%s"', (rules, names) => {
  expect(
    customersMatching(store, shopRow, rules)
      .map(({ fullname }) => fullname)
      .join(' '),
  ).toBe(names);
});

test('an unknown rule is refused, instead of finding all customers', () => {
  expect(() => customersMatching(store, shopRow, { city: 'Solo' })).toThrow('tidak dikenal');
});
