import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/stock/purchasing';

export function termsLabel(days: number | null | undefined, locale: AppLocale): string | null {
  if (days === null || days === undefined) return null;
  return Number(days) === 0 ? t(locale, 'suppliers.terms.cod') : t(locale, 'suppliers.terms.days', { days });
}
