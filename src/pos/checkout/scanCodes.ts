import { isRecord } from '@/lib/net/http';

/** A customer's code holds their id, alone or in a record. */
export function scannedCustomerId(text: string): unknown {
  try {
    const read = JSON.parse(text);
    return isRecord(read) ? read.id : typeof read === 'number' ? read : undefined;
  } catch {
    return Number(text) || undefined;
  }
}
