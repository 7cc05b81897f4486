/*
 * Builds the addresses for products and categories and wraps each read in a hook. `readPublic`
 * adds the server and the shop name, and the hooks add the resource and the query. Each hook
 * memoizes its reader on the text or id that defines the request, so the reader changes only when
 * the request does.
 */
import { useCallback } from 'react';
import { encodePathPart } from '@/pos/data/api';
import { builtInAddress } from '@/pos/data/apiRoot';
import { type PosCallback, posFetch } from '@/pos/data/request';
import { shopUsername } from '@/pos/data/shopperSession';
import { useRead, useRows } from '@/pos/data/useRead';
import type { PosCatalogProduct, ProductCategory } from '@/pos/goods/types';

/** Reads the public data of a shop's products without a token, from the server whose address is built into the app. */

type Id = number | string;
export type WebProduct = PosCatalogProduct & { wishlist?: { customer_id?: Id | null }[] | null };

/**
 * The built-in address must end with a slash, because the path is appended directly.
 */
const readPublic = <Data>(callback: PosCallback<Data>, resource: string, pathEnd: string) =>
  posFetch({
    method: 'get',
    url: `${builtInAddress()}api/web/${resource}/${encodePathPart(shopUsername())}${pathEnd}`,
    callback,
  });

/**
 * `as const` keeps the keys as literals, so `SortKey` follows this list when an entry is added.
 */
export const SORTS = [
  { key: 'semua', label: 'A-Z', order: 'orderBy=product_name' },
  { key: 'terbaru', label: 'Latest', order: 'orderByDesc=created_at' },
  { key: 'best_seller', label: 'Best Seller', order: 'orderByDesc=price' },
  { key: 'termurah', label: 'Lowest Price', order: 'orderBy=price' },
] as const;
export type SortKey = (typeof SORTS)[number]['key'];

/**
 * Also excludes deleted records, so callers need not add that condition.
 */
const relations = (names: string) => `$relations=[${names}]&$relations-type=fetch&deleted_at:isNull=true`;

/**
 * Falsy parts are dropped, so an empty search or category 0 adds no condition. With 'termurah' and
 * category 5 the query starts with `orderBy=price&status=1` and ends with
 * `products.product_category_id=5`.
 */
export const productsQuery = (sort: SortKey, search?: string, category?: Id): string =>
  [
    SORTS.find(({ key }) => key === sort)?.order,
    'status=1',
    relations('wishlist,product_images,product_categories'),
    search && `product_name:search=${encodePathPart(search)}`,
    category && `products.product_category_id=${encodePathPart(category)}`,
  ]
    .filter(Boolean)
    .join('&');

export const useProducts = (query: string) =>
  useRows<WebProduct>(useCallback((done) => readPublic(done, 'products', `?${query}`), [query]));

const RELATIONS = relations('product_addons.addons.addon_details,wishlist,product_images,product_categories,product_variants');
export const useProduct = (id: Id) =>
  useRead<WebProduct>(useCallback((done) => readPublic(done, 'products', `/${encodePathPart(id)}?${RELATIONS}`), [id]));

/**
 * Without a limit, or with 0, the parameter is left out.
 */
export function useCategories(limit?: number) {
  const query = `?orderBy=product_category_name&deleted_at:isNull=true${limit ? `&limit=${limit}` : ''}`;
  return useRows<ProductCategory>(useCallback((done) => readPublic(done, 'product-categories', query), [query]));
}
