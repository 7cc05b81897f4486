import { isRecord, type JsonRecord, parseJson } from './http';

/** Null, or a record without any field. */
export function isBlank(value: unknown): boolean {
  if (!isRecord(value)) return value === null;
  for (const _ in value) return false;
  return true;
}

/** In place: a reply may hold a whole catalogue. A gap among plain values stays, for there the place says something. */
function dropBlankRows(value: object) {
  if (Array.isArray(value) && value.some(isBlank) && value.every((row) => typeof row === 'object')) {
    let kept = 0;
    for (const row of value) if (!isBlank(row)) value[kept++] = row;
    value.length = kept;
  }
  for (const inner of Object.values(value)) if (inner && typeof inner === 'object') dropBlankRows(inner);
}

/** The body of a reply as screens may meet it: always a record, a `message` that is a text, and no blank among any rows. */
export function readBody(text: string): JsonRecord {
  const body = parseJson(text);
  if (!isRecord(body)) return {};
  if (typeof body.message !== 'string') delete body.message;
  dropBlankRows(body);
  return body;
}

/** The back end has spoken, and not a proxy or a portal on the way, which say 200 as well. */
export const isEnvelope = (body: JsonRecord): boolean => typeof body.status === 'boolean' || 'data' in body;

/** The records of what should be a list; none where it is something else. */
export const rowsOf = <Row>(list: readonly Row[] | null | undefined): Row[] =>
  Array.isArray(list) ? list.filter((row: Row) => isRecord(row)) : [];

/** What should be a text; empty where it is something else. */
export const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');

/** The same without blanks around it. */
export const trimmedText = (value: unknown): string => textOf(value).trim();

/** Whatever was sent, also a number, as such a text. */
export const trimmed = (value: unknown): string => String(value ?? '').trim();

/** Which of some upper-case codes a reply names, in whatever case; none for any other. */
export const codeAmong = <Code extends string>(codes: readonly Code[], value: unknown): Code | undefined =>
  codes.find((code) => code === String(value).toUpperCase());
