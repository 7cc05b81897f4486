import { isRecord } from '@/lib/net/http';
import { isBlank, rowsOf } from '@/lib/net/reply';

/** The body of every reply of the back end. Any field may be missing. */
export type ApiEnvelope<T = unknown> = {
  /** False is a refusal, whatever the HTTP status says. */
  status?: boolean;
  code?: string;
  message?: string;
  /** The input that was refused. */
  field?: string;
  data?: T;
  meta?: Record<string, unknown>;
  metadata?: Record<string, unknown>;
  message_i18n?: Record<string, string>;
  [extra: string]: unknown;
};

export class ApiError extends Error {
  name = 'ApiError';

  constructor(
    message: string,
    readonly status = 500,
    readonly body?: ApiEnvelope,
  ) {
    super(message);
  }
}

/** What a reply brought; its refusal becomes an error. */
export function dataOf<T>(envelope: ApiEnvelope, fallbackMessage: string): T {
  if (envelope.status === false) throw new ApiError(envelope.message || fallbackMessage, 400, envelope);
  return envelope.data as T;
}

/** `dataOf` for a list of records: always a list, whatever stood in its place. */
export const listOf = <Row>(envelope: ApiEnvelope, fallbackMessage: string): Row[] =>
  rowsOf(dataOf<Row[]>(envelope, fallbackMessage));

/** `dataOf` for the one record that a page cannot do without: anything else in its place is an error too. */
export function recordOf<T>(envelope: ApiEnvelope, fallbackMessage: string): T {
  const data = dataOf(envelope, fallbackMessage);
  if (!isRecord(data)) throw new Error(fallbackMessage);
  return data as T;
}

/** `recordOf` for an invoice, settings or the like: without any field it would read as paid, and a form would save its blanks. */
export function filledRecordOf<T>(envelope: ApiEnvelope, fallbackMessage: string): T {
  const record = recordOf<T>(envelope, fallbackMessage);
  if (isBlank(record)) throw new Error(fallbackMessage);
  return record;
}
