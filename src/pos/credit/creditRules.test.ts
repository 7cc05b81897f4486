/*
 * Checks the credit rules as plain functions, without a server or a rendered screen. The tables
 * pair an input with its expected result, and several rows sit right on a limit. The last test
 * ties the messages to the phrase list, so it can fail when only a text changes.
 */
import { translateText } from '@/pos/phrases/translate';
import {
  CREDIT_MESSAGES,
  creditErrorMessage,
  creditOption,
  filterPaymentList,
  isCreditRefusal,
  isCreditSupportedShop,
  newRequestId,
  paymentBody,
  termsLabel,
  validatePayment,
} from './creditRules';

const account = { status: 'ACTIVE', available_credit: '500000', overdue_days: 3 };

// `sale` is spread last, so a row replaces the shared account or the 3 grace days as a whole. The
// third row thus has only a negative credit, which counts as 0 and leaves the full 10 short. The
// fifth is also 3 days overdue with no grace, and shows that a block takes precedence.
test.each([
  [{ total: 500_000 }, [true, null, 500_000, 0, 'ok']],
  [{ total: 700_000 }, [true, 'over_limit', 500_000, 200_000, 'ok']],
  [{ total: 10, account: { available_credit: -5 } }, [true, 'over_limit', 0, 10, 'ok']],
  [{ graceDays: 2, total: 700_000 }, [false, 'overdue', 500_000, 0, 'overdue']],
  [{ graceDays: 0, account: { ...account, status: 'blocked' } }, [false, 'blocked', 500_000, 0, 'blocked']],
  [{ supported: false }, [false, null, 0, 0, 'none']],
  [{ hasCustomer: false }, [false, null, 0, 0, 'none']],
  [{ account: null }, [false, null, 0, 0, 'none']],
])('the credit offer for %j is correct', (sale, [show, note, available, shortBy, state]) =>
  expect(creditOption({ account, graceDays: 3, ...sale })).toEqual({ show, note, available, shortBy, state }),
);

test('only some kinds of shops offer "on account", and the payment method is found by its code', () => {
  const shops = [undefined, { shopType: 'DIGITAL' }, { shopType: 'rental' }, { isFnb: true }];
  expect(shops.map((shop) => isCreditSupportedShop(shop))).toEqual([true, true, false, false]);
  const methods = [{ mst_payments: { code: 'ON_ACCOUNT' } }, { code: 'cash' }, { code: 'on_account' }];
  expect(filterPaymentList(methods, false)).toEqual([{ code: 'cash' }]);
  expect(filterPaymentList(methods, true)).toBe(methods);
  expect([30, 0, 'x'].map((days) => termsLabel(days))).toEqual(['Net 30 days', 'Due on receipt', 'Due on receipt']);
});

// The code must match in upper case, so `credit_blocked` falls back to the message it came with.
// `constructor` is a name that plain objects inherit, and it must not be taken for one of the
// messages.
test.each([
  [{ code: 'CREDIT_OVERDUE' }, 'This customer has an overdue invoice (0 days). Collect payment first.', true],
  [
    { response: { data: { code: 'CREDIT_LIMIT_EXCEEDED', credit: { available: 250_000.4, requested: 1_300_000 } } } },
    'Over the credit limit. Available credit is Rp250,000, this order is Rp1,300,000.',
    true,
  ],
  [{ code: 'credit_blocked', message: 'Their words' }, 'Their words', false],
  [{ code: 'constructor' }, '', false],
])('the refusal %j has the correct message', (refusal, text, isOfCredit) => {
  expect(creditErrorMessage(refusal)).toBe(text);
  expect(isCreditRefusal(refusal)).toBe(isOfCredit);
});

// The fourth row fails both the amount check and the debt check, and so fixes their order.
test.each([
  [100, 100, 'CASH', null],
  [101, 100, 'CASH', 'OVERPAYMENT'],
  [1, 0, 'OTHER', 'NOTHING_OUTSTANDING'],
  [0, 0, 'CASH', 'VALIDATION_ERROR'],
  [1, 100, 'CARD', 'VALIDATION_ERROR'],
])('a payment of %d by a customer who owes %d, with the method %s, has the error code %s', (amount, outstanding, method, code) =>
  expect(validatePayment({ amount, outstanding, method })).toBe(code),
);

// `toStrictEqual` matters for the key that is left out: `toEqual` would also accept `reference:
// undefined`.
test('an empty reference is left out of the request, and spaces around a reference are removed', () => {
  const body = (reference: string) => paymentBody({ customerId: 1, amount: '5', method: 'CASH', reference, requestId: 'r' });
  expect(body('')).toStrictEqual({ customer_id: 1, amount: 5, method: 'CASH', request_id: 'r' });
  expect([body(' BCA 1 ').reference, body('  ').reference]).toEqual(['BCA 1', '']);
  expect(newRequestId()).toMatch(/^pos-[0-9a-z]{8,}-[0-9a-z]{1,6}$/);
});

// A text that comes back unchanged counts as untranslated, so a new message needs its Indonesian
// phrase too.
test('every refusal has an Indonesian text', () =>
  expect(Object.values(CREDIT_MESSAGES).filter((text) => translateText(text, 'id') === text)).toEqual([]));
