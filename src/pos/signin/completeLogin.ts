import { writeSecure } from '@/platform/secureStore';
import { type PosSession, useUserStore } from '@/pos/data/stores';
import { SESSION_KEY } from './storedSession';

/** Signs in at this till with what the back end has answered, until `expires`. */
export function completeLogin(data: PosSession, expires: Date) {
  const session = { ...data, expired: expires.toISOString() };
  useUserStore.getState().setUser(session);
  writeSecure(SESSION_KEY, JSON.stringify(session)).catch(() => {});
}
