import { shopStore } from '@/pos/data/session';
import type { PosCatalogProduct, ProductCategory } from './types';

type CatalogStore = {
  products: PosCatalogProduct[];
  categories: ProductCategory[];
  /** Whose catalogue is shown. */
  scopeKey: string | null;
  loaded: boolean;
  /** Holds every product of the shop. */
  complete: boolean;
  refreshing: boolean;
  /** When the copy that is shown was stored, in milliseconds. */
  savedAt: number;
  error: string | null;
};

/** The catalogue that screens draw. Only the cache fills it. */
export const usePosCatalogStore = shopStore<CatalogStore>(() => ({
  products: [],
  categories: [],
  scopeKey: null,
  loaded: false,
  complete: false,
  refreshing: false,
  savedAt: 0,
  error: null,
}));
