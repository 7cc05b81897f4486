/*
 * Checks the tier rules with tiers written in a short notation, which `drafts` turns into form
 * rows. The tables cover the errors and prices of `checkDraft` and the suggestions of `nextDraft`.
 */
import { checkDraft, type DraftTier, describeTier, nextDraft, tierUnitPrice } from './tierRules';

/** "10@5%" means 5% off for 10 or more pieces. "20@9000" means 9000 per piece for 20 or more pieces. */
const drafts = (text: string) =>
  (text.match(/\S+/g) ?? []).map((step): DraftTier => {
    // A missing part becomes an empty text, as in an unfinished form row. A decimal comma stays,
    // so that `checkDraft` has to convert it.
    const [min_qty, value] = step.replace('%', '').split('@');
    return { min_qty, value, discount_type: step.endsWith('%') ? 'PERCENT' : 'PRICE' };
  });

// In the second case, the repeated 20 gets no price, so the limit stays at 9000 and 9200 counts as
// a rise. A row with a bad value still sets the previous quantity, as the last case shows.
test.each([
  ['', 10_000, [], []],
  ['10@5% 20@10% 20@8000 30@9200', 10_000, [null, null, 'duplicateQty', 'priceRises'], [9500, 9000, null, 9200]],
  ['5@10000', 10_000, ['priceNotBelow'], [10_000]],
  ['5@9000 6@10%', 10_000, [null, null], [9000, 9000]],
  ['5@100% 6@99,999% 7@0,001%', 10_000, ['percentRange', 'percentRange', 'value'], [null, null, null]],
  ['10@5% 15@3% 20@9000 30@9500', 0, [null, null, null, 'priceRises'], [null, null, 9000, 9500]],
  ['1@5% @5% 2.5@5%', 0, ['minQty', 'minQty', 'minQty'], [null, null, null]],
  ['2@ 3@0 4@x 5@12.5', 0, ['value', 'value', 'value', 'value'], [null, null, null, null]],
  ['20@% 20@5% 10@5%', 0, ['value', 'duplicateQty', 'order'], [null, null, null]],
])('the wholesale tiers "%s" for a product that costs %d have the errors %j and the prices %j', (text, base, issues, prices) =>
  expect(checkDraft(drafts(text), base)).toMatchObject({ issues, prices, valid: !issues.some(Boolean) }),
);

test('only valid tiers are sent, as numbers', () =>
  expect(checkDraft(drafts('5@7,5% 5@9000 9@8.126%'), 10_000).inputs).toEqual([
    { min_qty: 5, discount_type: 'PERCENT', value: 7.5 },
    { min_qty: 9, discount_type: 'PERCENT', value: 8.13 },
  ]));

// The quantity doubles and the type is kept, but the value stays empty. Without a usable quantity,
// the minimum of 2 is suggested.
test.each([
  ['', '2@%'],
  ['10@9000', '20@'],
  ['@9000', '2@'],
])('if the tiers are "%s", the add button appends "%s"', (rows, next) => expect([nextDraft(drafts(rows))]).toEqual(drafts(next)));

test('wholesale prices are whole numbers and never negative', () => {
  // 10% off 999 is 899.1, rounded to 899. 120% off would be -199.8, which is raised to 0.
  expect([tierUnitPrice('PERCENT', 10, 999), tierUnitPrice('PERCENT', 120, 999)]).toEqual([899, 0]);
  expect(describeTier({ discount_type: 'PRICE', value: 12_499.6 }, 'id')).toBe('Rp 12.500');
});
