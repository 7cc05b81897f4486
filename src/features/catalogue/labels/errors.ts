import { classifyApiError } from '@/core/api/codedError';
import { ApiError } from '@/core/api/envelope';
import { t } from '@/core/i18n/translate';
import { MAX_LABELS } from '@/lib/labels/records';
import type { AppLocale } from '@/lib/texts';
import '@/texts/labels';

const KEYS: Record<string, string> = {
  ROLE_FORBIDDEN: 'labels.error.forbidden',
  VARIANT_REQUIRED: 'labels.error.variantRequired',
  BARCODE_MISSING: 'labels.error.missing',
  BARCODE_INVALID: 'labels.error.invalid',
  NOTHING_TO_RENDER: 'labels.error.nothing',
  NOT_FOUND: 'labels.error.notFound',
};

export function labelErrorMessage(error: unknown, locale: AppLocale): string {
  const { code, forbidden, message } = classifyApiError(error);
  if (code === 'LABEL_LIMIT_EXCEEDED') {
    const body = error instanceof ApiError ? error.body : undefined;
    return t(locale, 'labels.error.limit', { max: String(body?.max ?? MAX_LABELS), requested: String(body?.requested ?? '-') });
  }
  if (KEYS[code]) return t(locale, KEYS[code]);
  return forbidden ? t(locale, 'labels.error.forbidden') : message || t(locale, 'labels.error.generic');
}

export const invalidReasonKey = (reason = ''): string =>
  `labels.reason.${['INVALID_CHECK_DIGIT', 'INVALID_CHARS', 'TOO_LONG'].includes(reason) ? reason : 'MISSING'}`;
