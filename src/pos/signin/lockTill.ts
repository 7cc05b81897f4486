/*
 * Locks the till: it tells the server, waits a limited time for the answer, then ends the local
 * session.
 */
import { createSingleFlight } from '@/lib/net/singleFlight';
import { waitAtMost } from '@/lib/net/waitAtMost';
import { useUserStore } from '@/pos/data/session';
import { useDeviceStore } from './device';
import { lockDevice } from './deviceApi';
import { endTillSession } from './endTillSession';

const LOCK_TIMEOUT_MS = 3000;
const lockRun = createSingleFlight();

/** Signs out, also without a connection. Simultaneous calls share one run. */
export const lockTill = (): Promise<void> =>
  lockRun.run(async () => {
    const { device } = useDeviceStore.getState();
    const { token } = useUserStore.getState().user;
    if (device) await waitAtMost(LOCK_TIMEOUT_MS, lockDevice(device.token, token));
    // Someone else may have signed in during the wait, and their session has to survive.
    if (useUserStore.getState().user.token === token) endTillSession();
  });
