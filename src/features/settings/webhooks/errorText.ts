/*
 * Picks the text for a failed webhook request in the user's language. The checks go from the
 * strongest signal to the weakest: a forbidden request, a known error code, status 429, the
 * message of the error itself, and last a generic text.
 */
import { classifyApiError } from '@/core/api/codedError';
import { ApiError } from '@/core/api/envelope';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/settings/webhooks';

const ERROR_KEYS: Record<string, string> = {
  ENDPOINT_LIMIT: 'webhooks.error.endpointLimit',
  DUPLICATE_URL: 'webhooks.error.duplicateUrl',
  ENDPOINT_INACTIVE: 'webhooks.error.inactive',
  RATE_LIMITED: 'webhooks.error.rateLimited',
};

export function errorText(error: unknown, locale: AppLocale): string {
  // `useWrite` may wrap an `ApiError` in an error without a status, so read the `cause`.
  const { status, code, forbidden } = classifyApiError(
    error instanceof Error && error.cause instanceof ApiError ? error.cause : error,
  );
  if (forbidden) return t(locale, 'webhooks.error.forbidden');
  if (ERROR_KEYS[code]) return t(locale, ERROR_KEYS[code]);
  if (status === 429) return t(locale, ERROR_KEYS.RATE_LIMITED);
  // The outer error is classified again here, not its cause. For an error "Maybe saved" that wraps
  // a 502, the user has to read the warning of the wrapper, not the message of the 502.
  return classifyApiError(error).message || t(locale, 'webhooks.error.generic');
}
