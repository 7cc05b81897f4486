import type { JsonRecord } from '@/lib/net/http';

/** Whether the PIN session has ended. Not used yet, because the till does not read the code of a response with status 401. */
export const isPinSessionEnded = (body?: JsonRecord | null): boolean =>
  body?.code === 'SESSION_REVOKED' || body?.code === 'SESSION_EXPIRED';
