const hex = (digits: number) => Array.from({ length: digits }, () => Math.floor(Math.random() * 16).toString(16)).join('');

/** Returns a random UUID, usually for a write. The back end saves writes with the same id only once. */
export function newRequestId(): string {
  const variant = '89ab'[Math.floor(Math.random() * 4)];
  return globalThis.crypto?.randomUUID?.() ?? `${hex(8)}-${hex(4)}-4${hex(3)}-${variant}${hex(3)}-${hex(12)}`;
}

/** Returns a request id such as "pos-m5x2k1ab-3f9k2c": a prefix, the current time and a random part. */
export const stampedRequestId = (prefix: string, random: string): string => `${prefix}-${Date.now().toString(36)}-${random}`;

/** Returns a random whole number that is lower than `below`, written in digits and small letters. */
export const randomBase36 = (below: number): string => Math.floor(Math.random() * below).toString(36);

/** Returns the request id of a credit payment ("pay") or a write-off ("wo") in the dashboard. */
export const newCreditRequestId = (prefix: 'pay' | 'wo'): string =>
  stampedRequestId(prefix, Math.random().toString(36).slice(2, 10));
