import type { JsonRecord } from '@/lib/net/http';

/** Whether a refusal means that the PIN session has ended. Not used yet, because the till signs out after any status 401. */
export const isPinSessionEnded = (body?: JsonRecord | null): boolean =>
  body?.code === 'SESSION_REVOKED' || body?.code === 'SESSION_EXPIRED';
