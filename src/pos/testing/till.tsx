import { act, render } from '@testing-library/react-native';
import type { AppLocale } from '@/lib/texts';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { type PosHost, setPosHost } from '@/pos/host/bridge';
import { Page } from '@/pos/root/Page';
import { clearCatalogMemory } from '@/pos/shelf/clearCatalogMemory';
import { testShop } from '@/testing/shop';

/** Signs in at the tests' sample shop, and resolves to the session. */
export async function sessionOf(email: string) {
  const body = JSON.stringify({ email, password: 'korvanta-demo' });
  return (await (await testShop().api.request('/api/login', { method: 'POST', body })).json()).data;
}

/** Returns a stand-in for the dashboard that has opened the till. The test can change the session. */
export function hostWith(session: ReturnType<PosHost['getSession']>, language: AppLocale = 'en') {
  const listeners = new Set<() => void>();
  const host = {
    mode: 'owner' as const,
    apiUrl: 'http://shop.test/',
    getSession: () => session,
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    refresh: jest.fn(async () => null),
    exit: jest.fn(),
    getLanguage: () => language,
    change(next: typeof session) {
      session = next;
      act(() => {
        for (const listener of listeners) listener();
      });
    },
  };
  return host;
}

/** Opens the till as a separate app. Set `as` to a user's email address to open the till in this user's dashboard. */
export async function openTill({ as: email, language }: { as?: string; language?: AppLocale } = {}) {
  const host = email ? hostWith(await sessionOf(email), language) : null;
  setPosHost(host);
  return { host: host!, ...render(<Page />) };
}

/** Signs in without drawing the till, for tests of a single page. */
export async function signInAt(email: string) {
  const session = await sessionOf(email);
  setPosHost(hostWith(session));
  useUserStore.getState().setUser(session);
}

export function resetTill() {
  setPosHost(null);
  clearCatalogMemory();
  useUserStore.getState().setUser({});
  useGlobalStore.getState().clearState();
}
