import { ApiError } from '@/core/api/envelope';
import { formatIdr } from '@/lib/numbers/money';
import { commissionErrorMessage } from './errors';
import { ledgerCsv } from './report/commissionCsv';
import { type PayoutChoice, payoutDays } from './report/periods';
import { listedStaff } from './rules/listedStaff';
import { type CommissionRuleDraft, draftBody, draftError, draftFrom } from './rules/ruleDraft';

test.each<[CommissionRuleDraft['type'], string, string, RegExp | null]>([
  ['PERCENT', '100', '0', null],
  ['PERCENT', '2.5', '.5', null],
  ['PERCENT', '100.01', '', /default rule/],
  ['PERCENT', '', '1', /default rule/],
  ['PERCENT', '1.2.3', '1', /default rule/],
  ['FLAT', '1000000', '1', null],
  ['FLAT', '-1', '1', /default rule/],
  ['NONE', '', '', /Kopi/],
  ['FLAT', '0', '101', /Kopi/],
])('a %s rule with the value "%s" and a category with the value "%s" is checked correctly', (type, typed, value, problem) => {
  const error = draftError({ type, value: typed, categories: [{ category_id: 3, name: 'Kopi', value }] }, 'en');
  expect(error).toEqual(problem && expect.stringMatching(problem));
});

test('unedited rules are sent back unchanged, and hidden values are not sent', () => {
  const rules = { default: { type: 'PERCENT', value: 2.5 } as const, categories: [{ category_id: 3, value: 0 }] };
  expect(draftBody(draftFrom(rules))).toEqual(rules);
  expect(draftBody({ ...draftFrom(rules), type: 'NONE' }).default).toBeNull();
});

test("staff without a listed account come last, and the shop's rules apply to staff with empty rules", () => {
  const ownRules = { staff_id: 9, default: null, categories: [{ category_id: 1, value: 5 }] };
  expect(listedStaff([{ id: 1, staff_username: 'ani' }], [ownRules, { staff_id: 1, default: null }])).toEqual([
    { id: 1, name: 'ani' },
    { id: 9, name: '#9', rules: ownRules },
  ]);
});

test.each<[PayoutChoice, string, string, string[] | null]>([
  ['last7', '', '', ['2025-03-08', '2025-03-14']],
  ['lastMonth', '', '', ['2025-02-01', '2025-02-28']],
  ['custom', '2025-03-14', '2025-03-14', ['2025-03-14', '2025-03-14']],
  ['custom', '2025-03-01', '2025-03-15', null],
  ['custom', '2025-03-02', '2025-03-01', null],
  ['custom', '2025-02-30', '2025-03-05', null],
])('early on 15 March in the shop, a payout for %s from "%s" to "%s" has the right days', (choice, from, to, days) => {
  const now = Date.parse('2025-03-14T18:00:00Z');
  expect(payoutDays(choice, { from, to }, 'Asia/Jakarta', now)).toEqual(days && { from: days[0], to: days[1] });
});

test.each([
  [403, 'not_a_staff_account', 'not a staff login'],
  [403, 'OTHER', 'may not'],
  [409, 'AMOUNT_CHANGED', formatIdr(0)],
  [500, '', 'Server says'],
])('an error with status %i and code "%s" has the right text', (status, code, words) =>
  expect(commissionErrorMessage(new ApiError('Server says', status, { code }), 'en')).toContain(words),
);

test('a name in the exported ledger cannot run as a formula, and amounts are exported unchanged', () => {
  const entry = { id: 1, occurred_at: '2025-03-01 10:00', staff_name: '=A1', type: 'PAYOUT', amount: -500, note: 'a, b' };
  expect(ledgerCsv({ from: 'a', to: 'b' }, [entry]).text.split('\n')[1]).toBe(`2025-03-01 10:00,'=A1,PAYOUT,,,-500,"a, b"`);
});
