import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListQuery } from '@/core/api/listQuery';
import { productKeys } from './api';

/** Returns the first twenty products whose name, SKU or barcode contains `term`, sorted by name. */
export async function findProducts<Row>(term: string, fields: (keyof Row & string)[], filters?: ListQuery['filters']) {
  const { rows } = await fetchList<Row>('products', {
    limit: 20,
    orderBy: 'product_name',
    select: fields.map((field) => `products.${field}`).join(', '),
    filters: { 'deleted_at:isNull': true, ...filters, 'product_name|sku|barcode:ilike': containing(term) },
  });
  return rows;
}

export type ProductSearchResult = {
  id: number;
  product_name: string;
  sku: string | null;
  price: number;
  discount_price: number | null;
  stock: number;
  status?: number | null;
};

export const productSearch = (term: string) => ({
  queryKey: productKeys.search(term),
  queryFn: () =>
    findProducts<ProductSearchResult>(term, ['id', 'product_name', 'sku', 'price', 'discount_price', 'stock', 'status']),
});

export type StockSearchProduct = {
  id: number;
  product_name: string;
  stock: number;
  sku?: string | null;
  barcode?: string | null;
  /** "BRANCH", in upper or lower case, if each branch has its own stock. */
  stock_mode?: string | null;
  ingredient_unit?: string | null;
  is_ingredient?: number;
};

export const stockProductSearch = (term: string, ingredient = false) => ({
  queryKey: ['stock-products', 'search', term, ingredient ? 'ingredient' : 'product'],
  // Do not cache the results. Otherwise, a repeated search would first show the stock from before an adjustment.
  gcTime: 0,
  queryFn: () =>
    findProducts<StockSearchProduct>(
      term,
      ['id', 'product_name', 'stock', 'sku', 'barcode', 'stock_mode', 'ingredient_unit', 'is_ingredient'],
      { 'products.is_ingredient:eq': ingredient ? 1 : undefined },
    ),
});

/** A product in a list that the user fills by searching or scanning. */
export type CodedProduct = { id: number; product_name: string; sku: string | null; barcode: string | null; price: number | null };

export const itemKey = (productId: number, variantId?: number | null): string => `${productId}:${variantId ?? 0}`;

export type ComponentVariant = {
  id: number;
  product_id: number;
  product_variant_name: string | null;
  price: number | null;
  stock: number | null;
  sku: string | null;
};

/** Requests all variants of a product, sorted by name. Does not use the cache. */
export async function fetchComponentVariants(productId: number) {
  const query = new URLSearchParams({
    product_id: String(productId),
    'deleted_at:isNull': 'true',
    limit: '0',
    orderBy: 'product_variant_name',
    $select: 'id, product_id, product_variant_name, price, stock, sku',
  });
  return listOf<ComponentVariant>(await apiRequest(`product-variants?${query}`), 'Unable to load variants');
}
