import { apiRequest, type RequestOptions } from './client';
import { codeOf } from './codedError';
import { type ApiEnvelope, ApiError } from './envelope';

export class FeatureError extends Error {
  name = 'FeatureError';

  constructor(
    message: string,
    readonly code: 'FORBIDDEN' | 'FAILED',
    /** Absent when the refusal came with a successful HTTP status. */
    readonly status?: number,
    readonly body?: ApiEnvelope,
  ) {
    super(message);
  }
}

export type FeatureResult<T = unknown> = { data: T; meta: Record<string, unknown>; raw: ApiEnvelope<T> };

function refused(message: string, body: ApiEnvelope | undefined, status?: number): FeatureError {
  const forbidden = status === 403 || codeOf(body) === 'ROLE_FORBIDDEN';
  return new FeatureError(message, forbidden ? 'FORBIDDEN' : 'FAILED', status, body);
}

/** `apiRequest` for screens that only ask whether the user may do this, and else show the message. */
export async function featureCall<T = unknown>(
  path: string,
  fallback: string,
  options?: RequestOptions,
): Promise<FeatureResult<T>> {
  const raw = await apiRequest<T>(path, options).catch((error) => {
    if (error instanceof ApiError) throw refused(error.message || fallback, error.body, error.status);
    throw error instanceof Error ? error : new Error(fallback);
  });
  if (raw.status === false) throw refused(raw.message || fallback, raw);
  return { data: raw.data as T, meta: raw.meta ?? {}, raw };
}
