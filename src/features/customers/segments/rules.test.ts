import { buildRules, conditionsOf, parseSegmentRules, type RuleKey, type SegmentCondition } from './rules';
import { describeRules } from './ruleTexts';

type Typed = Partial<Record<RuleKey, SegmentCondition['value']>>;
const conditions = (typed: Typed) => Object.entries(typed).map(([key, value]) => ({ key: key as RuleKey, value }));
const INCOMPLETE = 'segments.conditionIncomplete';

test.each<Typed>([
  { order_count_gte: '' },
  { order_count_gte: '1a' },
  { membership_id: null },
  { pass_status: '' },
  { birthday_month: 0 },
  { birthday_month: 13 },
])('the preview ignores the incomplete condition %j, and a save refuses it', (typed) => {
  expect(buildRules(conditions(typed))).toEqual({ rules: {} });
  expect(buildRules(conditions(typed), { strict: true })).toEqual({ error: INCOMPLETE, key: Object.keys(typed)[0] });
});

test.each<[Typed, object]>([
  [
    { order_count_gte: ' 12 ', has_email: false, birthday_month: 12 },
    { rules: { order_count_gte: 12, has_email: false, birthday_month: 12 } },
  ],
  [{ pass_ends_in_days: '0', last_checkin_days_lt: '3650' }, { rules: { pass_ends_in_days: 0, last_checkin_days_lt: 3650 } }],
  [{ pass_ends_in_days: '366' }, { error: INCOMPLETE, key: 'pass_ends_in_days' }],
  [{ last_checkin_days_lt: '0' }, { error: INCOMPLETE, key: 'last_checkin_days_lt' }],
  [{ last_checkin_days_gt: '7', last_checkin_days_lt: '7' }, { error: 'segments.daysOrder' }],
  [{ last_order_days_gt: '30', last_order_days_lt: '30' }, { error: 'segments.daysOrder' }],
  [{ total_spend_gte: '100', total_spend_lte: '100' }, { rules: { total_spend_gte: 100, total_spend_lte: 100 } }],
  [{ total_spend_gte: '200', total_spend_lte: '100' }, { error: 'segments.spendOrder' }],
  [
    { total_spend_gte: '200', total_spend_lte: '100', last_checkin_days_gt: '5000' },
    { error: INCOMPLETE, key: 'last_checkin_days_gt' },
  ],
  [{ viewed_not_bought_days: '366' }, { error: 'segments.viewedRange', key: 'viewed_not_bought_days' }],
  [{ viewed_not_bought_days: '14', last_order_days_lt: '14' }, { error: 'segments.viewedContradicts' }],
  [{ viewed_not_bought_days: '14', last_order_days_lt: '15' }, { rules: { viewed_not_bought_days: 14, last_order_days_lt: 15 } }],
])('the conditions %j result in %j', (typed, result) => {
  expect(buildRules(conditions(typed), { strict: true })).toEqual(result);
  expect(buildRules(conditions(typed))).toEqual(result);
});

test.each([
  [
    '{"has_phone":"0","pass_status":"active","order_count_gte":"2.5","city":"Solo"}',
    { has_phone: false, pass_status: 'ACTIVE', order_count_gte: 3 },
  ],
  [
    { no_orders: 'true', has_email: '', pass_status: 'LOST', total_spend_lte: 0, membership_id: [], birthday_month: 13 },
    { no_orders: true, total_spend_lte: 0, birthday_month: 13 },
  ],
  ['not json', {}],
  [7, {}],
  [null, {}],
])('the stored rules %j are read as %j', (stored, rules) => expect(parseSegmentRules(stored)).toEqual(rules));

test('opening and saving a segment changes none of its rules, and the rules are always listed in the same order', () => {
  const rules = {
    has_phone: false,
    pass_status: 'ACTIVE',
    birthday_month: 3,
    purchased_product_id: 42,
    membership_id: 2,
    total_spend_gte: 1500,
    order_count_gte: 0,
  };
  expect(buildRules(conditionsOf(rules), { strict: true })).toEqual({ rules });
  expect(describeRules(rules, 'en', { memberships: [{ id: 2, label: 'Gold' }] })).toEqual([
    'At least 0 orders',
    'Spent at least Rp1.500',
    'Member level: Gold',
    'Bought #42',
    'Birthday in March',
    'Plan status: Active',
    'Has no phone number',
  ]);
});
