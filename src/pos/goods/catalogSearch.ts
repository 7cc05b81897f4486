import { foldText } from '@/lib/text/foldText';
import { perList } from './perList';
import { OWN_SHOP_ID, sellerIdOf } from './sellers';
import type { PosCatalogProduct, ProductVariantRecord } from './types';

type Products = readonly PosCatalogProduct[] | null | undefined;

export const normalizeSearchText = (value: unknown): string =>
  foldText(String(value ?? ''))
    .replace(/\s+/g, ' ')
    .trim();

export type CatalogSearchRow = {
  product: PosCatalogProduct;
  categoryId: string;
  sellerId: string;
  name: string;
  codes: string[];
  /** All searchable texts of the product, joined into one text. */
  haystack: string;
};

/** `variant` is null if the search has found the product itself, not one of its variants. */
export type CatalogMatch = { product: PosCatalogProduct; variant: ProductVariantRecord | null };

const variantsOf = ({ product_variants }: PosCatalogProduct) => (Array.isArray(product_variants) ? product_variants : []);
const codesOf = ({ sku, barcode }: Pick<ProductVariantRecord, 'sku' | 'barcode'>) =>
  [sku, barcode].map(normalizeSearchText).filter(Boolean);

function searchRowOf(product: PosCatalogProduct): CatalogSearchRow {
  const variants = variantsOf(product);
  const name = normalizeSearchText(product.product_name);
  const codes = codesOf(product).concat(...variants.map(codesOf));
  const variantNames = variants.map((variant) => `${variant.product_varian_name ?? ''} ${variant.product_variant_name ?? ''}`);
  return {
    product,
    categoryId: String(product.product_category_id ?? ''),
    sellerId: sellerIdOf(product),
    name,
    codes,
    haystack: `${name} | ${codes.join(' ')} | ${normalizeSearchText(variantNames.join(' '))}`,
  };
}

const searchIndexOf = perList((products: readonly PosCatalogProduct[]) => ({ products, rows: [] as CatalogSearchRow[] }));

/** Adds up to `count` more products to the search index. Returns whether there are more products to add. */
export function growSearchIndex(list: Products, count: number): boolean {
  const { products, rows } = searchIndexOf(list);
  for (const product of products.slice(rows.length, rows.length + count)) rows.push(searchRowOf(product));
  return rows.length < products.length;
}

export function getSearchIndex(products: Products): CatalogSearchRow[] {
  growSearchIndex(products, Infinity);
  return searchIndexOf(products).rows;
}

type CatalogFilters = { query?: string; categoryId?: string | number | null; sellerId?: string | number | null };

/** Returns the products that match the filters and every word of the query. Products with the query as a code come first. */
export function filterCatalog(products: Products, filters: CatalogFilters = {}): readonly PosCatalogProduct[] {
  const query = normalizeSearchText(filters.query);
  const [category, seller] = [filters.categoryId, filters.sellerId].map((id) => String(id ?? ''));
  if (!query && !category && !seller) return Array.isArray(products) ? products : [];

  const words = query ? query.split(' ') : [];
  const sellerId = seller === OWN_SHOP_ID ? '' : seller;
  const codeHits: PosCatalogProduct[] = [];
  const plainHits: PosCatalogProduct[] = [];
  for (const row of getSearchIndex(products)) {
    if ((category && row.categoryId !== category) || (seller && row.sellerId !== sellerId)) continue;
    if (words.every((word) => row.haystack.includes(word))) (row.codes.includes(query) ? codeHits : plainHits).push(row.product);
  }
  return codeHits.concat(plainHits);
}

/** Finds a product or variant by its code. If a product and a variant have the same code, returns the product. */
export function findByCode(products: Products, text: unknown): CatalogMatch | null {
  const code = normalizeSearchText(text);
  const rowsWithCode = getSearchIndex(products).filter(({ codes }) => codes.includes(code));
  if (rowsWithCode.length === 0) return null;
  const hasCode = (item: PosCatalogProduct | ProductVariantRecord) => codesOf(item).includes(code);
  const byProductCode = rowsWithCode.find(({ product }) => hasCode(product));
  const { product } = byProductCode ?? rowsWithCode[0];
  return { product, variant: byProductCode ? null : variantsOf(product).find(hasCode)! };
}

/** Returns the product to open or add after Enter or a scan: the one with this code or name, or the only search result. */
export function resolveSubmitTarget(products: Products, text: unknown): CatalogMatch | null {
  const query = normalizeSearchText(text);
  if (!query) return null;
  const codeMatch = findByCode(products, query);
  if (codeMatch) return codeMatch;
  const rowWithName = getSearchIndex(products).find(({ name }) => name === query);
  const hits = rowWithName ? [rowWithName.product] : filterCatalog(products, { query });
  return hits.length === 1 ? { product: hits[0], variant: null } : null;
}

type Search = { query: string; catalogLoaded: boolean; catalogComplete: boolean };
export const needsServerSearch = ({ query, catalogLoaded, catalogComplete }: Search): boolean =>
  normalizeSearchText(query).length >= 2 && !(catalogLoaded && catalogComplete);

export function mergeSearchResults(local: readonly PosCatalogProduct[], remote: readonly PosCatalogProduct[]) {
  const knownIds = new Set(local.map(({ id }) => String(id)));
  return local.concat(remote.filter(({ id }) => !knownIds.has(String(id)) && knownIds.add(String(id))));
}

export const countByCategory = perList<PosCatalogProduct, Map<string, number>>((products) => {
  const counts = new Map<string, number>();
  for (const product of products) {
    const id = String(product.product_category_id ?? product.product_categories?.id);
    counts.set(id, (counts.get(id) ?? 0) + 1);
  }
  return counts;
});
