import { couponDiscount } from './coupon';

test.each([
  ['a percentage', { type: 2, amount: 10 }, 5000, 500],
  ['a capped percentage', { type: '2', amount: 10, max_amount: 300 }, 5000, 300],
  ['a percentage, rounded up from half a rupiah', { type: 2, amount: 10, max_amount: null }, 12_345, 1235],
  ['a fixed amount, but not more than the order', { type: 1, amount: 50_000 }, 30_000, 30_000],
  ['0 below the minimum of the coupon', { type: 1, amount: 5000, minimum_transaction: 30_001 }, 30_000, 0],
  ['0 if the amount of the coupon is negative', { type: 1, amount: -5000 }, 30_000, 0],
  ['0 for an unknown type', { type: 3, amount: 5000 }, 30_000, 0],
  ['0 if there is no coupon', null, 30_000, 0],
])('the discount of a coupon is %s', (_, coupon, amount, expected) => {
  expect(couponDiscount(coupon, amount)).toBe(expected);
});
