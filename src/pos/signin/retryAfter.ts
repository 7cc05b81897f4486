import type { JsonRecord } from '@/lib/net/http';
import { asItIs } from '@/pos/phrases/translate';

export const RATE_LIMITED = 'RATE_LIMITED';
export const FALLBACK = 'Too many attempts. Please wait a few minutes and try again.';

/** Returns how many seconds the user has to wait, or 0 if the response does not say. */
export function waitSecondsOf(body?: JsonRecord | null): number {
  const seconds = Number(body?.retry_after);
  return Number.isFinite(seconds) && seconds > 0 ? Math.ceil(seconds) : 0;
}

/** Uses the "Retry-After" header if the body has no wait time. */
export function retryAfterSeconds(response: Pick<Response, 'headers'>, body?: JsonRecord | null, now = Date.now()): number {
  const header = response.headers.get('Retry-After')?.trim() ?? '';
  // The header contains seconds or a date.
  const seconds = /^\d+$/.test(header) ? Number(header) : Math.ceil((Date.parse(header) - now) / 1000);
  return waitSecondsOf(body) || Math.max(0, seconds || 0);
}

export const minutesOf = (seconds: number): number => Math.max(1, Math.ceil(seconds / 60));

export const formatWait = (seconds: number, t = asItIs): string =>
  Number.isFinite(seconds) && seconds > 0 ? `${minutesOf(seconds)} ${t('min')}` : '';
