import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import type { RowPage } from '@/core/api/fetchAllPages';
import { num } from '@/lib/numbers/number';
import { useAppendPages, useKeepPrevious } from '@/ui/crud/paging';
import type { StockOpnameLine } from '../records';

/**
 * The pages of lines read so far as one list, which starts again with other `filters`. The old lines stay in sight until the
 * first new ones are here. `state` is for its `CrudListState`.
 */
export function useLinePages<Filters extends object, Page extends Pick<RowPage<unknown>, 'meta'>>(
  usePage: (id: number, asked: NoInfer<Filters> & { page: number }) => UseQueryResult<Page>,
  id: number,
  filters: Filters,
  linesOf: (page: Page) => StockOpnameLine[],
) {
  const [page, setPage] = useState(1);
  const { data, error, isPlaceholderData, isFetching, refetch } = usePage(id, { ...filters, page });
  const arrived = isPlaceholderData ? undefined : data;
  const gathered = useAppendPages(arrived && linesOf(arrived), page, [filters], setPage);
  const rows = useKeepPrevious(arrived || error || gathered.rows.length > 0 ? gathered.rows : undefined) ?? [];
  const meta = useKeepPrevious(arrived?.meta);
  const isEmpty = rows.length === 0;

  return {
    rows,
    data,
    isFetching,
    state: { isLoading: isEmpty && !data && !error, error, isEmpty, onRetry: refetch, skeletonCount: 4 },
    hasMore: !isEmpty && Boolean(meta?.has_next_page),
    remaining: Math.max(num(meta?.item_total) - rows.length, 0),
    // A page that has failed is asked for again, never passed over.
    more: () => (arrived ? setPage(page + 1) : refetch()),
    toFirstPage: gathered.reset,
  };
}
