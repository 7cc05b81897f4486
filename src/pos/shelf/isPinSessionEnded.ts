import type { JsonRecord } from '@/lib/net/http';

/** Whether a refusal means that the sign-in by PIN is over. The till signs out at any 401, so nothing asks yet. */
export const isPinSessionEnded = (body?: JsonRecord | null): boolean =>
  body?.code === 'SESSION_REVOKED' || body?.code === 'SESSION_EXPIRED';
