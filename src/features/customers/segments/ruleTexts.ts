import { t } from '@/core/i18n/translate';
import { formatRupiah } from '@/lib/numbers/money';
import { clamp } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { formatClock } from '@/lib/time/dates';
import '@/texts/customers/segments';
import { passStatusLabel } from '../passes/passTexts';
import {
  isOptionRule,
  isSpendRule,
  keysOf,
  type OptionRuleKey,
  type RuleFault,
  type RuleKey,
  type SegmentOptions,
  type SegmentRules,
} from './rules';

export const ruleLabel = (key: RuleKey, locale: AppLocale): string => t(locale, `segments.rule.${key}`);

export const faultText = ({ error, key }: RuleFault, locale: AppLocale): string =>
  t(locale, error, { rule: key ? ruleLabel(key, locale) : '' });

export const monthLabel = (month: number, locale: AppLocale): string =>
  formatClock(new Date(Date.UTC(2000, clamp(month, 1, 12) - 1)), 'MMMM', locale);

const OPTION_LISTS: Record<OptionRuleKey, keyof SegmentOptions> = {
  membership_id: 'memberships',
  purchased_product_id: 'products',
  purchased_category_id: 'categories',
  pass_product_id: 'passPlans',
};

export const optionsFor = (key: OptionRuleKey, options?: SegmentOptions) => options?.[OPTION_LISTS[key]];

function valueText(key: RuleKey, value: string | number, locale: AppLocale, options?: SegmentOptions) {
  if (typeof value === 'string') return passStatusLabel(value, locale);
  if (isOptionRule(key)) return optionsFor(key, options)?.find(({ id }) => id === value)?.label ?? `#${value}`;
  if (key === 'birthday_month') return monthLabel(value, locale);
  return isSpendRule(key) ? formatRupiah(value) : value;
}

export const describeRules = (rules: SegmentRules, locale: AppLocale, options?: SegmentOptions): string[] =>
  keysOf(rules).map((key) => {
    const value = rules[key] ?? '';
    if (typeof value === 'boolean') return t(locale, `segments.summary.${key}.${value ? 'yes' : 'no'}`);
    return t(locale, `segments.summary.${key}`, { value: valueText(key, value, locale, options) });
  });
