import { classifyApiError } from '@/core/api/codedError';
import { ApiError } from '@/core/api/envelope';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/settings/security';
import '@/texts/auth/twoFactor';

const ERROR_KEYS: Record<string, string> = {
  INVALID_CODE: 'twoFactor.error.invalidCode',
  WRONG_PASSWORD: 'twoFactor.error.wrongPassword',
  NO_ENROLLMENT: 'twoFactor.error.noEnrollment',
  TWO_FACTOR_ALREADY_ENABLED: 'twoFactor.error.alreadyEnabled',
  TWO_FACTOR_NOT_ENABLED: 'twoFactor.error.notEnabled',
};

const USUAL_LOCK_SECONDS = 900;

export function errorText(error: unknown, locale: AppLocale): string {
  const { code, message } = classifyApiError(error);
  if (code === 'TWO_FACTOR_LOCKED') {
    const seconds = (error instanceof ApiError && Number(error.body?.retry_after)) || USUAL_LOCK_SECONDS;
    return t(locale, 'twoFactor.login.locked', { minutes: Math.max(1, Math.ceil(seconds / 60)) });
  }
  return ERROR_KEYS[code] ? t(locale, ERROR_KEYS[code]) : message || t(locale, 'twoFactor.error.generic');
}
