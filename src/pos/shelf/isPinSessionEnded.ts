import type { JsonRecord } from '@/lib/net/http';

export const isPinSessionEnded = (body?: JsonRecord | null): boolean =>
  body?.code === 'SESSION_REVOKED' || body?.code === 'SESSION_EXPIRED';
