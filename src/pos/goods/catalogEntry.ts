import { isRecord } from '@/lib/net/http';
import type { PosShopLook } from '@/pos/data/globalState';
import type { PosResponse } from '@/pos/data/request';
import type { PosSession } from '@/pos/data/session';
import { isFlagSet } from './bundles';
import type { PosCatalogProduct, ProductCategory, ProductVariantRecord } from './types';

export const CATALOG_CACHE_VERSION = 2;
export const CATALOG_KEY_PREFIX = `pos-catalog:v${CATALOG_CACHE_VERSION}:`;
export const CATALOG_REVALIDATE_MS = 60_000;

/** Identifies the shop of a catalogue. */
export type PosCatalogScope = { shopUsername: string; shopId: string; key: string };

export function catalogScope(session: PosSession | null | undefined, state?: PosShopLook | null): PosCatalogScope | null {
  const shopUsername = String(session?.shop?.shop_username || state?.shop_username || '')
    .trim()
    .toLowerCase();
  if (!shopUsername || !session?.token) return null;
  const shopId = String(session.shop?.id ?? session.user?.shop_id ?? session.shop_id ?? '');
  return { shopUsername, shopId, key: `${CATALOG_KEY_PREFIX}${shopId}:${shopUsername}` };
}

/** The catalogue of a shop, as it is kept in memory and on the device. */
export type PosCatalogEntry = {
  v: typeof CATALOG_CACHE_VERSION;
  savedAt: number;
  products: PosCatalogProduct[];
  categories: ProductCategory[];
  /** False if the back end has more products than it returned. */
  complete: boolean;
};

export const isValidCatalogEntry = (value: unknown): value is PosCatalogEntry =>
  isRecord(value) && value.v === CATALOG_CACHE_VERSION && Array.isArray(value.products) && Array.isArray(value.categories);

/** An entry with a future time counts as old: the device's clock was wrong when the entry was stored, or is wrong now. */
export function shouldRevalidate(entry: unknown, now = Date.now(), maxAgeMs = CATALOG_REVALIDATE_MS): boolean {
  if (!isValidCatalogEntry(entry)) return true;
  const age = now - (entry.savedAt || 0);
  return age < 0 || age >= maxAgeMs;
}

const isIngredient = ({ is_ingredient }: PosCatalogProduct) => isFlagSet(is_ingredient);
const isInactive = ({ is_active }: ProductVariantRecord) => is_active === 0 || is_active === false || is_active === '0';
const hasInactive = ({ product_variants: variants }: PosCatalogProduct) => Array.isArray(variants) && variants.some(isInactive);

/** Removes ingredients and inactive variants, which are never sold. Returns the same list if it contains neither. */
export function dropInactiveVariants(products: PosCatalogProduct[]): PosCatalogProduct[] {
  const sellable = products.some(isIngredient) ? products.filter((product) => !isIngredient(product)) : products;
  if (!sellable.some(hasInactive)) return sellable;
  return sellable.map((product) =>
    hasInactive(product)
      ? { ...product, product_variants: product.product_variants!.filter((variant) => !isInactive(variant)) }
      : product,
  );
}

export const rowsIn = <Row>(response: PosResponse | null | undefined): Row[] | null =>
  response && response.status !== false && Array.isArray(response.data) ? response.data : null;

type Responses = {
  productsResponse?: PosResponse | null;
  categoriesResponse?: PosResponse | null;
  previous?: PosCatalogEntry | null;
  now?: number;
};

/** Returns null if the products are missing. If only the categories are missing, keeps the categories of `previous`. */
export function buildCatalogEntry({ productsResponse, categoriesResponse, previous, now = Date.now() }: Responses) {
  const products = rowsIn<PosCatalogProduct>(productsResponse);
  if (!products) return null;
  const serverTotal = Number(productsResponse?.metadata?.item_total);
  const entry: PosCatalogEntry = {
    v: CATALOG_CACHE_VERSION,
    savedAt: now,
    products: dropInactiveVariants(products),
    categories: rowsIn<ProductCategory>(categoriesResponse) ?? previous?.categories ?? [],
    complete: !(Number.isFinite(serverTotal) && serverTotal > products.length),
  };
  return entry;
}
