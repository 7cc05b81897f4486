import { t } from '@/core/i18n/translate';
import { rowsOf } from '@/lib/net/responseBody';
import { groupedThousands } from '@/lib/numbers/money';
import { fmtNum } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import '@/texts/operations/commission';
import type { CommissionRuleSet } from '../records';

export type CommissionRuleDraft = {
  type: 'NONE' | 'PERCENT' | 'FLAT';
  /** The typed text. A change of the type keeps it, so that "2.5" percent is still there if the user changes the type back. */
  value: string;
  categories: { category_id: number; name: string; value: string }[];
};

export const draftFrom = ({ default: rule, categories }: CommissionRuleSet = {}): CommissionRuleDraft => ({
  type: rule?.type ?? 'NONE',
  value: rule ? String(Number(rule.value)) : '',
  categories: rowsOf(categories).map(({ category_id, category_name, value }) => ({
    category_id,
    name: category_name || `#${category_id}`,
    value: String(Number(value)),
  })),
});

const isUpTo = (max: number, text: string) => text !== '' && Number(text) >= 0 && Number(text) <= max;

export function draftError({ type, value, categories }: CommissionRuleDraft, locale: AppLocale): string | null {
  const max = type === 'FLAT' ? Number.MAX_VALUE : 100;
  if (type !== 'NONE' && !isUpTo(max, value)) return t(locale, 'commission.validation.value');
  const invalidRule = categories.find((rule) => !isUpTo(100, rule.value));
  return invalidRule ? t(locale, 'commission.validation.category', { name: invalidRule.name }) : null;
}

export const draftBody = ({ type, value, categories }: CommissionRuleDraft): CommissionRuleSet => ({
  // Round an amount in rupiah, because its field shows whole rupiah.
  default: type === 'NONE' ? null : { type, value: type === 'FLAT' ? Math.round(Number(value)) : Number(value) },
  categories: categories.map((rule) => ({ category_id: rule.category_id, value: Number(rule.value) })),
});

function defaultRuleText(rule: CommissionRuleSet['default'], locale: AppLocale, ofStaff: boolean): string {
  if (!rule) return t(locale, ofStaff ? 'commission.type.USE_SHOP' : 'commission.summary.none');
  if (rule.type === 'FLAT') return t(locale, 'commission.summary.flat', { value: groupedThousands(rule.value) });
  return t(locale, 'commission.summary.percent', { value: fmtNum(rule.value, locale) });
}

export function rulesSummary(rules: CommissionRuleSet, locale: AppLocale, { ofStaff = false } = {}): string {
  const count = rules.categories?.length;
  return joinWithDots(
    defaultRuleText(rules.default, locale, ofStaff),
    count && t(locale, 'commission.summary.categories', { count }),
  );
}
