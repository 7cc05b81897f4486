import { FeatureError } from '@/core/api/featureCall';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/crossSell';

export class CrossSellError extends FeatureError {
  name = 'CrossSellError';
}

export function crossSellErrorMessage(error: unknown, locale: AppLocale): string {
  if (error instanceof CrossSellError && error.code === 'FORBIDDEN') return t(locale, 'crossSell.error.forbidden');
  return (error instanceof Error && error.message) || t(locale, 'crossSell.error.generic');
}
