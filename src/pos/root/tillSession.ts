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
  const hosted = hostSession();
  const { user, setUser } = getState();
  if (!hosted.token) exitPos();
  else if (hosted.token !== user.token) setUser({ ...user, ...hosted });
}

let stopWaiting: (() => void) | undefined;

/** Ends the session of a closed till when the host signs out. Otherwise, its last requests could use the next user's token. */
function signOutWith(host: PosHost) {
  const follow = () => {
    if (host.getSession().token) return;
    stopWaiting?.();
    getState().setUser({});
  };
  stopWaiting = host.subscribe(follow);
  follow();
}

/** Takes the language and the session from the host or from this device. Returns true when the session is known. */
export function useTillSession(): boolean {
  const [settled, setSettled] = useState(() => {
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
      stopWaiting?.();
      const stop = host.subscribe(followHost);
      return () => {
        stop();
        setPosActive(false);
        signOutWith(host);
      };
    }
    setUnauthorizedHandler(() => {
      endTillSession();
      PosAlerts.info('Your session has expired. Please sign in again.', 'Signed out');
    });
    readStoredSession().then((session) => {
      getState().setUser(session);
      setSettled(true);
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

  return settled;
}
