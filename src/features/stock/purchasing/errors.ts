/*
 * Turns refusals from the purchasing back end into typed errors, and those into text for the user.
 * A refusal is classified by the code table and becomes a `PoApiError`, which also carries the
 * numbers and the field that the response body names. `poErrorMessage` then chooses a text by
 * code, and `throwTranslated` makes that text the message of a new error.
 */
import type { ApiEnvelope } from '@/core/api/envelope';
import { codeTable, Refusal, refusalsOf } from '@/core/api/refusals';
import { t } from '@/core/i18n/translate';
import { isRecord } from '@/lib/net/http';
import { textOf } from '@/lib/net/responseBody';
import { intOrNull } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import '@/texts/stock/purchasing';
import '@/texts/stock/stock';

export const classifyPoError = codeTable(
  [
    'VALIDATION_ERROR',
    'VARIANT_REQUIRED',
    'BRANCH_REQUIRED',
    'ROLE_FORBIDDEN',
    'NOT_FOUND',
    'INVALID_STATUS',
    'HAS_RECEIPTS',
    'NO_LINES',
    'OVER_RECEIVE',
    'REQUEST_ID_CONFLICT',
    'STOCK_NOT_TRACKED',
  ],
  [
    ['STOCK_NOT_TRACKED', /does not track stock/i],
    ['VARIANT_REQUIRED', /has variants/i],
  ],
  { 400: 'VALIDATION_ERROR', 404: 'NOT_FOUND', 409: 'INVALID_STATUS', 422: 'STOCK_NOT_TRACKED' },
);
type PoErrorCode = ReturnType<typeof classifyPoError>;

export class PoApiError extends Refusal<PoErrorCode> {
  name = 'PoApiError';
  /**
   * These initialisers run after `super()` returns, so they can read `this.body`. Null means that
   * the response gave no usable number, and `poErrorMessage` tests for it.
   */
  readonly remaining = intOrNull(this.body.remaining);
  readonly purchaseOrderLineId = intOrNull(this.body.purchase_order_line_id);

  constructor(message: string, code: PoErrorCode, status?: number, body: ApiEnvelope = {}) {
    // If a field is invalid, the back end may send the reason in `data`.
    const { message: messages, column } = isRecord(body.data) ? body.data : {};
    // A `message` that is not an array, or holds no strings, leaves this empty, so the `message`
    // argument is used instead.
    const reasons = Array.isArray(messages) ? messages.filter((text) => typeof text === 'string').join(', ') : '';
    super(reasons || message, code, status, { field: textOf(column), ...body });
  }
}

/** `poRequest` works like `apiRequest`, but throws a `PoApiError` if the back end refuses the request. */
export const {
  request: poRequest,
  ofError: toPoError,
  ofEnvelope: poEnvelopeError,
  is: isPoError,
} = refusalsOf(PoApiError, classifyPoError);

const ERROR_TEXTS: Partial<Record<PoErrorCode, string>> = {
  ROLE_FORBIDDEN: 'po.forbiddenDescription',
  STOCK_NOT_TRACKED: 'po.error.notTracked',
  BRANCH_REQUIRED: 'po.error.branchRequired',
  HAS_RECEIPTS: 'po.error.hasReceipts',
  NO_LINES: 'po.error.noLines',
  INVALID_STATUS: 'po.error.invalidStatus',
};

export function poErrorMessage(thrown: unknown, locale: AppLocale): string {
  const error = toPoError(thrown, t(locale, 'po.saveFailed'));
  if (!(error instanceof PoApiError)) return error.message;
  const { code, message, remaining } = error;
  const line = error.line === null ? null : error.line + 1;
  // Fixed texts win over the back end's own message and drop the line number.
  if (ERROR_TEXTS[code]) return t(locale, ERROR_TEXTS[code]);
  if (code === 'VARIANT_REQUIRED')
    return line === null ? t(locale, 'stockAdj.error.variantRequired') : t(locale, 'po.error.variantRequiredLine', { line });
  if (code === 'OVER_RECEIVE') return remaining === null ? message : t(locale, 'po.error.overReceive', { remaining });
  return line === null ? message : `${t(locale, 'po.lineN', { line })}: ${message}`;
}

export const throwTranslated =
  (locale: AppLocale) =>
  (error: unknown): never => {
    throw new Error(poErrorMessage(error, locale), { cause: error });
  };
