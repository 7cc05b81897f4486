import { isRecord, type JsonRecord } from '@/lib/net/http';
import type { PosAnswer, PosRequestError } from './request';

/** What the back end said no with: the body inside a failed request, or the reply itself. */
export function refusalBody(refusal: unknown): JsonRecord {
  if (!isRecord(refusal)) return {};
  const { response } = refusal;
  return isRecord(response) && isRecord(response.data) ? response.data : refusal;
}

export function refusalCode(refusal: unknown): string {
  const { code } = refusalBody(refusal);
  return typeof code === 'string' ? code : '';
}

/** The back end's own words; for a request that never arrived, the till's. */
export function refusalMessage(refusal: unknown): string {
  const { message } = refusalBody(refusal);
  return typeof message === 'string' ? message : '';
}

/** The write was answered, and not with a no inside a 200. Enough wherever nothing more hangs on why it failed. */
export const wasDone = ({ reply, error }: PosAnswer): boolean => !error && reply?.status !== false;

/** Nobody knows whether this write was made: its answer was lost, or the server broke down over it. */
export const wentUnanswered = (error?: PosRequestError | null): boolean => !!error && (error.response?.status ?? 500) >= 500;

/** A code comes from outside: it may be any word, also "constructor". */
export const textOfCode = (table: Readonly<Record<string, string>>, code: string): string | undefined =>
  Object.hasOwn(table, code) ? table[code] : undefined;
