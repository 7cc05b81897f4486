import { exitPos, getPosHost } from '@/pos/host/bridge';
import { onIdentityChange, useUserStore } from './session';

const COOL_DOWN_MS = 3000;
/** Requests that were sent with the old token have all been refused by then. */
const NEW_FOR_MS = 60_000;

let signOut: (() => void) | null = null;
let signedOutAt = -Infinity;
let renewal: Promise<string | null | undefined> | undefined;

/** What a till on its own does when its session is refused. */
export const setUnauthorizedHandler = (handler: typeof signOut) => {
  signOut = handler;
};

/** All tokens of whoever is signed in now: a long task may still carry an older one. */
const ownTokens = new Set<string>();
let newestSince = 0;
let isFollowing = false;

/** The till's start calls this before anybody is signed in. What runs with the first refusal only has missed their token. */
export function followTokens() {
  if (isFollowing) return;
  isFollowing = true;
  onIdentityChange(() => ownTokens.clear());
  useUserStore.subscribe(({ user: { token } }) => {
    if (!token || ownTokens.has(token)) return;
    ownTokens.add(token);
    newestSince = performance.now();
  });
}

/**
 * The back end has refused this token. Gives the one to try again with, if there is any. A shopper's token, or that of
 * somebody who has left, says nothing about the session of the till. Rejects where the host got no answer: the till stays.
 */
export async function renewToken(refused?: string): Promise<string | null | undefined> {
  if (!refused || !ownTokens.has(refused)) return null;
  const host = getPosHost();
  if (!host) {
    if (performance.now() - signedOutAt >= COOL_DOWN_MS) {
      signedOutAt = performance.now();
      signOut?.();
    }
    return null;
  }
  // The host's token is the owner's, and nobody else's at this till.
  const { via, token: newest } = useUserStore.getState().user;
  if (via !== 'owner') return null;
  // Another refusal has brought this one already. One more would take it from the requests that are under way with it.
  if (newest !== refused && performance.now() - newestSince < NEW_FOR_MS) return newest;
  renewal ??= host.refresh().finally(() => {
    renewal = undefined;
  });
  const token = await renewal;
  if (!token) exitPos();
  return token;
}
