import { isRecord } from '@/lib/net/http';

/** Returns the customer's id from a scanned code, which contains either the id or a JSON record with the id. */
export function scannedCustomerId(text: string): unknown {
  try {
    const read = JSON.parse(text);
    return isRecord(read) ? read.id : typeof read === 'number' ? read : undefined;
  } catch {
    return Number(text) || undefined;
  }
}
