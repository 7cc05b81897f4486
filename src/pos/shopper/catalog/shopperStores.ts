import { shopStore } from '@/pos/data/session';
import type { WebProduct } from './publicCatalog';

/** The product list re-reads its products when this text changes. */
export const useSearchStore = shopStore<{ search: string; setSearch: (search: string) => void }>((set) => ({
  search: '',
  setSearch: (search) => set({ search }),
}));

/** Starts as an empty object. No page fills the list yet. */
type Wishlists = WebProduct[] | Record<string, never>;
export const useWishlistsStore = shopStore<{ wishlists: Wishlists; setWishlists: (wishlists: Wishlists) => void }>((set) => ({
  wishlists: {},
  setWishlists: (wishlists) => set({ wishlists }),
}));
