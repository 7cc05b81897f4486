import { apiRequest } from './client';
import { codeOf } from './codedError';
import { type ApiEnvelope, ApiError } from './envelope';

/** A refusal with its code; `r18ErrorMessage` has the words for it. */
export class R18Error extends Error {
  name = 'R18Error';

  constructor(
    message: string,
    readonly code: string,
    /** Absent when the refusal came with a successful HTTP status. */
    readonly status?: number,
    readonly body?: ApiEnvelope,
  ) {
    super(message);
  }
}

const CODE_OF_STATUS: Record<number, string> = { 403: 'ROLE_FORBIDDEN', 404: 'NOT_FOUND' };

/** `apiRequest` for the endpoints that refuse with codes. */
export async function r18Call<T = unknown>(path: string, method = 'GET', body?: unknown): Promise<ApiEnvelope<T>> {
  const envelope = await apiRequest<T>(path, { method, body }).catch((error) => {
    if (!(error instanceof ApiError)) throw error;
    const code = codeOf(error.body) || CODE_OF_STATUS[error.status] || 'UNKNOWN';
    throw new R18Error(error.message, code, error.status, error.body);
  });
  if (envelope.status === false)
    throw new R18Error(envelope.message || 'Request failed', codeOf(envelope) || 'UNKNOWN', undefined, envelope);
  return envelope;
}
