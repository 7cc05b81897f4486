import { isOn } from '@/lib/net/flags';
import { readJsonRecord } from '@/lib/net/json';

const NUMBER_RULE_KEYS = [
  'last_order_days_gt',
  'last_order_days_lt',
  'order_count_gte',
  'total_spend_gte',
  'total_spend_lte',
  'viewed_not_bought_days',
  'pass_ends_in_days',
  'last_checkin_days_gt',
  'last_checkin_days_lt',
] as const;
const OPTION_RULE_KEYS = ['membership_id', 'purchased_product_id', 'purchased_category_id', 'pass_product_id'] as const;
const BOOLEAN_RULE_KEYS = ['has_phone', 'has_email', 'no_orders'] as const;

/** All rules, in the order in which the app offers and describes them. */
export const SEGMENT_RULE_KEYS = [
  ...NUMBER_RULE_KEYS,
  ...OPTION_RULE_KEYS,
  'birthday_month',
  'pass_status',
  ...BOOLEAN_RULE_KEYS,
] as const;

export type RuleKey = (typeof SEGMENT_RULE_KEYS)[number];
export type OptionRuleKey = (typeof OPTION_RULE_KEYS)[number];
type BooleanRuleKey = (typeof BOOLEAN_RULE_KEYS)[number];

/** The rules that the app offers only if the shop sells passes. */
export const PASS_RULE_KEYS: readonly RuleKey[] = [
  'pass_status',
  'pass_ends_in_days',
  'pass_product_id',
  'last_checkin_days_gt',
  'last_checkin_days_lt',
];
export const PASS_RULE_STATUSES = ['PENDING', 'ACTIVE', 'FROZEN', 'PAST_DUE', 'EXPIRED', 'CANCELED'];

/** A customer belongs to the segment if all rules match. */
export type SegmentRules = {
  [Key in RuleKey]?: Key extends BooleanRuleKey ? boolean : Key extends 'pass_status' ? string : number;
};

export type SegmentOption = { id: number; label: string };
/** The lists of choices for the rules. A list is null if it could not be loaded. */
export type SegmentOptions = Partial<Record<'memberships' | 'products' | 'categories' | 'passPlans', SegmentOption[] | null>>;

/** A rule in the editor. Numbers that the user types are stored as texts. A value of null means that nothing is chosen yet. */
export type SegmentCondition = { key: RuleKey; value: string | number | boolean | null };

const isOneOf =
  <Key extends RuleKey>(keys: readonly Key[]) =>
  (key: RuleKey): key is Key =>
    keys.includes(key as Key);

export const isNumberRule = isOneOf(NUMBER_RULE_KEYS);
export const isOptionRule = isOneOf(OPTION_RULE_KEYS);
export const isBooleanRule = isOneOf(BOOLEAN_RULE_KEYS);
export const isSpendRule = (key: RuleKey): boolean => key === 'total_spend_gte' || key === 'total_spend_lte';

export const keysOf = (rules: SegmentRules): RuleKey[] => SEGMENT_RULE_KEYS.filter((key) => rules[key] !== undefined);

export type RuleFault = {
  /** The key of the error text. */
  error: string;
  /** The rule that causes the error. Missing if two rules contradict each other. */
  key?: RuleKey;
};

const INCOMPLETE = 'segments.conditionIncomplete';

function typedValue({ key, value }: SegmentCondition) {
  if (isBooleanRule(key)) return Boolean(value);
  const text = String(value ?? '').trim();
  if (key === 'pass_status') return text || undefined;
  if (!/^\d+$/.test(text)) return undefined;
  return key === 'birthday_month' && isOutside(Number(text), 1, 12) ? undefined : Number(text);
}

const isOutside = (value: number | undefined, min: number, max: number) => value !== undefined && (value < min || value > max);

const distance = (lower = Number.NEGATIVE_INFINITY, upper = Number.POSITIVE_INFINITY) => upper - lower;

function faultOf(rules: SegmentRules): RuleFault | undefined {
  if (isOutside(rules.pass_ends_in_days, 0, 365)) return { error: INCOMPLETE, key: 'pass_ends_in_days' };
  for (const key of ['last_checkin_days_gt', 'last_checkin_days_lt'] as const)
    if (isOutside(rules[key], 1, 3650)) return { error: INCOMPLETE, key };
  if (distance(rules.last_checkin_days_gt, rules.last_checkin_days_lt) <= 0) return { error: 'segments.daysOrder' };
  if (distance(rules.last_order_days_gt, rules.last_order_days_lt) <= 0) return { error: 'segments.daysOrder' };
  if (distance(rules.total_spend_gte, rules.total_spend_lte) < 0) return { error: 'segments.spendOrder' };
  if (isOutside(rules.viewed_not_bought_days, 1, 365)) return { error: 'segments.viewedRange', key: 'viewed_not_bought_days' };
  if (distance(rules.viewed_not_bought_days, rules.last_order_days_lt) <= 0) return { error: 'segments.viewedContradicts' };
  return undefined;
}

/** Leaves out incomplete conditions. If `strict` is set, an incomplete condition is an error. */
export function buildRules(
  conditions: readonly SegmentCondition[],
  { strict = false } = {},
): { rules: SegmentRules } | RuleFault {
  const rules: SegmentRules = {};
  for (const condition of conditions) {
    const value = typedValue(condition);
    if (value !== undefined) Object.assign(rules, { [condition.key]: value });
    else if (strict) return { error: INCOMPLETE, key: condition.key };
  }
  return faultOf(rules) ?? { rules };
}

function storedValue(key: RuleKey, value: unknown) {
  if (value === undefined || value === null || value === '') return undefined;
  if (isBooleanRule(key)) return isOn(value) || value === 'true';
  if (key === 'pass_status') return PASS_RULE_STATUSES.find((status) => status === String(value).toUpperCase());
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? Math.round(number) : undefined;
}

/** Reads stored rules, which are an object or JSON text. Drops unknown rules. */
export function parseSegmentRules(stored: unknown): SegmentRules {
  const record = readJsonRecord(stored) ?? {};
  const entries = SEGMENT_RULE_KEYS.map((key) => [key, storedValue(key, record[key])]);
  return Object.fromEntries(entries.filter(([, value]) => value !== undefined));
}

export const conditionsOf = (rules: SegmentRules): SegmentCondition[] =>
  keysOf(rules).map((key) => ({ key, value: isNumberRule(key) ? String(rules[key]) : (rules[key] ?? null) }));

/** Returns a new condition with its default value. `thisMonth` is a number from 1 to 12. */
export function newCondition(key: RuleKey, thisMonth: number): SegmentCondition {
  if (isBooleanRule(key)) return { key, value: true };
  if (key === 'birthday_month') return { key, value: thisMonth };
  if (key === 'pass_status') return { key, value: 'ACTIVE' };
  return { key, value: isNumberRule(key) ? '' : null };
}
