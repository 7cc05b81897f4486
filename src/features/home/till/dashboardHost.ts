import { appEnv } from '@/core/config/appEnv';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import type { PosHost } from '@/pos/host/bridge';

let closeTill: (() => void) | undefined;

/** Registers `action`, which closes the till's page. Returns a function that unregisters `action`. */
export function onLeavingPos(action: () => void) {
  closeTill = action;
  return () => {
    closeTill = undefined;
  };
}

/** The functions of the dashboard that the till uses. */
export const dashboardHost: PosHost = {
  mode: 'owner',
  apiUrl: appEnv.baseApiUrl,
  getSession: () => {
    const { token, refreshToken, user, shop } = useAuthStore.getState();
    return { token, refresh_token: refreshToken, user, shop };
  },
  subscribe: (listener) =>
    useAuthStore.subscribe((now, before) => {
      if (now.token !== before.token || now.user !== before.user || now.shop !== before.shop) listener();
    }),
  refresh: async () => (await useAuthStore.getState().refresh())?.token,
  exit: () => {
    // Call `closeTill` only once. A double tap, or several refused requests at once, would also close the page below.
    const close = closeTill;
    closeTill = undefined;
    close?.();
  },
  getLanguage: () => useLocaleStore.getState().locale,
};
