import { couponLines, statusOf } from './couponLines';
import { toCouponRecord } from './couponRecord';
import { couponErrors, couponValues } from './couponValues';

test.each([
  [
    { is_show: '1', max_uses: '5', seller_id: '12', amount: '15000.00', first_order_only: 'seller', funded_by: 'platform' },
    { is_show: true, max_uses: 5, seller_id: 12, amount: 15000, first_order_only: 'SELLER', funded_by: 'PLATFORM' },
  ],
  [
    { is_show: 'true', max_uses: 0, seller_id: 2.5, first_order_only: 'x', funded_by: '' },
    { is_show: false, max_uses: null, seller_id: null, first_order_only: 'NONE', funded_by: null, type: 1, expired_period: 0 },
  ],
])('the stored coupon %j is read as %j', (row, record) => expect(toCouponRecord(row)).toMatchObject(record));

test.each([
  ['2025-03-10', 1, 'active'],
  ['2025-03-09', 1, 'expired'],
  ['2025-03-10 00:00:00', 1, 'active'],
  ['2025-03-10 22:00', 0, 'expired'],
  ['2025-03-10T17:00:00Z', 0, 'hidden'],
  ['soon', '1', 'active'],
])('late on 10 March, a coupon until %s with the visibility %s is %s', (expired_date_claim, is_show, status) =>
  expect(statusOf({ id: 1, expired_date_claim, is_show }, Date.parse('2025-03-10T23:30+07:00'))).toBe(status),
);

test.each([
  [{ type: 1, amount: '15000.00', max_amount: 9 }, ['Discount Rp15.000', 'No claim deadline', '']],
  [
    { type: 2, amount: 10, max_amount: 5000, minimum_transaction: 50000, expired_date_claim: '2025-03-10', category_id: 4 },
    ['Discount 10% (max Rp5.000)', 'Min. spend Rp50.000 · until 10 Mar 2025', 'Only Drinks'],
  ],
  [
    { type: 2, amount: 5, expired_date_claim: 'soon', seller_id: 7, first_order_only: 'shop' },
    ['Discount 5%', 'soon', 'Only Seller #7 · First order'],
  ],
])('the row of the coupon %j has the right lines', (row, lines) =>
  expect(
    couponLines({ id: 1, ...row }, { products: [], sellers: [], categories: [{ value: 4, label: 'Drinks' }] }, 'en'),
  ).toEqual(lines),
);

test.each([
  [{ amount: 101, expired_date_claim: '2025-03-10 and more' }, []],
  [{ amount: 101, type: 2 }, ['amount']],
  [{ amount: 0, coupon_code: '', expired_date_claim: '2025-11-31' }, ['coupon_code', 'amount', 'expired_date_claim']],
  [{ first_order_only: 'SELLER' as const }, ['first_order_only']],
])('the coupon %j has errors at %j', (changes, fields) =>
  expect(Object.keys(couponErrors({ ...couponValues(), coupon_name: 'A', coupon_code: 'A', amount: 1, ...changes }))).toEqual(
    fields,
  ),
);
