import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { isRecord } from '@/lib/net/http';

/** The product endpoints may put the error message into `data`, together with the name of the wrong column. */
export function getEnvelopeErrorMessage(envelope: ApiEnvelope | null | undefined, fallback: string): string {
  if (envelope?.message?.trim()) return envelope.message;
  const { message, column } = isRecord(envelope?.data) ? envelope.data : { message: '', column: '' };
  const text = Array.isArray(message) ? message.join(', ') : String(message || '');
  if (!text) return fallback;
  return column ? `${column}: ${text}` : text;
}

/** Like `dataOf`, but with the error message of `getEnvelopeErrorMessage`. */
export function ensureSuccess<T>(envelope: ApiEnvelope, fallback: string): T {
  if (envelope.status === false) throw new ApiError(getEnvelopeErrorMessage(envelope, fallback), 400, envelope);
  return envelope.data as T;
}
