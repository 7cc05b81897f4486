import { FeatureError } from '@/core/api/featureCall';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/wholesale';

export function wholesaleErrorMessage(error: unknown, locale: AppLocale): string {
  if (error instanceof FeatureError && error.code === 'FORBIDDEN') return t(locale, 'wholesale.error.forbidden');
  return (error instanceof Error && error.message) || t(locale, 'wholesale.error.generic');
}
