import { deleteSecure, writeSecure } from '@/platform/storage/secureStore';
import { useUserStore } from '@/pos/data/session';
import { SESSION_KEY } from './storedSession';

/** Signs out at this till. This also empties all stores that `shopStore` has created. */
export function endTillSession() {
  useUserStore.getState().setUser({});
  // If the write fails, delete the session. Otherwise, the next start would sign the user in again.
  writeSecure(SESSION_KEY, '{}')
    .catch(() => deleteSecure(SESSION_KEY))
    .catch(() => {});
}
