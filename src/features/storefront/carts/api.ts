import { keepPreviousData, useQuery } from '@tanstack/react-query';
import type { ListParams } from '@/core/api/listQuery';
import { fetchPage } from '../contentList';

type Text = string | null;
type Figure = number | string | null;

export type StorefrontCartLine = {
  products?: { product_name?: Text } | null;
  product_name?: Text;
  name?: Text;
  qty?: Figure;
  quantity?: Figure;
};

export type StorefrontCart = {
  id: number;
  status?: Text;
  customers?: { fullname?: Text } | null;
  customer_name?: Text;
  cart_details?: StorefrontCartLine[] | null;
  cart_items?: StorefrontCartLine[] | null;
  products?: StorefrontCartLine[] | null;
  items_count?: Figure;
  itemsCount?: Figure;
  total?: Figure;
  updated_at?: Text;
  created_at?: Text;
};

async function fetchCarts(params: ListParams) {
  const query = { relations: '[customers,cart_details.products]', relationsType: 'join' } as const;
  return { ...(await fetchPage<StorefrontCart>('carts', params, query)), readAt: Date.now() };
}

/** The list is re-read regularly, because customers fill their carts while the user looks at the list. */
export const useCartsQuery = (params: ListParams) =>
  useQuery({
    queryKey: ['carts', params],
    queryFn: () => fetchCarts(params),
    refetchInterval: 15_000,
    placeholderData: keepPreviousData,
  });
