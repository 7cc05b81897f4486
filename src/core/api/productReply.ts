import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { isRecord } from '@/lib/net/http';

/** The product endpoints may put their complaint into `data`, beside the column that it is about. */
export function getEnvelopeErrorMessage(envelope: ApiEnvelope | null | undefined, fallback: string): string {
  if (envelope?.message?.trim()) return envelope.message;
  const { message, column } = isRecord(envelope?.data) ? envelope.data : { message: '', column: '' };
  const told = Array.isArray(message) ? message.join(', ') : String(message || '');
  if (!told) return fallback;
  return column ? `${column}: ${told}` : told;
}

/** `dataOf` for those endpoints. */
export function ensureSuccess<T>(envelope: ApiEnvelope, fallback: string): T {
  if (envelope.status === false) throw new ApiError(getEnvelopeErrorMessage(envelope, fallback), 400, envelope);
  return envelope.data as T;
}
