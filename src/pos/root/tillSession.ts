import { useEffect, useState } from 'react';
import { PosAlerts } from '@/pos/data/alerts';
import { setSocketAuthToken } from '@/pos/data/realtime';
import { type PosSession, useUserStore } from '@/pos/data/session';
import { loadTillLanguage } from '@/pos/data/tillLanguage';
import { followTokens, setUnauthorizedHandler } from '@/pos/data/unauthorized';
import { hydrateCatalog } from '@/pos/goods/catalogCache';
import { exitPos, getPosHost, hostUserSession, isHosted, type PosHost, setPosActive } from '@/pos/host/bridge';
import { endTillSession } from '@/pos/signin/endTillSession';
import { readStoredSession } from '@/pos/signin/storedSession';

const { getState } = useUserStore;
const hostSession = () => hostUserSession() as PosSession;

/** Copies new tokens from the host, which is the dashboard. Closes the till when the host signs out. */
function followHost() {
  const dashboardSession = hostSession();
  const { user, setUser } = getState();
  if (!dashboardSession.token) exitPos();
  else if (dashboardSession.token !== user.token) setUser({ ...user, ...dashboardSession });
}

let removeSignOutListener: (() => void) | undefined;

/**
 * Ends the session of a closed till when the host signs out. Otherwise, the till's last requests could use the next user's token.
 */
function endSessionWithHost(host: PosHost) {
  const endIfSignedOut = () => {
    if (host.getSession().token) return;
    removeSignOutListener?.();
    getState().setUser({});
  };
  removeSignOutListener = host.subscribe(endIfSignedOut);
  endIfSignedOut();
}

/** Takes the language and the session from the host or from this device. Returns true when the session is known. */
export function useTillSession(): boolean {
  const [isSessionKnown, setIsSessionKnown] = useState(() => {
    loadTillLanguage();
    followTokens();
    if (!isHosted()) return false;
    // Set the session at once, so that the till does not wait for it.
    setPosActive(true);
    getState().setUser(hostSession());
    return true;
  });

  useEffect(() => {
    const host = getPosHost();
    if (host) {
      setPosActive(true);
      removeSignOutListener?.();
      const unsubscribe = host.subscribe(followHost);
      return () => {
        unsubscribe();
        setPosActive(false);
        endSessionWithHost(host);
      };
    }
    setUnauthorizedHandler(() => {
      endTillSession();
      PosAlerts.info('Your session has expired. Please sign in again.', 'Signed out');
    });
    readStoredSession().then((session) => {
      getState().setUser(session);
      setIsSessionKnown(true);
    });
    return () => setUnauthorizedHandler(null);
  }, []);

  const token = useUserStore(({ user }) => user.token);
  useEffect(() => {
    setSocketAuthToken(token);
  }, [token]);
  useEffect(() => () => void setSocketAuthToken(), []);

  // Load the stored catalogue early. This needs no connection.
  const session = useUserStore(({ user }) => user);
  useEffect(() => {
    if (session.token) hydrateCatalog();
  }, [session]);

  return isSessionKnown;
}
