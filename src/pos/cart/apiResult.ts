import { isTemporaryFailure } from '@/lib/net/http';
import type { PosRequestError, PosResponse } from '@/pos/data/request';

/** The kind "network" means that a retry may succeed. The server may already have processed the request. */
export type PosCartFailure = { ok: false; kind: 'network' | 'forbidden' | 'rejected'; status: number; message: string };
export type PosCartApiResult<Data = unknown> = { ok: true; data: Data | null } | PosCartFailure;

export const networkFailure = (message?: string): PosCartFailure => ({
  ok: false,
  kind: 'network',
  status: 0,
  message: message || 'Network error',
});

export function classifyApiResult<Data = unknown>(
  response?: PosResponse<Data> | null,
  error?: (Pick<PosRequestError, 'response'> & { message?: string }) | null,
): PosCartApiResult<Data> {
  if (response?.status) return { ok: true, data: response.data ?? null };
  if (!error) {
    // If the body lacks `status`, it is unknown whether the server has processed the request.
    if (response?.status === undefined) return networkFailure();
    return { ok: false, kind: 'rejected', status: 200, message: response.message || 'Request failed' };
  }
  const status = error.response?.status ?? 0;
  const message = error.response?.data?.message || error.message || 'Network error';
  if (status === 0 || status === 401 || isTemporaryFailure(status)) return { ok: false, kind: 'network', status, message };
  return { ok: false, kind: status === 403 ? 'forbidden' : 'rejected', status, message };
}

/** Returns the milliseconds to wait before the next try. `attempt` is the number of failures in a row. */
export const backoffMs = (attempt = 1): number => Math.min(500 * 2 ** (Math.max(attempt, 1) - 1), 30_000);
