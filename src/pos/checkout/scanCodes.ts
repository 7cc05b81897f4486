import { isRecord } from '@/lib/net/http';

/** Returns the customer's id from a code, which contains the id alone or a record with it. */
export function scannedCustomerId(text: string): unknown {
  try {
    const read = JSON.parse(text);
    return isRecord(read) ? read.id : typeof read === 'number' ? read : undefined;
  } catch {
    return Number(text) || undefined;
  }
}
