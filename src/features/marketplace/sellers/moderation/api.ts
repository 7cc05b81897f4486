/*
 * Loads the products that wait for moderation and sends a decision about one of them. The count
 * and the paged list both go through `fetchWaiting`, so they share one filter and one way of
 * reading the total. Their keys start with `MODERATION`, and the write hands that prefix to
 * `useWrite` together with the general products key.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { usePagedQuery } from '@/core/api/usePagedQuery';
import { useWrite } from '@/core/api/useWrite';
import { num } from '@/lib/numbers/number';
import { SELLERS } from '../api';
import type { Amount } from '../records';

export type WaitingProduct = {
  id: number;
  product_name?: string | null;
  price?: Amount;
  seller_id?: number | null;
  sellers?: { display_name?: string | null } | null;
};
export type Decision = 'APPROVE' | 'REJECT';

const MODERATION = [...SELLERS, 'moderation'];

async function fetchWaiting(page: number, limit = 20) {
  const response = await apiRequest(
    `products?moderation_status=PENDING&$relations=[sellers]&orderBy=products.id&page=${page}&limit=${limit}`,
  );
  const data = listOf<WaitingProduct>(response, 'Unable to load products');
  // The total may come in three places. A total of 0 or none at all falls back to the number of
  // rows on this page.
  const item_total = num(response.metadata?.item_total ?? response.meta?.total ?? response.total) || data.length;
  // With 41 products and a limit of 20, page 2 has a next page (40 < 41) and page 3 has none. An
  // empty page ends the paging whatever the total says.
  return { data, metadata: { item_total, has_next_page: data.length > 0 && page * limit < item_total } };
}

async function moderate({ id, decision, note }: { id: number; decision: Decision; note: string }) {
  const body = { decision: decision.toLowerCase(), note: note.trim() };
  return dataOf(await apiRequest(`products/${id}/moderate`, { method: 'POST', body }), 'Action failed');
}

/**
 * Asks for a single row, because just the total is used.
 */
export const usePendingCountQuery = () =>
  useQuery({ queryKey: [...MODERATION, 'count'], queryFn: async () => (await fetchWaiting(1, 1)).metadata.item_total });
export const usePendingProductsQuery = () => usePagedQuery([...MODERATION, 'list'], fetchWaiting);
export const useModerateProductMutation = () => useWrite(moderate, [MODERATION, ['products']]);
