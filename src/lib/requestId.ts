const hex = (digits: number) => Array.from({ length: digits }, () => Math.floor(Math.random() * 16).toString(16)).join('');

/** The id of a write that must happen once, however often it is sent: a random UUID. */
export function newRequestId(): string {
  const variant = '89ab'[Math.floor(Math.random() * 4)];
  return globalThis.crypto?.randomUUID?.() ?? `${hex(8)}-${hex(4)}-4${hex(3)}-${variant}${hex(3)}-${hex(12)}`;
}
