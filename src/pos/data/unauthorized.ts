import { exitPos, getPosHost } from '@/pos/host/bridge';
import { onIdentityChange, useUserStore } from './session';

const COOL_DOWN_MS = 3000;
const RECENT_RENEWAL_MS = 60_000;

let signOut: (() => void) | null = null;
let signedOutAt = -Infinity;
let renewal: Promise<string | null | undefined> | undefined;

/** Sets what a till without the dashboard does when its session is refused. */
export const setUnauthorizedHandler = (handler: typeof signOut) => {
  signOut = handler;
};

/** All tokens of the current session, because a long task may still use an older one. */
const sessionTokens = new Set<string>();
let lastTokenAt = 0;
let isFollowing = false;

/** Call this at the start, before anyone signs in. A later call would miss the token of the current session. */
export function followTokens() {
  if (isFollowing) return;
  isFollowing = true;
  onIdentityChange(() => sessionTokens.clear());
  useUserStore.subscribe(({ user: { token } }) => {
    if (!token || sessionTokens.has(token)) return;
    sessionTokens.add(token);
    lastTokenAt = performance.now();
  });
}

export async function renewToken(refusedToken?: string): Promise<string | null | undefined> {
  // The refused token of a shopper or of an earlier user does not end the current session.
  if (!refusedToken || !sessionTokens.has(refusedToken)) return null;
  const host = getPosHost();
  if (!host) {
    if (performance.now() - signedOutAt >= COOL_DOWN_MS) {
      signedOutAt = performance.now();
      signOut?.();
    }
    return null;
  }
  // The dashboard can only renew the owner's token. Other users must not get this token.
  const { via, token: currentToken } = useUserStore.getState().user;
  if (via !== 'owner') return null;
  // Another request has just renewed the token. Renewing it again would invalidate the token of the requests that run now.
  if (currentToken !== refusedToken && performance.now() - lastTokenAt < RECENT_RENEWAL_MS) return currentToken;
  renewal ??= host.refresh().finally(() => {
    renewal = undefined;
  });
  // If the dashboard gets no response, `renewal` rejects, and the till stays open.
  const token = await renewal;
  if (!token) exitPos();
  return token;
}
