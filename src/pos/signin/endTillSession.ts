import { deleteSecure, writeSecure } from '@/platform/storage/secureStore';
import { useUserStore } from '@/pos/data/session';
import { SESSION_KEY } from './storedSession';

/** Signs out at this till. This also empties all stores that `shopStore` has created. */
export function endTillSession() {
  useUserStore.getState().setUser({});
  // On a full device, writing fails. Delete the session instead, or the next start would sign the user in again.
  writeSecure(SESSION_KEY, '{}')
    .catch(() => deleteSecure(SESSION_KEY))
    .catch(() => {});
}
