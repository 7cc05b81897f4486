/*
 * Checks the pure rules behind the money screens by calling them with literal values, without
 * rendering a screen or sending a request. The payment rules join methods with shop settings, read
 * typed fees and turn a stored gateway account into a request body and back into messages. The
 * expense rules settle which day and month an expense belongs to and repair incomplete stored
 * values. The last test covers how an account number and its bank are displayed.
 */
import { accountMask, bankOf } from './bankAccounts/accountWords';
import { expenseBody, expenseDay, expenseFaults, expenseValues, monthTotal } from './expenses/expenseRules';
import { mainAccount, reportTest, stripeBody, toStripeForm } from './paymentMethods/gatewayForms';
import { feeOf, findMethods, joinMethods } from './paymentMethods/records';

test('each payment method has the latest setting of the shop', () => {
  // Ids match across numbers and texts, so 3 joins '3' and '4' joins 4. Of the two settings for 3
  // the later one wins, which gives the fee 2500 and not 1. The setting for 9 belongs to no method
  // and adds no row.
  const methods = joinMethods(
    [{ id: 1 }, { id: '3', payment_name: 'Transfer' }, { id: 4, payment_name: 'QRIS' }],
    [
      { mst_payment_id: 3, status: 0, fee: 1 },
      { mst_payment_id: 3, status: '1', fee: '2500.00', payment_account: { account_no: '883', account_name: 'Sari' } },
      {
        mst_payment_id: '4',
        status: 'true',
        payment_account: 'x',
        mst_payments: { mst_payment_provider: { provider_code: 'stripe' } },
      },
      { mst_payment_id: 9, status: 1 },
    ],
  );
  expect(methods).toMatchObject([
    { payment_name: 'Unnamed payment method', is_active: false, fee: 0, provider_code: null },
    { is_active: true, fee: 2500, payment_account: { account_no: '883', link_url: '' } },
    { is_active: false, provider_code: 'stripe', payment_account: { account_no: '' } },
  ]);
  // The search ignores case and outer spaces and looks at the holder's name. The account number
  // 883 finds nothing, although its method is active.
  expect([' SARI', '883'].map((search) => findMethods(methods, 'active', search).length)).toEqual([1, 0]);
});

test('the dots in "2.500" group thousands, and the dot in "12.5" is the decimal sign', () => {
  // A dot groups thousands only where the digits allow it: 0.125 starts with a zero and stays a
  // fraction, and 2500.000 has four digits before the dot, so it is 2500.
  expect(['2.500', ' 1.250.000', '0.125', '2500.000'].map(feeOf)).toEqual([2500, 1_250_000, 0.125, 2500]);
  expect(['12.5', ' 7 ', ''].map(feeOf)).toEqual([12.5, 7, 0]);
  // A fee that cannot be read gives undefined, not 0. The filter keeps the accepted texts, so a
  // failure names them.
  expect(['1,5', '-3', '.5', '5.', '1e3', '1.2.500'].filter((typed) => feeOf(typed) !== undefined)).toEqual([]);
});

test('an empty field of the Stripe form keeps the stored key, and a pasted key is sent without its mask and spaces', () => {
  const account = mainAccount([{ id: 1 }, { id: 2, is_default: '1', publishable_key: 'pk', secret_key_masked: '••ab' }]);
  // The account with id 2 is chosen because its is_default is '1'. The blank secret key becomes an
  // empty text, while the missing account_label becomes null.
  expect(stripeBody({ ...toStripeForm(account), secret_key: ' ', webhook_secret: 'whsec_1\n' })).toEqual({
    account_id: null,
    publishable_key: 'pk',
    secret_key: '',
    webhook_secret: 'whsec_1',
    account_label: null,
    is_sandbox: false,
    is_default: true,
  });
});

// A missing status counts as a success. The outer message goes before the inner one, and the given
// texts are used if there is neither.
test.each([
  [{}, true, 'yes'],
  [{ status: false }, false, 'no'],
  [{ status: false, data: { message: 'inner' } }, false, 'inner'],
  [{ message: 'outer', data: { message: 'inner' } }, true, 'outer'],
])('the result of the key test %j is shown', (response, ok, message) =>
  expect(reportTest(response, { valid: 'yes', invalid: 'no' })).toEqual({ ok, message }),
);

test("an expense counts in the month of the phone's calendar", () => {
  // Months count from 0, so this is 1 March, 00:30 local time. At UTC+7 the ISO text reads
  // 2025-02-28T17:30, and taking the day from the text would put the expense in February.
  const justAfterMidnight = new Date(2025, 2, 1, 0, 30).toISOString();
  expect([null, justAfterMidnight, 'entah kapan saja'].map(expenseDay)).toEqual(['', '2025-03-01', 'entah kapa']);
  const rows = [
    { id: 1, date: justAfterMidnight, amount: '1500.00' },
    { id: 2, date: '2025-02-28', amount: 7 },
    { id: 3, date: '2025-03-31' },
  ];
  // The missing amount counts as 0 and the 7 of February is left out, so 1500 remains.
  expect(monthTotal(rows, '2025-03')).toBe(1500);
});

test('an incomplete stored expense opens with values that can be saved', () => {
  const form = expenseValues({ id: 1, expense_name: ' Gas ', date: '2025-02-28', amount: 1500.6, category: 'Fuel', notes: '  ' });
  expect(expenseBody(form)).toEqual({ expense_name: 'Gas', date: '2025-02-28', amount: 1501, category: 'Other', notes: null });
  // 2025 has no 29 February and 2025-2-3 lacks the zeros, so both are faults. An empty date is
  // accepted here.
  expect(['2025-02-29', '2025-2-3', '', '2024-02-29'].map((date) => 'date' in expenseFaults({ ...form, date }))).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

test('an account shows its last four digits, and the bank from the list if the account names no bank', () => {
  // Only digits count: 0012-3456-789 ends in 6789 once the hyphens are gone. A number of four
  // digits is shown whole.
  expect(['1234', '12345', '0012-3456-789', 'abc', null].map(accountMask)).toEqual([
    '1234',
    '•••• 2345',
    '•••• 6789',
    '•••• ----',
    '•••• ----',
  ]);
  expect(bankOf({ id: 1, bank_id: '2' }, [{ value: 2, text: '', name: 'Mandiri', code: 'mdr', logo_url: null }])).toEqual({
    name: 'Mandiri',
    code: 'mdr',
  });
});
