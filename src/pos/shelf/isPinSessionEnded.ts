import type { JsonRecord } from '@/lib/net/http';

/** Whether a request failed because the till was revoked in the dashboard, or because the cashier's PIN session has expired. */
export const isPinSessionEnded = (body?: JsonRecord | null): boolean =>
  body?.code === 'SESSION_REVOKED' || body?.code === 'SESSION_EXPIRED';
