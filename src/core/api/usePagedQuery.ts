import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { rowsOf } from '@/lib/net/reply';
import { num } from '@/lib/numbers/number';
import type { ApiEnvelope } from './envelope';

export type Page<Row> = { rows: Row[]; total: number; hasNext: boolean; page: number };

export const pageOf = <Row>({ data, metadata }: ApiEnvelope<Row[]>, page: number): Page<Row> => ({
  rows: rowsOf(data),
  total: num(metadata?.item_total),
  hasNext: Boolean(metadata?.has_next_page ?? page < num(metadata?.page_total ?? 1)),
  page,
});

/** A list that is read a page at a time, on demand. A row that a newer one has pushed onto the next page keeps its first place. */
export function usePagedQuery<Row extends { id: number }>(
  queryKey: QueryKey,
  fetchPage: (page: number) => Promise<ApiEnvelope<Row[]>>,
  enabled = true,
) {
  const query = useInfiniteQuery({
    queryKey,
    enabled,
    initialPageParam: 1,
    queryFn: async ({ pageParam }) => pageOf(await fetchPage(pageParam), pageParam),
    getNextPageParam: (last) => (last.hasNext ? last.page + 1 : undefined),
  });
  const pages = query.data?.pages ?? [];
  const rows = [...new Map(pages.flatMap((page) => page.rows).map((row) => [row.id, row])).values()];
  return { ...query, rows, total: pages[0]?.total ?? 0 };
}
