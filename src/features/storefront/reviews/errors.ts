/*
 * Sorts failed review requests into a small set of codes and turns errors into texts for the user.
 * `reviewRequest` throws a `ReviewApiError` that carries such a code, and `reviewErrorMessage`
 * later looks up its text.
 */
import { codeTable, Refusal, refusalsOf } from '@/core/api/refusals';
import { t } from '@/core/i18n/translate';
import { messageOf } from '@/lib/net/messageOf';
import type { AppLocale } from '@/lib/texts';
import '@/texts/storefront/reviews';

/**
 * The message pattern takes precedence over the status table: a 404 with the unknown code 'OTHER'
 * and the message 'Already Pinned' gives PIN_LIMIT, not NOT_FOUND.
 */
export const classifyReviewError = codeTable(
  ['VALIDATION_ERROR', 'ROLE_FORBIDDEN', 'NOT_FOUND', 'INVALID_STATUS', 'PIN_LIMIT'],
  [['PIN_LIMIT', /pinned|pin limit/i]],
  { 400: 'VALIDATION_ERROR', 404: 'NOT_FOUND', 409: 'INVALID_STATUS' },
);
type ReviewErrorCode = ReturnType<typeof classifyReviewError>;

class ReviewApiError extends Refusal<ReviewErrorCode> {
  name = 'ReviewApiError';
}

/** `reviewRequest` works like `apiRequest`, but throws a `ReviewApiError` for each refusal. */
export const { request: reviewRequest, is: isReviewError } = refusalsOf(ReviewApiError, classifyReviewError);

/**
 * Codes without an entry, such as VALIDATION_ERROR, fall through to `messageOf` in
 * `reviewErrorMessage`.
 */
const ERROR_TEXTS: Partial<Record<ReviewErrorCode, string>> = {
  ROLE_FORBIDDEN: 'reviews.error.forbidden',
  NOT_FOUND: 'reviews.error.notFound',
  INVALID_STATUS: 'reviews.error.invalidStatus',
  PIN_LIMIT: 'reviews.error.pinLimit',
};

export function reviewErrorMessage(error: unknown, locale: AppLocale): string {
  const key = error instanceof ReviewApiError && ERROR_TEXTS[error.code];
  if (key) return t(locale, key);
  return messageOf(error, t(locale, 'reviews.error.generic'));
}
