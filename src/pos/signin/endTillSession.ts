import { deleteSecure, writeSecure } from '@/platform/storage/secureStore';
import { useUserStore } from '@/pos/data/session';
import { SESSION_KEY } from './storedSession';

/** Signs out at this till. What the shop's stores hold goes along with the session. */
export function endTillSession() {
  useUserStore.getState().setUser({});
  // A full device takes no write, and the next start would find her signed in again.
  writeSecure(SESSION_KEY, '{}')
    .catch(() => deleteSecure(SESSION_KEY))
    .catch(() => {});
}
