import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { t } from '@/core/i18n/translate';
import { messageOf } from '@/lib/net/messageOf';
import type { AppLocale } from '@/lib/texts';
import '@/texts/storefront/reviews';

const CODES = ['VALIDATION_ERROR', 'ROLE_FORBIDDEN', 'NOT_FOUND', 'INVALID_STATUS', 'PIN_LIMIT'] as const;
type ReviewErrorCode = (typeof CODES)[number] | 'UNKNOWN';

const BY_STATUS: Record<number, ReviewErrorCode> = { 404: 'NOT_FOUND', 409: 'INVALID_STATUS', 400: 'VALIDATION_ERROR' };
const WORDS: Partial<Record<ReviewErrorCode, string>> = {
  ROLE_FORBIDDEN: 'reviews.error.forbidden',
  NOT_FOUND: 'reviews.error.notFound',
  INVALID_STATUS: 'reviews.error.invalidStatus',
  PIN_LIMIT: 'reviews.error.pinLimit',
};

export function classifyReviewError(status: number | undefined, message: string, bodyCode?: unknown): ReviewErrorCode {
  const named = CODES.find((code) => code === String(bodyCode).toUpperCase());
  if (named) return named;
  if (status === 403) return 'ROLE_FORBIDDEN';
  if (/pinned|pin limit/i.test(message)) return 'PIN_LIMIT';
  return BY_STATUS[status ?? 0] ?? 'UNKNOWN';
}

export class ReviewApiError extends Error {
  name = 'ReviewApiError';

  constructor(
    message: string,
    readonly code: ReviewErrorCode,
    /** Absent when the refusal came with a successful HTTP status. */
    readonly status?: number,
    readonly field: string | null = null,
  ) {
    super(message);
  }
}

function refusal(message: string, body?: ApiEnvelope, status?: number) {
  const field = typeof body?.field === 'string' ? body.field : null;
  return new ReviewApiError(message, classifyReviewError(status, message, body?.code), status, field);
}

export const reviewEnvelopeError = (reply: ApiEnvelope, fallback: string) =>
  refusal((typeof reply.message === 'string' && reply.message) || fallback, reply);

export function toReviewError(error: unknown, fallback: string): Error {
  if (error instanceof ApiError) return refusal(error.message || fallback, error.body, error.status);
  return error instanceof Error ? error : new Error(fallback);
}

export const isReviewError = (error: unknown, code: ReviewErrorCode) => error instanceof ReviewApiError && error.code === code;

export function reviewErrorMessage(error: unknown, locale: AppLocale): string {
  const key = error instanceof ReviewApiError && WORDS[error.code];
  if (key) return t(locale, key);
  return messageOf(error, t(locale, 'reviews.error.generic'));
}
