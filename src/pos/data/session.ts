import { create, type StateCreator } from 'zustand';
import type { PosShopLook, Texts } from './globalState';

/** Who is signed in at the till; an empty record when nobody is. */
export type PosSession = {
  token?: string;
  refresh_token?: string | null;
  user?: ({ id?: number; shop_id?: number; role?: string } & Texts<'fullname' | 'staff_name' | 'staff_role' | 'email'>) | null;
  /** Some sign-in replies describe the staff member here instead. */
  staff?: Texts<'fullname' | 'staff_name' | 'staff_role'>;
  shop?: PosShopLook | null;
  shop_id?: number;
  fullname?: string;
  staff_role?: string;
  /** When a sign-in at the till itself runs out. */
  expired?: string;
  /** "owner" for the dashboard's own session, "pin" for a sign-in by PIN. */
  via?: string;
  session?: { via?: string; expires_at?: string };
};

export const useUserStore = create<{ user: PosSession; setUser: (user: PosSession) => void }>((set) => ({
  user: {},
  setUser: (user) => set({ user }),
}));

/** The id of a session's shop; empty for nobody. Unlike the shop's look, it changes in the very moment of a sign-in. */
export const shopOf = ({ token, user, shop, shop_id }: PosSession): string =>
  token ? String(user?.shop_id ?? shop_id ?? shop?.id) : '';
export const signedInShop = () => shopOf(useUserStore.getState().user);

/** Which shop the session belongs to, and whom: a renewed token changes neither. */
export const identityOf = (session: PosSession): string => (session.token ? [shopOf(session), session.user?.id].join() : '');

/** For work that is under way: this shop's till has become another's. While nobody is signed in, it has not. */
export const isInAnotherShop = (shop: string) => !!signedInShop() && signedInShop() !== shop;

/** Runs before any screen hears of the new session. */
export const onIdentityChange = (react: (left: PosSession) => void) =>
  useUserStore.subscribe(({ user }, before) => {
    if (identityOf(user) !== identityOf(before.user)) react(before.user);
  });

/** A store of one shop's data: nobody else who signs in finds it. */
export function shopStore<State>(initial: StateCreator<State>) {
  const store = create<State>(initial);
  onIdentityChange(() => store.setState(store.getInitialState(), true));
  return store;
}
