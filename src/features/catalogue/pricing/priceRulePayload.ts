import { wholeText, wholeUnlessMissing } from '@/lib/numbers/number';
import { isIsoDay } from '@/lib/time/dates';
import { isTimeOfDay } from '@/lib/time/timeOfDay';
import '@/texts/catalogue/priceRules';
import { parseWeekdays, toDateInput, toTimeInput } from '../products/priceRuleSummary';

export const PRICE_RULE_TYPES = ['DATE_RANGE', 'WEEKLY'] as const;
export const PRICE_ADJUSTMENT_TYPES = ['PERCENT', 'AMOUNT', 'FIXED_PRICE'] as const;
export const NAME_MAX = 100;

export type PriceRulePayload = {
  name: string;
  /** Null if the rule applies to all products. */
  product_id: number | null;
  product_variant_id: number | null;
  rule_type: (typeof PRICE_RULE_TYPES)[number];
  start_date: string | null;
  end_date: string | null;
  /** The numbers of the weekdays, joined by commas. 0 is Sunday. */
  weekdays: string | null;
  start_time: string | null;
  end_time: string | null;
  adjustment_type: (typeof PRICE_ADJUSTMENT_TYPES)[number];
  /** The new price if the price is fixed. Otherwise, the change: a negative value lowers the price. */
  adjustment_value: number;
  priority: number;
  is_active: 0 | 1;
};

export type PriceRule = Partial<Omit<PriceRulePayload, 'is_active'>> & { id: number; is_active?: boolean | number };

type TextFieldName = 'name' | 'start_date' | 'end_date' | 'start_time' | 'end_time' | 'adjustment_value' | 'priority';

export type PriceRuleForm = Record<TextFieldName, string> &
  Pick<PriceRulePayload, 'product_id' | 'product_variant_id' | 'rule_type' | 'adjustment_type'> & {
    id: number | null;
    weekdays: number[];
    is_active: boolean;
  };

export const isRuleActive = (rule: PriceRule): boolean => Number(rule.is_active) === 1;

export const isRuleOver = ({ end_date }: PriceRule, today: string): boolean => !!end_date && toDateInput(end_date) < today;

export const createEmptyForm = (): PriceRuleForm => ({
  id: null,
  name: '',
  product_id: null,
  product_variant_id: null,
  rule_type: 'WEEKLY',
  start_date: '',
  end_date: '',
  weekdays: [0, 6],
  start_time: '',
  end_time: '',
  adjustment_type: 'PERCENT',
  adjustment_value: '',
  priority: '0',
  is_active: true,
});

export const recordToForm = (rule: PriceRule): PriceRuleForm => ({
  id: rule.id,
  name: rule.name ?? '',
  product_id: Number(rule.product_id) || null,
  product_variant_id: Number(rule.product_variant_id) || null,
  rule_type: PRICE_RULE_TYPES.find((type) => type === rule.rule_type) ?? 'DATE_RANGE',
  start_date: toDateInput(rule.start_date),
  end_date: toDateInput(rule.end_date),
  weekdays: parseWeekdays(rule.weekdays),
  start_time: toTimeInput(rule.start_time),
  end_time: toTimeInput(rule.end_time),
  adjustment_type: PRICE_ADJUSTMENT_TYPES.find((type) => type === rule.adjustment_type) ?? 'PERCENT',
  adjustment_value: wholeUnlessMissing(rule.adjustment_value),
  priority: wholeText(rule.priority),
  is_active: isRuleActive(rule),
});

const isWhole = (text: string) => /^-?\d+$/.test(text) && Number.isSafeInteger(Number(text));

/** The key of an error text, and the field that shows it. */
type Fault = { error: string; field: keyof PriceRuleForm };

export function findFault(form: PriceRuleForm): Fault | undefined {
  const { product_id, adjustment_type } = form;
  const [value, priority] = [form.adjustment_value.trim(), form.priority.trim() || '0'];
  const [firstDay, lastDay] = [form.start_date.trim(), form.end_date.trim()];
  const [from, to] = [form.start_time.trim(), form.end_time.trim()];
  const isRange = form.rule_type === 'DATE_RANGE';
  const isFixed = adjustment_type === 'FIXED_PRICE';
  const amount = Number(value);

  const checks: [fails: unknown, error: string, field: Fault['field']][] = [
    [!form.name.trim(), 'priceRules.nameRequired', 'name'],
    [[firstDay, lastDay].some((day) => (day ? !isIsoDay(day) : isRange)), 'priceRules.dateInvalid', 'start_date'],
    [lastDay && lastDay < firstDay, 'priceRules.dateOrder', 'end_date'],
    [!isRange && form.weekdays.length === 0, 'priceRules.weekdaysRequired', 'weekdays'],
    [!from !== !to, 'priceRules.timeBothOrNeither', 'start_time'],
    [from && ![from, to].every(isTimeOfDay), 'priceRules.timeInvalid', 'start_time'],
    [from && to <= from, 'priceRules.timeOrder', 'start_time'],
    [!isWhole(value), 'priceRules.valueInvalid', 'adjustment_value'],
    [isFixed && !product_id, 'priceRules.fixedNeedsProduct', 'product_id'],
    [isFixed && amount < 0, 'priceRules.fixedNegative', 'adjustment_value'],
    [adjustment_type === 'PERCENT' && (amount < -100 || amount > 1000), 'priceRules.percentRange', 'adjustment_value'],
    [!isWhole(priority), 'priceRules.priorityInvalid', 'priority'],
  ];
  const failedCheck = checks.find(([fails]) => fails);
  return failedCheck && { error: failedCheck[1], field: failedCheck[2] };
}

/** Returns the request body that saves a rule. Call this only if `findFault` finds no error in the form. */
export const buildPayload = (form: PriceRuleForm): PriceRulePayload => ({
  name: form.name.trim(),
  product_id: form.product_id,
  product_variant_id: form.product_id ? form.product_variant_id : null,
  rule_type: form.rule_type,
  start_date: form.start_date.trim() || null,
  end_date: form.end_date.trim() || null,
  weekdays: form.rule_type === 'DATE_RANGE' ? null : [...form.weekdays].sort((a, b) => a - b).join(),
  start_time: form.start_time.trim() || null,
  end_time: form.end_time.trim() || null,
  adjustment_type: form.adjustment_type,
  adjustment_value: Number(form.adjustment_value),
  priority: Number(form.priority),
  is_active: form.is_active ? 1 : 0,
});
