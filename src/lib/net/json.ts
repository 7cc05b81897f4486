import { isRecord, type JsonRecord } from './http';

/** A JSON column, which the back end sends as a record or as its text. None where it holds no record. */
export function readJsonRecord<Fields = JsonRecord>(value: unknown): Fields | undefined {
  try {
    const read = typeof value === 'string' ? JSON.parse(value) : value;
    return isRecord(read) ? (read as Fields) : undefined;
  } catch {
    return undefined;
  }
}
