import { computeCheckoutTotals, computeSubmitAmount } from './totals';

const lines = [
  { product_id: 1, qty: 2, unit_price: 300, products: { product_category_id: 7, seller_id: 3 } },
  {
    product_id: 2,
    qty: 1,
    unit_price: 350,
    addon_data: { 1: { addon_details: { 1: { price: 25, qty: 2 } } } },
    products: { product_category_id: 8 },
  },
];
const taxed = { tax_rate: 11, service_charge_rate: 5 };
const tenth = { type: 2, amount: 10 };

test.each([
  ['no lines', { lines: [], shop: taxed, deliveryFee: '80', paymentFee: 'x' }, 80],
  ['tax and service on top', { shop: taxed }, 1166],
  ['tax and service inside', { shop: { ...taxed, tax_inclusive: '1' } }, 1000],
  ['a coupon before tax, fees after', { shop: { tax_rate: 10 }, coupon: tenth, deliveryFee: 80, paymentFee: 4 }, 1074],
  ['a coupon worth more than the goods', { shop: taxed, coupon: { type: 1, amount: 5000 }, deliveryFee: 80 }, 80],
  ['a coupon for one category', { coupon: { ...tenth, category_id: '8.0' } }, 960],
  ['a coupon for one product', { coupon: { ...tenth, product_id: '2' } }, 960],
  [
    'a coupon for one category, whose lines do not reach its minimum',
    { coupon: { ...tenth, category_id: 8, minimum_transaction: 500 } },
    1000,
  ],
  ["a seller's coupon in a marketplace", { coupon: { ...tenth, seller_id: 3 }, multivendor: true }, 940],
  ["a seller's coupon in a shop that is no marketplace", { coupon: { ...tenth, seller_id: 3 } }, 1000],
  [
    'a coupon for one seller and one category, without a line that has both',
    { coupon: { ...tenth, seller_id: 3, category_id: 8 }, multivendor: true },
    1000,
  ],
])('total: %s', (_name, order, grandTotal) => expect(computeCheckoutTotals({ lines, ...order }).grandTotal).toBe(grandTotal));

test('only a coupon with a discount can be reported as not matching the order', () => {
  const missed = (type: number) =>
    computeCheckoutTotals({ lines, coupon: { type, amount: 5, category_id: 9 } }).couponQuote.mismatch;
  expect([1, 2, 3].map(missed)).toEqual([true, true, false]);
});

const scoped = { ...tenth, category_id: 7 };
const byProvider = { id: 1, fee: 40, mst_payments: { mst_payment_provider_id: 1 } };
test.each([
  ['with a coupon for all goods, the request contains no total', { coupon: tenth }, 940, undefined],
  ['with a coupon for one product, the request contains no total', { coupon: { ...tenth, product_id: 1 } }, 980, undefined],
  ['points never pay more than the total', { coupon: tenth, usePoints: true, points: 5000 }, 0, undefined],
  [
    "with a coupon for one category, the request contains the total with the shop's own fee",
    { coupon: scoped, payment: { id: 1, fee: 40 } },
    980,
    980,
  ],
  [
    "with a coupon for one category, the total in the request lacks the provider's fee",
    { coupon: scoped, payment: byProvider, usePoints: true, points: 100 },
    840,
    840,
  ],
  [
    "the back end's total replaces the till's for the same coupon",
    { coupon: scoped, override: { couponId: '5', grandTotal: 0 } },
    0,
    0,
  ],
  ["the back end's total is ignored for another coupon", { coupon: scoped, override: { couponId: 6, grandTotal: 1 } }, 940, 940],
])('%s', (_name, order, amountDue, totalInRequest) => {
  const totals = computeCheckoutTotals({ lines, coupon: order.coupon, paymentFee: 40 });
  const amount = computeSubmitAmount({ totals, lines, couponId: 5, ...order });
  expect([amount.amountDue, amount.extraBody.grand_total]).toEqual([amountDue, totalInRequest]);
});
