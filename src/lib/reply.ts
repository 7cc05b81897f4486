import { isRecord, type JsonRecord, parseJson } from './http';

/** In place: a reply may hold a whole catalogue. A gap among plain values stays, for there the place says something. */
function dropNullRows(value: object) {
  if (Array.isArray(value) && value.includes(null) && value.every((row) => typeof row === 'object')) {
    let kept = 0;
    for (const row of value) if (row !== null) value[kept++] = row;
    value.length = kept;
  }
  for (const inner of Object.values(value)) if (inner && typeof inner === 'object') dropNullRows(inner);
}

/** The body of a reply as screens may meet it: always a record, a `message` that is a text, and no null among any rows. */
export function readBody(text: string): JsonRecord {
  const body = parseJson(text);
  if (!isRecord(body)) return {};
  if (typeof body.message !== 'string') delete body.message;
  dropNullRows(body);
  return body;
}

/** The back end has spoken, and not a proxy or a portal on the way, which say 200 as well. */
export const isEnvelope = (body: JsonRecord): boolean => typeof body.status === 'boolean' || 'data' in body;

/** The records of what should be a list; none where it is something else. */
export const rowsOf = <Row>(list: readonly Row[] | null | undefined): Row[] =>
  Array.isArray(list) ? list.filter((row: Row) => isRecord(row)) : [];

/** What should be a text; empty where it is something else. */
export const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');
