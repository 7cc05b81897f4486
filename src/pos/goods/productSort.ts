import { getProductUnitPrice } from './prices';
import type { PosCatalogProduct } from './types';

export type SortKey = 'az' | 'price_low' | 'price_high' | 'latest';

const RANKS: Record<Exclude<SortKey, 'az'>, (product: PosCatalogProduct) => number> = {
  price_low: getProductUnitPrice,
  price_high: (product) => -getProductUnitPrice(product),
  latest: ({ created_at }) => -(Date.parse(created_at ?? '') || 0),
};

export function sortProducts(products: readonly PosCatalogProduct[], key: SortKey): PosCatalogProduct[] {
  if (key === 'az') {
    const { compare } = new Intl.Collator();
    return [...products].sort((a, b) => compare(a.product_name ?? '', b.product_name ?? ''));
  }
  return products
    .map((product) => ({ product, rank: RANKS[key](product) }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ product }) => product);
}

/** Filters by name and category. An empty `categoryKey` means all categories. Spaces and accents must match too. */
export function keepProducts(products: readonly PosCatalogProduct[], search: string, categoryKey: string): PosCatalogProduct[] {
  const searchText = search.toLowerCase();
  return products.filter(
    ({ product_name, product_category_id }) =>
      (!categoryKey || categoryKey === String(product_category_id)) && (product_name ?? '').toLowerCase().includes(searchText),
  );
}
