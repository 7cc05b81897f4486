/*
 * Pins down the rules for a row of seller payouts as plain function calls, without rendering. The
 * tables cover which actions a status allows, what blocks an approval, and how search and order
 * work. The last test covers the texts of rows with missing fields.
 */
import { approvalBlock, balanceLine, filterPayouts, payoutLine, primaryFor, sellerName, statusLabel } from './payoutRows';
import type { SellerWithdrawal } from './records';
import { sellerWithdrawalActions } from './rules';

// Mixed case is deliberate input, as statuses are compared in lower case. "FAILED" has no
// translated label and appears as it came, while a missing status becomes a dash.
test.each([
  ['requested', true, false, true, 'Requested'],
  ['Pending', true, false, true, 'Pending'],
  ['APPROVED', false, true, true, 'Approved'],
  ['paid', false, false, false, 'Paid'],
  ['CANCELED', false, false, false, 'Canceled'],
  ['FAILED', false, false, false, 'FAILED'],
  [undefined, false, false, false, '-'],
])('the status %s offers the right actions and has the right label', (status, approve, pay, reject, label) => {
  expect(sellerWithdrawalActions(status)).toEqual({ approve, pay, reject });
  expect(statusLabel({ id: 1, status }, 'en')).toBe(label);
});

// The limit is inclusive: 100 of 100 passes and 99 blocks. The text "99" is not a number, so that
// balance counts as unknown and does not block. If both obstacles apply, the balance is reported
// first.
test.each<[Partial<SellerWithdrawal>, string | null, string | null]>([
  [{ available: 100 }, null, 'approve'],
  [{ available: 99 }, 'exceedsBalance', null],
  [{ available: '99' }, null, 'approve'],
  [{ bank_verified: null }, null, 'approve'],
  [{ bank_verified: false }, 'bankNotVerified', null],
  [{ available: 0, bank_verified: false }, 'exceedsBalance', null],
  [{ status: 'APPROVED', available: 0 }, null, 'pay'],
  [{ status: 'REJECTED' }, null, null],
])('a request of 100 with %j shows the right obstacle, and a tap starts the right action', (fields, block, move) => {
  // The fields of a case come last, so they override the default status.
  const row = { id: 1, amount: '100.00', status: 'REQUESTED', ...fields };
  expect([approvalBlock(row), primaryFor(row)]).toEqual([block && `sellerWithdrawals.${block}`, move]);
});

const ROWS: SellerWithdrawal[] = [
  { id: 1, status: 'PAID', amount: 1_250_000, payout_ref: 'TRF-9', sellers: { display_name: 'Ujang' } },
  { id: 2, status: 'pending', bank_name: 'BRI' },
  { id: 3, status: 'FAILED', rejected_reason: 'Salah nama' },
  { id: 4, status: 'REQUESTED' },
];

// Ids 2 and 4 are pending and therefore come before 1 and 3. An amount is found with or without
// its thousands separators.
test.each([
  ['all', '', [2, 4, 1, 3]],
  ['requested', '', [2, 4]],
  ['rejected', '', []],
  ['all', ' bri ', [2]],
  ['all', 'UJANG', [1]],
  ['all', 'salah', [3]],
  ['all', '1250000', [1]],
  ['all', '1.250.000', [1]],
  ['all', 'trf', [1]],
  ['all', 'Dibayar', [1]],
] as const)('with the filter "%s", the search for "%s" finds the requests %j', (filter, search, ids) => {
  expect(filterPayouts(ROWS, filter, search, 'id').map(({ id }) => id)).toEqual(ids);
});

// 19:14 UTC is 02:14 on the next day in Jakarta, seven hours ahead. A time that is already
// formatted must come back unchanged.
test('a row shows the known facts of an incomplete request', () => {
  expect([sellerName({ id: 1, seller_id: 7 }, 'id'), sellerName({ id: 1 }, 'en')]).toEqual(['Penjual #7', 'Seller #-']);
  expect(payoutLine({ id: 1, payout_channel: 'platform', payout_ref: 'A1' }, 'en')).toBe(
    'Via the platform · Transfer reference: A1',
  );
  expect(payoutLine({ id: 1, payout_channel: 'OTHER', requested_at: '', created_at: '2026-01-05' }, 'en')).toBe('5 Jan 2026');
  const request = { id: 1, requested_at: '2026-12-25T19:14:39.687Z' };
  expect(payoutLine(request, 'id', 'Asia/Jakarta')).toBe('26 Des 2026, 02.14');
  expect(payoutLine({ ...request, requested_at: '26 Des 2026, 02.14' }, 'id')).toBe('26 Des 2026, 02.14');
  expect(balanceLine({ available: 5 }, 'en')).toBeNull();
  // The total is the sum of both parts, 1,500 + 500 = 2,000, although one of them arrives as text.
  expect(balanceLine({ available: '1500.00', pending: 500 }, 'en')).toMatch(/1\.500.*500.*2\.000/);
});
