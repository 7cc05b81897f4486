import type { AppLocale } from '@/lib/texts';

type HostSession = { token?: string | null; refresh_token?: string | null; user?: object | null; shop?: object | null };

/** The till can run inside the dashboard, which is then its host. These are the host's functions and data for the till. */
export type PosHost = {
  mode: 'owner';
  /** The address of the back end without "api/", such as "https://example.com/". */
  apiUrl: string;
  getSession: () => HostSession;
  /** Calls `listener` after each change of the session. Returns a function that removes the listener. */
  subscribe: (listener: () => void) => () => void;
  /** Resolves to the renewed token, or to nothing if the host has signed out. Rejects if no response arrives. */
  refresh: () => Promise<string | null | undefined>;
  /** Closes the till, so that the dashboard is visible again. */
  exit: () => void;
  getLanguage: () => AppLocale;
};

let host: PosHost | null = null;
let active = true;
let openings = 0;

/** Call this before any other module of the till loads, because some modules read the host only once. */
export function setPosHost(next?: PosHost | null) {
  host = next || null;
  active = !host;
}
export const getPosHost = () => host;
export const isHosted = () => host !== null;
export const isOwnerMode = () => host?.mode === 'owner';

/** Whether the till is open, even if a page of the dashboard covers the till. */
export const isPosActive = () => active;
export const setPosActive = (flag: unknown) => {
  if (flag && !active) openings += 1;
  active = !!flag;
};
/** How often the dashboard has opened the till. If this number has changed, the owner may have changed the shop's settings. */
export const posOpenings = () => openings;

/** Returns the host's session in the format of the till's sessions, or an empty record if nobody is signed in. */
export function hostUserSession(): HostSession & { via?: 'owner' } {
  const { token, refresh_token, user, shop } = host?.getSession() ?? {};
  return token ? { token, refresh_token, user, shop, via: 'owner' } : {};
}

export function hostLanguage(): AppLocale | null {
  try {
    const language = host?.getLanguage();
    return language === 'id' || language === 'en' ? language : null;
  } catch {
    return null;
  }
}

export const exitPos = () => host?.exit();
