import { shopStore } from '@/pos/data/session';
import type { WebProduct } from './publicCatalog';

/** One search text for all pages of the online store. */
export const useSearchStore = shopStore<{ search: string; setSearch: (search: string) => void }>((set) => ({
  search: '',
  setSearch: (search) => set({ search }),
}));

/** Nothing fills it yet, so it starts as no list at all. */
type Wishlists = WebProduct[] | Record<string, never>;
export const useWishlistsStore = shopStore<{ wishlists: Wishlists; setWishlists: (wishlists: Wishlists) => void }>((set) => ({
  wishlists: {},
  setWishlists: (wishlists) => set({ wishlists }),
}));
