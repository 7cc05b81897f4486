import { create, type StateCreator } from 'zustand';
import type { PosShopLook, Texts } from './globalState';

/** The session of the signed-in user. Empty if nobody is signed in. */
export type PosSession = {
  token?: string;
  refresh_token?: string | null;
  user?: ({ id?: number; shop_id?: number; role?: string } & Texts<'fullname' | 'staff_name' | 'staff_role' | 'email'>) | null;
  /** Some sign-in responses describe the staff member here instead of in `user`. */
  staff?: Texts<'fullname' | 'staff_name' | 'staff_role'>;
  shop?: PosShopLook | null;
  shop_id?: number;
  fullname?: string;
  staff_role?: string;
  /** The end of the session. Missing for the session of the dashboard. */
  expired?: string;
  /** "owner" for the session of the dashboard, "pin" after a sign-in by PIN. */
  via?: string;
  session?: { via?: string; expires_at?: string };
};

export const useUserStore = create<{ user: PosSession; setUser: (user: PosSession) => void }>((set) => ({
  user: {},
  setUser: (user) => set({ user }),
}));

/** Returns the id of the session's shop, or an empty text. The id is known before the shop's public record has loaded. */
export const shopOf = ({ token, user, shop, shop_id }: PosSession): string =>
  token ? String(user?.shop_id ?? shop_id ?? shop?.id) : '';
export const signedInShopId = () => shopOf(useUserStore.getState().user);

/** Returns a text that identifies the shop and the user of a session. The text stays the same when the token is renewed. */
export const identityOf = (session: PosSession): string => (session.token ? [shopOf(session), session.user?.id].join() : '');

/** Whether a shop other than `shop` is signed in now. False if nobody is signed in. */
export const isInAnotherShop = (shop: string) => !!signedInShopId() && signedInShopId() !== shop;

/** Calls `listener` when a user signs in or out, before any screen re-renders. A renewed token does not count as a sign-in. */
export const onIdentityChange = (listener: (previous: PosSession) => void) =>
  useUserStore.subscribe(({ user }, before) => {
    if (identityOf(user) !== identityOf(before.user)) listener(before.user);
  });

/** Creates a store for the data of a shop. The store is emptied when a user signs in or out. */
export function shopStore<State>(initial: StateCreator<State>) {
  const store = create<State>(initial);
  onIdentityChange(() => store.setState(store.getInitialState(), true));
  return store;
}
