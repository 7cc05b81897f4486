import { isRecord, type JsonRecord, parseJson } from './http';

/** Whether a value is null or a record without fields. */
export function isBlank(value: unknown): boolean {
  if (!isRecord(value)) return value === null;
  for (const _ in value) return false;
  return true;
}

/** Changes the lists in place, because a response may contain a whole catalogue. */
function dropBlankRows(value: object) {
  // Keep null in a list of plain values, because the position of each value matters.
  if (Array.isArray(value) && value.some(isBlank) && value.every((row) => typeof row === 'object')) {
    let keptCount = 0;
    for (const row of value) if (!isBlank(row)) value[keptCount++] = row;
    value.length = keptCount;
  }
  for (const inner of Object.values(value)) if (inner && typeof inner === 'object') dropBlankRows(inner);
}

/** Parses the body of a response. Always returns a record, without blank rows. Its `message` is a text or missing. */
export function readBody(text: string): JsonRecord {
  const body = parseJson(text);
  if (!isRecord(body)) return {};
  if (typeof body.message !== 'string') delete body.message;
  dropBlankRows(body);
  return body;
}

/** Whether this is a usual response of the back end. A proxy or a Wi-Fi sign-in page may also respond with status 200. */
export const isEnvelope = (body: JsonRecord): boolean => typeof body.status === 'boolean' || 'data' in body;

/** Returns the records in a list, or an empty list if the value is not a list. */
export const rowsOf = <Row>(list: readonly Row[] | null | undefined): Row[] =>
  Array.isArray(list) ? list.filter((row: Row) => isRecord(row)) : [];

/** Returns the value if it is a text, and otherwise an empty text. */
export const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');

/** Like `textOf`, but without spaces at the start and the end. */
export const trimmedText = (value: unknown): string => textOf(value).trim();

/** Like `trimmedText`, but also converts other values, such as numbers, to a text. */
export const trimmed = (value: unknown): string => String(value ?? '').trim();

/** Returns the code that equals the value, ignoring case. All `codes` must be in upper case. */
export const codeAmong = <Code extends string>(codes: readonly Code[], value: unknown): Code | undefined =>
  codes.find((code) => code === String(value).toUpperCase());
