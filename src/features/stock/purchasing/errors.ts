import { codeOf } from '@/core/api/codedError';
import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { t } from '@/core/i18n/translate';
import { isRecord } from '@/lib/net/http';
import { intOrNull } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import '@/texts/stock/purchasing';
import '@/texts/stock/stock';

const CODES = [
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
] as const;
type PoErrorCode = (typeof CODES)[number] | 'UNKNOWN';

type Extras = Partial<Pick<PoApiError, 'status' | 'line' | 'field' | 'remaining' | 'purchaseOrderLineId'>>;

export class PoApiError extends Error {
  name = 'PoApiError';
  /** None for a refusal inside an HTTP 200. */
  readonly status?: number;
  /** Among the lines that were sent, from 0. */
  readonly line: number | null;
  readonly field: string | null;
  readonly remaining: number | null;
  readonly purchaseOrderLineId: number | null;

  constructor(
    message: string,
    readonly code: PoErrorCode,
    extras: Extras = {},
  ) {
    super(message);
    this.status = extras.status;
    this.line = extras.line ?? null;
    this.field = extras.field ?? null;
    this.remaining = extras.remaining ?? null;
    this.purchaseOrderLineId = extras.purchaseOrderLineId ?? null;
  }
}

const BY_STATUS: Record<number, PoErrorCode> = {
  400: 'VALIDATION_ERROR',
  404: 'NOT_FOUND',
  409: 'INVALID_STATUS',
  422: 'STOCK_NOT_TRACKED',
};

export function classifyPoError(status: number | undefined, message: string, code?: unknown): PoErrorCode {
  const named = CODES.find((known) => known === codeOf({ code }));
  if (named) return named;
  if (status === 403) return 'ROLE_FORBIDDEN';
  if (/does not track stock/i.test(message)) return 'STOCK_NOT_TRACKED';
  if (/has variants/i.test(message)) return 'VARIANT_REQUIRED';
  return BY_STATUS[status ?? 0] ?? 'UNKNOWN';
}

function fromBody(message: string, status: number | undefined, body: ApiEnvelope = {}): PoApiError {
  const data = isRecord(body.data) ? body.data : {};
  const complaints = Array.isArray(data.message) ? data.message.filter((text) => typeof text === 'string').join(', ') : '';
  return new PoApiError(complaints || message, classifyPoError(status, message, body.code), {
    status,
    line: intOrNull(body.line),
    field: [body.field, data.column].find((name) => typeof name === 'string'),
    remaining: intOrNull(body.remaining),
    purchaseOrderLineId: intOrNull(body.purchase_order_line_id),
  });
}

export const poEnvelopeError = (reply: ApiEnvelope, fallback: string) => fromBody(reply.message || fallback, undefined, reply);

export function toPoError(error: unknown, fallback: string): Error {
  if (error instanceof ApiError) return fromBody(error.message || fallback, error.status, error.body);
  return error instanceof Error ? error : new Error(fallback);
}

export const isPoError = (error: unknown, code: PoErrorCode): boolean => error instanceof PoApiError && error.code === code;

const WORDS: Partial<Record<PoErrorCode, string>> = {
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
  if (WORDS[code]) return t(locale, WORDS[code]);
  if (code === 'VARIANT_REQUIRED')
    return line === null ? t(locale, 'stockAdj.error.variantRequired') : t(locale, 'po.error.variantRequiredLine', { line });
  if (code === 'OVER_RECEIVE') return remaining === null ? message : t(locale, 'po.error.overReceive', { remaining });
  return line === null ? message : `${t(locale, 'po.lineN', { line })}: ${message}`;
}

/** For the `catch` of a form's write: the form shows the message of what is thrown. */
export const inWords =
  (locale: AppLocale) =>
  (error: unknown): never => {
    throw new Error(poErrorMessage(error, locale), { cause: error });
  };
