import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { readAgain } from '@/core/api/readAgain';
import { num } from '@/lib/numbers/number';
import { CrudLoadMore, useAppendPages, useKeepPrevious } from '@/ui/crud/paging';
import type { AdjustmentFilters } from '../adjustmentRecords';
import { stockKeys, useStockAdjustmentsQuery } from '../api';

/** The pages read so far as one list. `state` is for its `CrudListState`, `pull` for its frame, and `button` belongs under it. */
export function useAdjustmentPages(filters: AdjustmentFilters) {
  const cache = useQueryClient();
  const [page, setPage] = useState(1);
  const { data, error, isPlaceholderData, isLoading, isFetching, refetch } = useStockAdjustmentsQuery({
    ...filters,
    page,
    limit: 20,
  });
  const arrived = isPlaceholderData ? undefined : data;
  const gathered = useAppendPages(arrived?.rows, page, [filters], setPage);
  const meta = useKeepPrevious(arrived?.meta);
  const rows = gathered.rows.length > 0 ? gathered.rows : (data?.rows ?? []);
  const total = num(meta?.item_total) || rows.length;
  const hasMore = rows.length > 0 && (Boolean(meta?.has_next_page) || rows.length < total);

  return {
    rows,
    /** None while there is no answer: 0 would be a claim. */
    total: data || rows.length > 0 ? total : undefined,
    toFirstPage: gathered.reset,
    state: { isLoading: isLoading && rows.length === 0, error, isEmpty: rows.length === 0, onRetry: refetch },
    pull: {
      refreshing: isFetching && !isLoading && !isPlaceholderData,
      onRefresh: () => {
        gathered.reset();
        return readAgain(cache, stockKeys.lists);
      },
    },
    button: hasMore && (
      <CrudLoadMore
        remaining={Math.max(total - rows.length, 0)}
        loading={isFetching}
        // A page that has failed is asked for again, never passed over.
        onPress={() => (arrived ? setPage(page + 1) : refetch())}
      />
    ),
  };
}
