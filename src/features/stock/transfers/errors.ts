import { codeTable, Refusal, refusalsOf } from '@/core/api/refusals';
import { intOrNull } from '@/lib/numbers/number';

export const classifyTransferError = codeTable(
  [
    'VALIDATION_ERROR',
    'SAME_BRANCH',
    'VARIANT_REQUIRED',
    'ROLE_FORBIDDEN',
    'NOT_FOUND',
    'INVALID_STATUS',
    'INSUFFICIENT_STOCK',
    'UNITS_MISMATCH',
    'BRANCHES_REQUIRED',
    'BRANCH_INACTIVE',
    'ITEM_NOT_PER_BRANCH',
    'STOCK_NOT_TRACKED',
  ],
  [
    ['STOCK_NOT_TRACKED', /does not track stock/i],
    ['VARIANT_REQUIRED', /has variants/i],
  ],
  { 400: 'VALIDATION_ERROR', 404: 'NOT_FOUND', 409: 'INVALID_STATUS' },
);
export type TransferErrorCode = ReturnType<typeof classifyTransferError>;

export class TransferApiError extends Refusal<TransferErrorCode> {
  name = 'TransferApiError';
  readonly lineId = intOrNull(this.body.line_id);
  readonly available = intOrNull(this.body.available);
}

/** `transferRequest` works like `apiRequest`, but throws a `TransferApiError` if the back end refuses the request. */
export const {
  request: transferRequest,
  ofError: toTransferError,
  is: isTransferError,
} = refusalsOf(TransferApiError, classifyTransferError);
