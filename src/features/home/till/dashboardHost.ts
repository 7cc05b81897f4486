import { appEnv } from '@/core/config/appEnv';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import type { PosHost } from '@/pos/host/bridge';

let leave: (() => void) | undefined;

/** The page that shows the till says how it is left, for as long as it is there. */
export function onLeavingPos(action: () => void) {
  leave = action;
  return () => {
    leave = undefined;
  };
}

/** The dashboard as the till sees it. */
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
    // Once: a double tap, or a sign-out that several parts of the till hear of, would close the page below as well.
    const go = leave;
    leave = undefined;
    go?.();
  },
  getLanguage: () => useLocaleStore.getState().locale,
};
