import { codeTable, Refusal, refusalsOf } from '@/core/api/refusals';
import { t } from '@/core/i18n/translate';
import { intOrNull } from '@/lib/numbers/number';
import { formatQty } from '@/lib/numbers/quantity';
import type { AppLocale } from '@/lib/texts';
import '@/texts/stock/stock';

export const classifyStockError = codeTable(
  [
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
  ],
  [
    ['INSUFFICIENT_STOCK', / in stock, can/i],
    ['NO_CHANGE', /stock is already/i],
    ['OPNAME_OPEN', /still open/i],
    ['NOTHING_COUNTED', /before finalizing/i],
    ['VARIANT_REQUIRED', /has variants/i],
    ['BRANCH_REQUIRED', /per branch/i],
    ['STOCK_NOT_TRACKED', /does not track stock/i],
    ['REASON_DIRECTION', /needs a.*qty_delta|qty_delta.*needs a/i],
  ],
  { 404: 'NOT_FOUND', 422: 'STOCK_NOT_TRACKED' },
);
type StockErrorCode = ReturnType<typeof classifyStockError>;

function stockInMessage(message: string) {
  const [, stockLeft, unchangedStock] = /only (-?\d+) in stock|stock is already (-?\d+)/i.exec(message) ?? [];
  return intOrNull(stockLeft ?? unchangedStock);
}

/** An error that says why the back end has refused an adjustment or a stock-take. */
export class StockApiError extends Refusal<StockErrorCode> {
  name = 'StockApiError';
  readonly available = intOrNull(this.body.available) ?? stockInMessage(this.message);
  /** The id of the open stock-take that prevents the request. */
  readonly opnameId = intOrNull(this.body.opname_id);
}

/** `stockRequest` works like `apiRequest`, but throws a `StockApiError` if the back end refuses the request. */
export const {
  request: stockRequest,
  ofError: toStockError,
  ofEnvelope: envelopeError,
  is: isStockError,
} = refusalsOf(StockApiError, classifyStockError);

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
