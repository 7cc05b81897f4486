import { HOUR, readInstant } from '@/lib/time/dates';
import { writeSecure } from '@/platform/storage/secureStore';
import { useGlobalStore } from '@/pos/data/globalState';
import { type PosSession, useUserStore } from '@/pos/data/session';
import { ensureCatalog } from '@/pos/goods/catalogCache';
import { isKitchenRole } from './staff';
import { SESSION_KEY } from './storedSession';

/** Signs in with a session from the back end, which is valid until `expires`. Then `root/Page` opens the tabs. */
export function completeLogin(data: PosSession, expires: number, extra: PosSession = {}) {
  // If a user is already signed in, this is the late response to an earlier attempt.
  if (useUserStore.getState().user.token) return;
  const session = { ...data, expired: new Date(expires).toISOString(), ...extra };
  useUserStore.getState().setUser(session);
  writeSecure(SESSION_KEY, JSON.stringify(session)).catch(() => {});

  // Do not set `shop_username` here: `useShopLook` sets it when it applies the look of the shop.
  const { state, setState } = useGlobalStore.getState();
  setState({ ...state, shop_name: data.shop?.shop_name || state.shop_name, shop_type: data.shop?.shop_type || state.shop_type });
  if (!isKitchenRole(session)) ensureCatalog().catch(() => {});
}

export const sessionExpiry = (data: PosSession, fallback: number): number => readInstant(data.session?.expires_at) ?? fallback;

export const completePasswordLogin = (data: PosSession) => completeLogin(data, Date.now() + 6 * 24 * HOUR);

export const completePinLogin = (data: PosSession) =>
  completeLogin(data, sessionExpiry(data, Date.now() + 12 * HOUR), { via: 'pin' });
