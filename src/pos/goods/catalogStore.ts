import { shopStore } from '@/pos/data/session';
import type { PosCatalogProduct, ProductCategory } from './types';

type Catalog = {
  products: PosCatalogProduct[];
  categories: ProductCategory[];
  /** The key of the shop whose catalogue is shown. */
  scopeKey: string | null;
  loaded: boolean;
  /** Whether `products` contains every product that the shop sells. */
  complete: boolean;
  refreshing: boolean;
  /** When this catalogue was read, in milliseconds since 1970. */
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

/** The catalogue that screens show. Only `catalogCache` fills it. */
export const usePosCatalogStore = shopStore<CatalogStore>((set) => ({
  ...NO_CATALOG,
  setCatalogMeta: (fields) => set(fields),
  resetCatalogMeta: () => set(NO_CATALOG),
}));
