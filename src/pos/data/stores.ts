import { create, type StateCreator } from 'zustand';
import type { AppLocale } from '@/lib/texts';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { CLASSIC } from '@/pos/theme/themes';
import {
  appendPage,
  type FirstPage,
  mergeFirstPage,
  type NextPage,
  NO_NOTIFICATIONS,
  type NotificationList,
  type PosNotification,
} from './notificationList';

type Texts<Key extends string> = Partial<Record<Key, string | null>>;

/** The shop's public record, as far as the till reads it. */
export type PosShopLook = {
  id?: number;
  shop_id?: number;
  location_village_id?: number | null;
  modules?: unknown;
  is_multivendor?: unknown;
} & Texts<'shop_username' | 'shop_name' | 'shop_type' | 'shop_currency' | 'pos_theme' | 'main_color' | 'second_color'> &
  Texts<'shop_address' | 'timezone' | 'shop_phone' | 'shop_email' | 'shop_bio' | 'shop_instagram' | 'shop_facebook'> &
  Texts<'shop_logo_url' | 'shop_logo_full_url' | 'shop_logo_url_s3' | 'shop_logo_full_url_s3'> &
  Texts<'shop_profile_picture_s3' | 'shop_cover_image' | 'shop_cover_image_s3'> &
  Texts<'pass_label' | 'holder_label' | 'checkin_label' | 'resource_label' | 'attendee_label'>;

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

/** How the shop looks at the till, and what the till's settings make of it. */
export type PosGlobalState = PosShopLook & {
  main_color: string;
  dark_color: string;
  light_color: string;
  grey_color: string;
  dark_color_rgb?: string;
  /** `basic` is for texts on `primary`. */
  color: { primary: string; secondary: string; dark: string; basic: string };
  theme?: PosTheme;
  language?: AppLocale;
  /** Shows or hides the busy layer over the whole till. */
  setLoader?: (busy: boolean) => void;
};

const NO_SHOP: PosGlobalState = {
  shop_username: '',
  shop_address: '',
  shop_name: '',
  shop_logo_url: '',
  shop_logo_full_url: '',
  shop_logo_url_s3: '',
  shop_logo_full_url_s3: '',
  main_color: '#4945FF',
  dark_color: '#111040',
  light_color: '#FCFCFC',
  grey_color: '#F5F5F5',
  color: { primary: '#4945FF', secondary: '#FCFCFC', dark: '#111040', basic: 'white' },
  theme: CLASSIC,
};

type GlobalStore = { state: PosGlobalState; setState: (state: PosGlobalState) => void; clearState: () => void };
export const useGlobalStore = create<GlobalStore>((set) => ({
  state: NO_SHOP,
  setState: (state) => set({ state }),
  clearState: () => set({ state: NO_SHOP }),
}));

export const useThemeTokens = (): PosTheme => useGlobalStore(({ state }) => state.theme) ?? CLASSIC;
export const getThemeTokens = (): PosTheme => useGlobalStore.getState().state.theme ?? CLASSIC;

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
function shopStore<State>(initial: StateCreator<State>) {
  const store = create<State>(initial);
  onIdentityChange(() => store.setState(store.getInitialState(), true));
  return store;
}

/** A row of the back end. Each screen's own types say what it reads of it. */
// biome-ignore lint/suspicious/noExplicitAny: see above
export type ServerRow = Record<string, any>;

/** The customer of the sale or of the shopper's pages: a session of their own, and the coupon that was chosen. */
export type PosCustomer = {
  token?: string;
  refresh_token?: string;
  customer?: ServerRow;
  expired?: string;
  couponCustomer?: ServerRow;
};
type CustomerStore = {
  customer: PosCustomer;
  customers: ServerRow[];
  setCustomer: (customer: PosCustomer) => void;
  setCustomers: (customers: ServerRow[]) => void;
};
export const useCustomerStore = shopStore<CustomerStore>((set) => ({
  customer: {},
  customers: [],
  setCustomer: (customer) => set({ customer }),
  setCustomers: (customers) => set({ customers }),
}));

type CartsStore = {
  carts: ServerRow[];
  setCarts: (carts: ServerRow[]) => void;
  addCarts: (row: ServerRow) => void;
  clearCarts: () => void;
};
export const useCartsStore = shopStore<CartsStore>((set) => ({
  carts: [],
  setCarts: (carts) => set({ carts }),
  addCarts: (row) => set(({ carts }) => ({ carts: [...carts, row] })),
  clearCarts: () => set({ carts: [] }),
}));

export const useWishlistsStore = shopStore<{ wishlists: unknown; setWishlists: (wishlists: unknown) => void }>((set) => ({
  wishlists: {},
  setWishlists: (wishlists) => set({ wishlists }),
}));

/** Changes with every order that is placed, so that lists of orders know to ask again. */
export const useOrderGlobalStore = shopStore<{ orderGlobal: string; setOrderGlobal: (mark: string) => void }>((set) => ({
  orderGlobal: '',
  setOrderGlobal: (orderGlobal) => set({ orderGlobal }),
}));

type FnbState = { table?: ServerRow };
export const useFnbStateStore = shopStore<{ fnbState: FnbState; setFnbState: (fnbState: FnbState) => void }>((set) => ({
  fnbState: {},
  setFnbState: (fnbState) => set({ fnbState }),
}));

export const useSearchStore = shopStore<{ search: string; setSearch: (search: string) => void }>((set) => ({
  search: '',
  setSearch: (search) => set({ search }),
}));

type ProductsStore = { productsState: ServerRow[]; setProductsState: (products: ServerRow[]) => void };
export const useProductsStateStore = shopStore<ProductsStore>((set) => ({
  productsState: [],
  setProductsState: (productsState) => set({ productsState }),
}));

type CategoriesStore = { productCategoriesState: ServerRow[]; setProductCategoriesState: (categories: ServerRow[]) => void };
export const useProductCategoriesStateStore = shopStore<CategoriesStore>((set) => ({
  productCategoriesState: [],
  setProductCategoriesState: (productCategoriesState) => set({ productCategoriesState }),
}));

type CatalogMeta = {
  /** Whose catalogue is shown. */
  scopeKey: string | null;
  loaded: boolean;
  /** Holds every product of the shop. */
  complete: boolean;
  refreshing: boolean;
  /** When the copy that is shown was stored, in milliseconds. */
  savedAt: number;
  error: unknown;
};
const NO_CATALOG: CatalogMeta = {
  scopeKey: null,
  loaded: false,
  complete: false,
  refreshing: false,
  savedAt: 0,
  error: null,
};
type CatalogStore = CatalogMeta & { setCatalogMeta: (fields: Partial<CatalogMeta>) => void; resetCatalogMeta: () => void };
export const usePosCatalogStore = shopStore<CatalogStore>((set) => ({
  ...NO_CATALOG,
  setCatalogMeta: (fields) => set(fields),
  resetCatalogMeta: () => set(NO_CATALOG),
}));

type NotificationsStore = NotificationList & {
  setNotificationsFirstPage: (page: FirstPage) => void;
  appendNotificationsPage: (page: NextPage) => void;
  addNotification: (item: PosNotification) => void;
  /** These two change what the till shows; the back end hears of it through the calls of the same name. */
  markNotificationAsRead: (id: PosNotification['id']) => void;
  markAllNotificationsAsRead: () => void;
};
const MOST_NOTIFICATIONS = 50;
export const useNotificationsStore = shopStore<NotificationsStore>((set) => ({
  ...NO_NOTIFICATIONS,
  setNotificationsFirstPage: (page) => set((list) => mergeFirstPage(list, page)),
  appendNotificationsPage: (page) => set((list) => appendPage(list, page)),
  addNotification: (item) =>
    set(({ notificationsGlobal: rows }) => ({
      notificationsGlobal: [item, ...rows].slice(0, Math.max(MOST_NOTIFICATIONS, rows.length)),
    })),
  markNotificationAsRead: (id) =>
    set(({ notificationsGlobal: rows }) => ({
      notificationsGlobal: rows.map((row) => (row.id === id ? { ...row, read: true } : row)),
    })),
  markAllNotificationsAsRead: () =>
    set(({ notificationsGlobal: rows }) => ({
      notificationsGlobal: rows.map((row) => ({ ...row, read: true })),
      unreadBeyond: 0,
    })),
}));
