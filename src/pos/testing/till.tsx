import { act, render } from '@testing-library/react-native';
import type { AppLocale } from '@/lib/texts';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { type PosHost, setPosHost } from '@/pos/host/bridge';
import { Page } from '@/pos/root/Page';
import { clearCatalogMemory } from '@/pos/shelf/clearCatalogMemory';
import { testShop } from '@/testing/shop';

/** A sign-in to the tests' sample shop, as the back end answers it. */
export async function sessionOf(email: string) {
  const body = JSON.stringify({ email, password: 'korvanta-demo' });
  return (await (await testShop().api.request('/api/login', { method: 'POST', body })).json()).data;
}

/** A host whose session the test may change. */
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
        for (const tell of listeners) tell();
      });
    },
  };
  return host;
}

/** Opens the till: in a dashboard that is signed in so, or on a device of its own. */
export async function openTill({ as, language }: { as?: string; language?: AppLocale } = {}) {
  const host = as ? hostWith(await sessionOf(as), language) : null;
  setPosHost(host);
  return { host: host!, ...render(<Page />) };
}

/** Signs in without drawing the till, for a screen that is drawn by itself. */
export async function signInAt(email: string) {
  const session = await sessionOf(email);
  setPosHost(hostWith(session));
  useUserStore.getState().setUser(session);
}

/** Nobody is signed in any more, and nothing of the last test is left. */
export function resetTill() {
  setPosHost(null);
  clearCatalogMemory();
  useUserStore.getState().setUser({});
  useGlobalStore.getState().clearState();
}
