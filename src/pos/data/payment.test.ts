import { newCartSession } from '@/pos/cart/newCartSession';
import { buildCashSuggestions } from '@/pos/checkout/cashSuggestions';
import { buildNextOrderState } from '@/pos/navigation/nextOrder';
import { applyCashKey, getPaymentFlow, isCashTendered, nextPaymentPollDelay } from './payment';

test.each([
  [{ mst_payments: { code: 'cash' } }, 'cash'],
  [{ mst_payment_id: '1' }, 'cash'],
  [{ mst_payment_id: 7, mst_payments: { payment_name: 'Uang TUNAI' } }, 'cash'],
  [{ mst_payments: { id: 11 } }, 'qris'],
  [{ payments: { mst_payment_id: 11 } }, 'qris'],
  [{ mst_payment_id: 5, code: 'QRIS_static' }, 'qris'],
  [{ mst_payment_id: 2, payments: { mst_payment_id: 11 } }, 'other'],
  [null, 'other'],
])('the payment %j counts as %s', (payment, flow) => expect(getPaymentFlow(payment)).toBe(flow));

test.each([
  ['', '000', ''],
  ['5', '000', '5000'],
  ['12345678901', '000', '123456789010'],
  ['123456789012', '3', '123456789012'],
  ['5', 'back', ''],
  ['', 'back', ''],
  ['Rp 50.000', '.', '50000'],
  ['50', 'clear', ''],
])('with "%s" typed, the key %s results in "%s"', (text, key, next) => expect(applyCashKey(text, key)).toBe(next));

test.each([
  [true, 500, 425, true],
  [true, 425, 425, true],
  [true, 424, 425, false],
  [true, 500, 0, false],
  [false, 500, 425, false],
])('paid in cash: %s, received: %d, due: %d, so the money is enough: %s', (isCash, cashReceived, amountDue, tendered) =>
  expect(isCashTendered({ isCash, cashReceived, amountDue })).toBe(tendered),
);

test.each([
  [12_300, [12_300, 15_000, 20_000, 50_000]],
  [20_000, [20_000, 50_000, 100_000]],
  [137_499.5, [137_500, 140_000, 150_000, 200_000]],
  [0, []],
  [-1, []],
])('if %d is due, the suggested cash amounts are %j', (due, tenders) => expect(buildCashSuggestions(due)).toEqual(tenders));

test('an unpaid order is checked less often after two minutes, and not at all after fifteen', () => {
  expect([-1, 'x', 119_999, 120_000, 899_999, 900_000].map(nextPaymentPollDelay)).toEqual([3000, 3000, 3000, 6000, 6000, null]);
});

test.each([
  [['A', 'AddOrderPosPage', 'B', 'Detail'], ['A']],
  [['A', 'Detail'], ['A']],
  [['Detail'], []],
  [[], []],
])('of the open pages %j, the next order keeps %j', (names, kept) => {
  const params = { cart_session: newCartSession(() => 0.999) };
  expect(buildNextOrderState({ routes: names.map((name) => ({ name })) }, { params })).toEqual({
    routes: [...kept.map((name) => ({ name })), { name: 'AddOrderPosPage', params: { cart_session: '9999999999' } }],
    index: kept.length,
  });
});
