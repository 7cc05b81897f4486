import type { AppLocale } from '@/lib/texts';

type HostSession = { token?: string | null; refresh_token?: string | null; user?: object | null; shop?: object | null };

/** What the app around the till does for it. Each answer is of the moment it is asked for. */
export type PosHost = {
  mode: 'owner';
  /** Of the server that both speak to; ends with "/". */
  apiUrl: string;
  getSession: () => HostSession;
  /** Tells of every change of the session. Answers how to stop. */
  subscribe: (listener: () => void) => () => void;
  /** The renewed token; none when the host has signed out instead. Rejects when there was no answer. */
  refresh: () => Promise<string | null | undefined>;
  /** Closes the till. */
  exit: () => void;
  getLanguage: () => AppLocale;
};

let host: PosHost | null = null;
let active = true;
let openings = 0;

/** To be called before anything else of the till is loaded: some of it asks for its host only once. */
export function setPosHost(next?: PosHost | null) {
  host = next || null;
  active = !host;
}
export const getPosHost = () => host;
export const isHosted = () => host !== null;
export const isOwnerMode = () => host?.mode === 'owner';

/** The till is on the screen. */
export const isPosActive = () => active;
export const setPosActive = (flag: unknown) => {
  if (flag && !active) openings += 1;
  active = !!flag;
};
/** How often the host has brought the till onto the screen. In between, the owner may have changed the shop's settings. */
export const posOpenings = () => openings;

/** The host's session as the till keeps its own; an empty record while nobody is signed in there. */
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
