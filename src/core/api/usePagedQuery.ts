import {
  hashKey,
  type InfiniteData,
  type keepPreviousData,
  type QueryClient,
  type QueryKey,
  useInfiniteQuery,
  useQueryClient,
} from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect } from 'react';
import { rowsOf } from '@/lib/net/reply';
import { num } from '@/lib/numbers/number';
import type { ApiEnvelope } from './envelope';
import { covered } from './readAgain';

export type Page<Row, Summary = unknown> = {
  rows: Row[];
  total: number;
  hasNext: boolean;
  page: number;
  /** What the reply says of the whole list, where it does. */
  summary?: Summary;
};

type Reply<Row, Summary> = ApiEnvelope<Row[]> & { summary?: Summary };

export const pageOf = <Row, Summary>({ data, metadata, summary }: Reply<Row, Summary>, page: number): Page<Row, Summary> => ({
  rows: rowsOf(data),
  total: num(metadata?.item_total),
  hasNext: Boolean(metadata?.has_next_page ?? page < num(metadata?.page_total ?? 1)),
  page,
  summary,
});

/** For a list whose back end may say that there is no next page, and yet count more pages: those are read too. */
export const byPageTotal = <Some extends ApiEnvelope>(reply: Some): Some => ({
  ...reply,
  metadata: { ...reply.metadata, has_next_page: reply.metadata?.has_next_page || undefined },
});

type Options = {
  enabled?: boolean;
  staleTime?: number;
  refetchOnMount?: boolean | 'always';
  /** `keepPreviousData` leaves the rows in sight while those of another key are on their way. */
  placeholderData?: typeof keepPreviousData;
};

/** Leaves the first page of a list in the cache, as fresh as it was. */
function forgetLaterPages(cache: QueryClient, hash: string) {
  const query = cache.getQueryCache().get<InfiniteData<unknown>>(hash);
  const known = query?.state.data;
  if (known) query.setState({ data: { pages: known.pages.slice(0, 1), pageParams: known.pageParams.slice(0, 1) } });
}

/**
 * A list that is read a page at a time, on demand. A row that a newer one has pushed onto the next page keeps its first place;
 * where rows have gone, and the next page would pass over those that moved up, all pages are read again.
 * Whoever opens the list again, or comes back to a filter, begins with its first page.
 */
export function usePagedQuery<Row extends { id: number }, Summary = unknown>(
  queryKey: QueryKey,
  fetchPage: (page: number) => Promise<Reply<Row, Summary>>,
  options?: Options,
) {
  const cache = useQueryClient();
  const query = useInfiniteQuery({
    ...options,
    queryKey,
    initialPageParam: 1,
    queryFn: async ({ pageParam }) => pageOf(await fetchPage(pageParam), pageParam),
    getNextPageParam: (last) => (last.hasNext ? last.page + 1 : undefined),
  });
  const pages = query.data?.pages ?? [];
  const rows = [...new Map(pages.flatMap((page) => page.rows).map((row) => [row.id, row])).values()];

  const hash = hashKey(queryKey);
  useEffect(() => {
    const isInSight = () => cache.getQueryCache().get(hash)?.isActive();
    // A moment later: until then this list itself still holds on to its pages.
    return () => queueMicrotask(() => isInSight() || forgetLaterPages(cache, hash));
  }, [cache, hash]);

  useFocusEffect(
    useCallback(() => {
      covered.delete(hash);
      return () => void covered.add(hash);
    }, [hash]),
  );

  async function fetchNextPage() {
    const { data, isSuccess } = await query.fetchNextPage();
    const hasGap = data?.pages.some(({ total }, i, all) => i > 0 && total < all[i - 1].total);
    if (isSuccess && hasGap) await query.refetch();
  }

  return {
    ...query,
    rows,
    fetchNextPage,
    /** By the page that was read last: rows may keep coming in. */
    total: Math.max(pages.at(-1)?.total ?? 0, rows.length),
    /** Asks again for what has failed: the next page, or those in sight. */
    retry: () => (query.isFetchNextPageError ? fetchNextPage() : query.refetch()),
    /** For a list that starts again with a change: only its first page is then read again. */
    toFirstPage: () => forgetLaterPages(cache, hash),
  };
}
