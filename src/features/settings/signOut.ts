import { apiRequest } from '@/core/api/client';
import { useAuthStore, whileLeaving } from '@/core/session/authStore';
import { clearStoredSession } from '@/core/session/storedSession';
import { within } from '@/lib/net/within';

/** How long the back end may take to end the session on its side. */
const ANSWER_AT_MOST = 3_000;

/** Signs out; the app's frame then leads to the sign-in page. Fails when the device does not let go of the session. */
export const signOut = () =>
  whileLeaving(async () => {
    await within(ANSWER_AT_MOST, apiRequest('logout', { method: 'POST', body: {} }));
    // One that stays on the device would sign its user in again at the next start.
    await clearStoredSession();
    await useAuthStore.getState().logout();
  });
