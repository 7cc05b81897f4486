import { isRecord, type JsonRecord } from '@/lib/net/http';
import type { PosRequestError, PosResult } from './request';

/** Returns the response body of a refused request. `refusal` is the error of the request, or the response body itself. */
export function refusalBody(refusal: unknown): JsonRecord {
  if (!isRecord(refusal)) return {};
  const { response } = refusal;
  return isRecord(response) && isRecord(response.data) ? response.data : refusal;
}

export function refusalCode(refusal: unknown): string {
  const { code } = refusalBody(refusal);
  return typeof code === 'string' ? code : '';
}

/** Returns the message of the back end. If there was no response, returns the till's message about the connection. */
export function refusalMessage(refusal: unknown): string {
  const { message } = refusalBody(refusal);
  return typeof message === 'string' ? message : '';
}

/** Whether the back end accepted the request. A refusal can have the HTTP status 200, with `status` false in its body. */
export const wasAccepted = ({ response, error }: PosResult): boolean => !error && response?.status !== false;

/** Whether the write may be saved although it failed: the response was lost, or the server had an internal error. */
export const isResultUnknown = (error?: PosRequestError | null): boolean => !!error && (error.response?.status ?? 500) >= 500;

/** Returns the text for a code of the back end. Ignores inherited properties, because the code could be "constructor". */
export const textOfCode = (table: Readonly<Record<string, string>>, code: string): string | undefined =>
  Object.hasOwn(table, code) ? table[code] : undefined;
