import type { RequestOptions } from './client';
import { codeOf } from './codedError';
import type { ApiEnvelope } from './envelope';
import { Refusal, refusalsOf } from './refusals';

export class FeatureError extends Refusal<'FORBIDDEN' | 'FAILED'> {
  name = 'FeatureError';
}

type FeatureResult<T> = { data: T; meta: Record<string, unknown>; raw: ApiEnvelope<T> };

/** Builds a request function for features that need only two error codes. */
export function featureCallOf(ErrorClass: typeof FeatureError) {
  const { request } = refusalsOf(ErrorClass, (status, _, code) =>
    status === 403 || codeOf({ code }) === 'ROLE_FORBIDDEN' ? 'FORBIDDEN' : 'FAILED',
  );
  return async <T = unknown>(path: string, fallback: string, options?: RequestOptions): Promise<FeatureResult<T>> => {
    const raw = await request<T>(path, fallback, options);
    return { data: raw.data as T, meta: raw.meta ?? {}, raw };
  };
}

export const featureCall = featureCallOf(FeatureError);
