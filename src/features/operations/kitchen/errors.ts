import { classifyApiError } from '@/core/api/codedError';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/operations/kitchen';

const ERROR_KEYS: Partial<Record<string, string>> = {
  DUPLICATE_NAME: 'kitchen.error.duplicateName',
  INVALID_NAME: 'kitchen.error.invalidName',
  HAS_OPEN_TICKETS: 'kitchen.error.openTickets',
};

export function kitchenErrorText(error: unknown, locale: AppLocale): string {
  const { forbidden, code, message } = classifyApiError(error);
  const key = forbidden ? 'kitchen.error.forbidden' : ERROR_KEYS[code];
  return key ? t(locale, key) : message || t(locale, 'kitchen.error.generic');
}
