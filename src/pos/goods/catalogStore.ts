import { shopStore } from '@/pos/data/session';
import type { PosCatalogProduct, ProductCategory } from './types';

type Catalog = {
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

const NO_CATALOG: Catalog = {
  products: [],
  categories: [],
  scopeKey: null,
  loaded: false,
  complete: false,
  refreshing: false,
  savedAt: 0,
  error: null,
};

type CatalogStore = Catalog & { setCatalogMeta: (fields: Partial<Catalog>) => void; resetCatalogMeta: () => void };

/** The catalogue that screens draw. Only the cache fills it. */
export const usePosCatalogStore = shopStore<CatalogStore>((set) => ({
  ...NO_CATALOG,
  setCatalogMeta: (fields) => set(fields),
  resetCatalogMeta: () => set(NO_CATALOG),
}));
