import { isRecord } from '@/lib/net/http';

/** Returns the customer's id from a scanned code, which contains either the id or a JSON record with the id. */
export function scannedCustomerId(text: string): unknown {
  try {
    const parsed = JSON.parse(text);
    return isRecord(parsed) ? parsed.id : typeof parsed === 'number' ? parsed : undefined;
  } catch {
    return Number(text) || undefined;
  }
}
