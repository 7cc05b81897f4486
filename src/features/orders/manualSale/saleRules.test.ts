import type { CreditAccount } from '../credit/records';
import { BLANK_SALE, creditRefusal, pricedLine, saleRequest } from './manualSaleForm';
import { computeOrderTotal, type OrderAmounts } from './orderTotals';
import { isOnAccountPayment } from './saleOptions';

const shop = { tax_rate: 11, service_charge_rate: 5 };
const capped = { id: 1, type: 2, amount: 10, max_amount: 5000 };
const fixed = { id: 2, type: 1, amount: 15_000 };
const full = { subtotal: 100_000, coupon: capped, shop, paymentFee: 2000, usePoints: true };
const mixed = {
  subtotal: 50_000,
  couponLines: [
    { total_price: 30_000, product_id: 5, product_category_id: '3', seller_id: 7 },
    { total_price: 20_000, product_category_id: 4 },
  ],
};

test.each<[string, OrderAmounts, object]>([
  ['tax on the service charge', { subtotal: 100_000, shop }, { taxAdded: 16_550, grandTotal: 116_550 }],
  ['no tax on the service charge', { subtotal: 100_000, shop: { ...shop, service_charge_taxable: 0 } }, { grandTotal: 116_000 }],
  [
    'tax within the prices',
    { subtotal: 116_550, shop: { ...shop, tax_inclusive: '1' } },
    { tax: { tax_amount: 11_550 }, grandTotal: 116_550 },
  ],
  ['half a rupiah of tax', { subtotal: 25, shop: { tax_rate: 10 } }, { grandTotal: 28 }],
  ['half a rupiah of discount', { subtotal: 12_345, coupon: capped }, { discount: 1235, grandTotal: 11_110 }],
  ['a coupon below its minimum', { subtotal: 100_000, coupon: { ...capped, minimum_transaction: 150_000 } }, { discount: 0 }],
  ['a coupon above the price', { subtotal: 9000, coupon: fixed, shop, deliveryFee: 700, paymentFee: 300 }, { grandTotal: 1000 }],
  ['some points', { ...full, points: 20_000 }, { totalBeforePoints: 112_723, pointsSpent: 20_000, grandTotal: 92_723 }],
  ['more points than needed', { ...full, points: 200_000 }, { pointsSpent: 112_723, grandTotal: 0 }],
  ['points that are kept', { ...full, points: 20_000, usePoints: false }, { pointsSpent: 0, grandTotal: 112_723 }],
  [
    "a category's coupon",
    { ...mixed, coupon: { ...fixed, category_id: 3, minimum_transaction: 20_000 }, shop: { tax_rate: 11 } },
    { discount: 15_000, taxAdded: 3850, grandTotal: 38_850 },
  ],
  [
    "a category's coupon whose minimum its category does not reach",
    { ...mixed, coupon: { ...fixed, category_id: 3, minimum_transaction: 40_000 } },
    { discount: 0 },
  ],
  ["a seller's coupon", { ...mixed, coupon: { ...capped, seller_id: 7 }, multivendor: true }, { discount: 3000 }],
  ['a coupon for one product', { ...mixed, coupon: { ...capped, product_id: '5' } }, { discount: 3000 }],
  [
    "a seller's coupon without a marketplace",
    { ...mixed, coupon: { ...capped, seller_id: 7 } },
    { discount: 0, couponMismatch: true },
  ],
  ['a coupon that takes no money off', { ...mixed, coupon: { id: 3, type: 3, category_id: 9 } }, { couponMismatch: false }],
  ['a total below zero', { subtotal: 1000, paymentFee: -2000 }, { isPayable: false }],
])('the total of a sale with %s is right', (_, order, totals) => expect(computeOrderTotal(order)).toMatchObject(totals));

const soap = { id: 7, price: '5000', discount_price: 4500 };

test.each([
  ['3', soap, undefined, 15_000, false],
  ['3', { ...soap, is_discount: 1 }, null, 13_500, false],
  ['3', { ...soap, is_discount: 1, effective_price: 0 }, { unit_price: '' }, 0, false],
  ['12', soap, { unit_price: '4000' }, 48_000, true],
  ['12', soap, { unit_price: 4000, price_rule: {} }, 48_000, false],
  ['', soap, undefined, 5000, false],
  ['0', soap, undefined, 5000, false],
])('a line has the price of the back end, or else of the catalogue (%#)', (qty, product, quote, total_price, isWholesale) =>
  expect(pricedLine({ key: 1, product_id: 7, qty }, product, quote)).toMatchObject({ total_price, isWholesale }),
);

test('the request contains only lines with a product, and a table only in a restaurant', () => {
  const lines = [7, null, 7].map((product_id, key) => ({ key, product_id, qty: key ? '' : '2' }));
  const values = { ...BLANK_SALE, lines, table: 4 };
  expect(saleRequest(values, 15_000, false).products.map(({ id, qty }) => `${qty} × ${id}`)).toEqual(['2 × 7', '1 × 7']);
  expect(saleRequest(values, 15_000, false)).not.toHaveProperty('fnb');
  expect(saleRequest({ ...values, orderType: 'TAKEAWAY' }, 0, true).fnb).toEqual({ order_type: 'TAKEAWAY', fnb_table_id: null });
});

test.each([
  [{ payment_name: 'Bayar Tempo' }, true],
  [{ payment_name: 'ON_ACCOUNT' }, true],
  [{ payment_name: 'Kasbon', mst_payment: { code: 'on_account' } }, true],
  [{ payment_name: 'Cash', code: 'cash' }, false],
])('the payment method %j sells on account: %s', (payment, expected) =>
  expect(isOnAccountPayment({ id: 1, ...payment })).toBe(expected),
);

const account = { status: 'ACTIVE', available_credit: 100_000, overdue_days: 40 } as CreditAccount;

test.each([
  [account, 100_000, undefined],
  [account, 100_001, 'CREDIT_LIMIT_EXCEEDED'],
  [{ ...account, status: 'BLOCKED' as const }, 1, 'CREDIT_BLOCKED'],
  [null, 1, 'CREDIT_NO_ACCOUNT'],
])('the credit account %j accepts a sale of %d, or refuses it with the right code', (given, total, code) =>
  expect(creditRefusal(given, total)?.code).toBe(code),
);
