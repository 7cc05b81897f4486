import { codeOf } from '@/core/api/codedError';
import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { t } from '@/core/i18n/translate';
import { textOf } from '@/lib/net/reply';
import { intOrNull } from '@/lib/numbers/number';
import { formatQty } from '@/lib/numbers/quantity';
import type { AppLocale } from '@/lib/texts';
import '@/texts/stock/stock';

const CODES = [
  'VALIDATION_ERROR',
  'INVALID_REASON',
  'REASON_DIRECTION',
  'VARIANT_REQUIRED',
  'BRANCH_REQUIRED',
  'SCOPE_TOO_LARGE',
  'ROLE_FORBIDDEN',
  'NOT_FOUND',
  'INSUFFICIENT_STOCK',
  'NO_CHANGE',
  'INVALID_STATUS',
  'NOTHING_COUNTED',
  'OPNAME_OPEN',
  'STOCK_NOT_TRACKED',
] as const;

type StockErrorCode = (typeof CODES)[number] | 'UNKNOWN';

/** A refusal without a code is known by its English words. The first that fits counts. */
const FRAGMENTS: [StockErrorCode, ...string[]][] = [
  ['INSUFFICIENT_STOCK', ' in stock, can'],
  ['NO_CHANGE', 'stock is already'],
  ['OPNAME_OPEN', 'still open'],
  ['NOTHING_COUNTED', 'before finalizing'],
  ['VARIANT_REQUIRED', 'has variants'],
  ['BRANCH_REQUIRED', 'per branch'],
  ['STOCK_NOT_TRACKED', 'does not track stock'],
  ['REASON_DIRECTION', 'qty_delta', 'needs a'],
];

export function classifyStockError(status: number | undefined, message: string, code?: unknown): StockErrorCode {
  const known = CODES.find((each) => each === codeOf({ code }));
  if (known) return known;
  if (status === 403) return 'ROLE_FORBIDDEN';
  const words = message.toLowerCase();
  const told = FRAGMENTS.find(([, ...fragments]) => fragments.every((fragment) => words.includes(fragment)));
  if (told) return told[0];
  if (status === 404) return 'NOT_FOUND';
  return status === 422 ? 'STOCK_NOT_TRACKED' : 'UNKNOWN';
}

/** A refusal of an adjustment or of a stock-take. */
export class StockApiError extends Error {
  name = 'StockApiError';
  readonly code: StockErrorCode;
  readonly available: number | null;
  /** Of a batch, from 0. */
  readonly line: number | null;
  /** The stock-take that is in the way. */
  readonly opnameId: number | null;
  readonly field: string | null;

  constructor(
    message: string,
    /** None for a refusal inside a success. */
    readonly status?: number,
    body: ApiEnvelope = {},
  ) {
    super(message);
    const named = /only (-?\d+) in stock/i.exec(message) ?? /stock is already (-?\d+)/i.exec(message);
    this.code = classifyStockError(status, message, body.code);
    this.available = intOrNull(body.available) ?? intOrNull(named?.[1]);
    this.line = intOrNull(body.line);
    this.opnameId = intOrNull(body.opname_id);
    this.field = typeof body.field === 'string' ? body.field : null;
  }
}

export function toStockError(error: unknown, fallback: string): Error {
  if (error instanceof ApiError) return new StockApiError(error.message || fallback, error.status, error.body);
  return error instanceof Error ? error : new Error(fallback);
}

export const envelopeError = (envelope: ApiEnvelope, fallback: string) =>
  new StockApiError(textOf(envelope.message) || fallback, undefined, envelope);

export const isStockError = (error: unknown, code: StockErrorCode): error is StockApiError =>
  error instanceof StockApiError && error.code === code;

const TEXTS: Partial<Record<StockErrorCode, string>> = {
  VARIANT_REQUIRED: 'stockAdj.error.variantRequired',
  BRANCH_REQUIRED: 'stockAdj.error.branchRequired',
  ROLE_FORBIDDEN: 'stockAdj.forbiddenDescription',
  NO_CHANGE: 'stockAdj.error.noChange',
  STOCK_NOT_TRACKED: 'stockAdj.error.notTracked',
};

export function stockErrorMessage(error: unknown, locale: AppLocale): string {
  if (!(error instanceof StockApiError)) return error instanceof Error ? error.message : t(locale, 'stockAdj.saveFailed');
  if (error.code === 'INSUFFICIENT_STOCK' && error.available !== null)
    return t(locale, 'stockAdj.error.insufficient', { available: formatQty(error.available, locale) });
  const key = TEXTS[error.code];
  return key ? t(locale, key) : error.message;
}
