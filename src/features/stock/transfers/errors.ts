import { codeOf } from '@/core/api/codedError';
import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { textOf } from '@/lib/net/reply';
import { intOrNull } from '@/lib/numbers/number';

const CODES = [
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
] as const;

export type TransferErrorCode = (typeof CODES)[number] | 'UNKNOWN';

const BY_STATUS: Record<number, TransferErrorCode> = { 404: 'NOT_FOUND', 409: 'INVALID_STATUS', 400: 'VALIDATION_ERROR' };

export function classifyTransferError(status: number | undefined, message: string, code?: unknown): TransferErrorCode {
  const known = CODES.find((each) => each === codeOf({ code }));
  if (known) return known;
  if (status === 403) return 'ROLE_FORBIDDEN';
  if (/does not track stock/i.test(message)) return 'STOCK_NOT_TRACKED';
  if (/has variants/i.test(message)) return 'VARIANT_REQUIRED';
  return BY_STATUS[status ?? 0] ?? 'UNKNOWN';
}

export class TransferApiError extends Error {
  name = 'TransferApiError';
  readonly code: TransferErrorCode;
  /** Of the request, from 0. */
  readonly line: number | null;
  readonly lineId: number | null;
  readonly available: number | null;
  readonly field: string | null;

  constructor(
    message: string,
    /** None for a refusal inside a success. */
    readonly status?: number,
    body?: ApiEnvelope,
  ) {
    super(message);
    this.code = classifyTransferError(status, message, body?.code);
    this.line = intOrNull(body?.line);
    this.lineId = intOrNull(body?.line_id);
    this.available = intOrNull(body?.available);
    this.field = typeof body?.field === 'string' ? body.field : null;
  }
}

export function toTransferError(error: unknown, fallback: string): Error {
  if (error instanceof ApiError) return new TransferApiError(error.message || fallback, error.status, error.body);
  return error instanceof Error ? error : new Error(fallback);
}

export const transferEnvelopeError = (envelope: ApiEnvelope, fallback: string) =>
  new TransferApiError(textOf(envelope.message) || fallback, undefined, envelope);

export const isTransferError = (error: unknown, code: TransferErrorCode): boolean =>
  error instanceof TransferApiError && error.code === code;
