import { isRecord, type JsonRecord } from './http';

/** Reads a JSON column, which the back end sends as a record or as a text. Returns undefined if the column contains no record. */
export function readJsonRecord<Fields = JsonRecord>(value: unknown): Fields | undefined {
  try {
    const parsed = typeof value === 'string' ? JSON.parse(value) : value;
    return isRecord(parsed) ? (parsed as Fields) : undefined;
  } catch {
    return undefined;
  }
}
