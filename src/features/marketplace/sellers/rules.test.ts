/*
 * Checks the pure rules for commissions, balances, statuses, shop types and document validity with
 * tables of inputs and expected results. Nothing is rendered or requested, and the validity cases
 * pass in a fixed day, so the results do not depend on the clock.
 */
import { documentValidity } from './documents/rules';
import { allowedActions, effectiveCommission, indexBalances, readCommission, sellerShopType } from './rules';

const SHOP = { seller_commission_type: 'flat', seller_commission_value: '1500' };

// A type without a value counts as incomplete, so the first seller gets the shop's pair, not a mix
// of both. An empty type is not null, so the second seller keeps its own 5 and the type falls back
// to PERCENT.
test.each([
  [{ commission_type: 'PERCENT', commission_value: null }, SHOP, { type: 'FLAT', value: 1500, inherited: true }],
  [{ commission_type: '', commission_value: '5.00' }, SHOP, { type: 'PERCENT', value: 5, inherited: false }],
  [{ commission_type: 'FLAT', commission_value: 0 }, SHOP, { type: 'FLAT', value: 0, inherited: false }],
  [{}, undefined, { type: 'PERCENT', value: 0, inherited: true }],
])('the commission of %j is right', (seller, shop, commission) => {
  expect(effectiveCommission({ id: 1, ...seller }, shop)).toEqual(commission);
});

// An empty text needs its own check, because `Number('')` is 0 and would pass as a valid
// commission.
test.each([
  ['PERCENT', '12.5', 12.5],
  ['PERCENT', '100', 100],
  ['PERCENT', '0', 0],
  ['PERCENT', '100.5', null],
  ['PERCENT', '', null],
  ['FLAT', '2500000', 2_500_000],
  ['FLAT', '2.5', 3],
  ['FLAT', '', null],
] as const)('a %s commission typed as "%s" is read as %p', (type, typed, value) =>
  expect(readCommission(type, typed)).toBe(value),
);

test('the balance of a seller is found in each format of the response', () => {
  // Seller 3 occurs twice, and the later entry wins. The entry without a seller id and the null
  // are dropped.
  const last = { seller_id: 3, available: 2 };
  expect(indexBalances([{ seller_id: 3, available: 1 }, { available: 9 }, null, last])).toEqual({ 3: last });
  expect(indexBalances({ 3: last })).toEqual({ 3: last });
  expect(indexBalances(null)).toEqual({});
});

test('older and unknown statuses have actions, and shop types ignore upper and lower case', () => {
  expect(['1', '0', 'rejected', ''].map(allowedActions)).toEqual([
    ['suspend'],
    ['reactivate'],
    ['approve'],
    ['approve', 'reject'],
  ]);
  expect(['fnb', 'RETAIL', undefined].map(sellerShopType)).toEqual(['FNB', null, null]);
});

// The soon flag covers 31 March, 30 days ahead, but not 1 April, 31 days ahead. The EXPIRED status
// wins over a date that is still in the future.
test.each([
  [{ status: 'EXPIRED', expires_at: '2027-01-01' }, /^Expired .*2027$/, true],
  [{ status: 'APPROVED', expires_at: '2026-03-01' }, /^Expired/, true],
  [{ status: 'APPROVED', expires_at: '2026-03-31' }, /^Expires/, true],
  [{ status: 'APPROVED', expires_at: '2026-04-01', issued_at: '2025-04-01' }, /^Issued .*2025 · Expires .*2026$/, false],
  [{ status: 'PENDING', valid_days: 90 }, /^Valid for 90 days$/, false],
])('the validity of the document %j is right on 1 March', (document, text, soon) => {
  expect(documentValidity(document, '2026-03-01', 'en')).toEqual({ text: expect.stringMatching(text), soon });
});

test('an approved document without dates has no validity line', () => {
  expect(documentValidity({ status: 'APPROVED', valid_days: 90 }, '2026-03-01', 'en')).toBeNull();
});
