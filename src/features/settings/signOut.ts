import { apiRequest } from '@/core/api/client';
import { runSignOut, useAuthStore } from '@/core/session/authStore';
import { clearStoredSession } from '@/core/session/storedSession';
import { waitAtMost } from '@/lib/net/waitAtMost';

const LONGEST_WAIT = 3_000;

/** Signs out. The app then shows the sign-in page. Throws if the session cannot be deleted from the device. */
export const signOut = () =>
  runSignOut(async () => {
    await waitAtMost(LONGEST_WAIT, apiRequest('logout', { method: 'POST', body: {} }));
    // A session that stays on the device would sign the user in again at the next start.
    await clearStoredSession();
    await useAuthStore.getState().logout();
  });
