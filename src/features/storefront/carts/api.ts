/*
 * Describes carts as the server may send them and reads them a page at a time, with customer and
 * products joined in.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query';
import type { ListParams } from '@/core/api/listQuery';
import { fetchPage } from '../contentList';

type NullableText = string | null;
/**
 * Numbers may arrive as text, so convert them before calculating.
 */
type StoredNumber = number | string | null;

export type StorefrontCartLine = {
  products?: { product_name?: NullableText } | null;
  product_name?: NullableText;
  name?: NullableText;
  qty?: StoredNumber;
  quantity?: StoredNumber;
};

/**
 * Several fields are alternatives for the same fact, such as `cart_details`, `cart_items` and
 * `products`. The helpers in `cartFigures` decide which one counts.
 */
export type StorefrontCart = {
  id: number;
  status?: NullableText;
  customers?: { fullname?: NullableText } | null;
  customer_name?: NullableText;
  cart_details?: StorefrontCartLine[] | null;
  cart_items?: StorefrontCartLine[] | null;
  products?: StorefrontCartLine[] | null;
  items_count?: StoredNumber;
  itemsCount?: StoredNumber;
  total?: StoredNumber;
  updated_at?: NullableText;
  created_at?: NullableText;
};

/**
 * `readAt` is evaluated after the awaited page, so it marks the arrival of the data, not the start
 * of the request.
 */
async function fetchCarts(params: ListParams) {
  const query = { relations: '[customers,cart_details.products]', relationsType: 'join' } as const;
  return { ...(await fetchPage<StorefrontCart>('carts', params, query)), readAt: Date.now() };
}

/** The list is re-read regularly, because customers fill their carts while the user looks at the list. */
export const useCartsQuery = (params: ListParams) =>
  useQuery({
    queryKey: ['carts', params],
    // Polls every 15 seconds. While changed params load, the previous page stays visible.
    queryFn: () => fetchCarts(params),
    refetchInterval: 15_000,
    placeholderData: keepPreviousData,
  });
