import { isRecord, type JsonRecord } from './http';

/** The back end sends a JSON column as a record or as a text. */
export function readJsonRecord<Fields = JsonRecord>(value: unknown): Fields | undefined {
  try {
    const parsed = typeof value === 'string' ? JSON.parse(value) : value;
    return isRecord(parsed) ? (parsed as Fields) : undefined;
  } catch {
    return undefined;
  }
}
