import { replaceEqualDeep } from '@tanstack/react-query';
import { useMemo, useRef } from 'react';
import type { ListPage } from '@/core/api/listQuery';
import { useGrowLimit } from '@/ui/crud/paging';
import { type SalesParams, useSalesQuery } from './api';
import type { SaleRecord } from './records';

/** Every answer brings all its rows anew. One that has not changed stays the record it was, and so is not drawn again. */
function useSameRows(rows: SaleRecord[] | undefined): SaleRecord[] {
  const known = useRef(new Map<number, SaleRecord>());
  return useMemo(() => {
    known.current = new Map(rows?.map((row) => [row.id, replaceEqualDeep(known.current.get(row.id), row)]));
    return [...known.current.values()];
  }, [rows]);
}

/** The orders that match the filters, twenty more at a time. Where more cannot be had, those in sight stay. */
export function useOrderList(filters: Pick<SalesParams, 'search' | 'statuses' | 'sellerId'>) {
  const { limit, more } = useGrowLimit(20, [filters]);
  const { data, error, isLoading, isFetching, isPlaceholderData, refetch } = useSalesQuery({ ...filters, page: 1, limit });

  const asked = JSON.stringify(filters);
  const last = useRef<{ asked: string; page: ListPage<SaleRecord> }>(undefined);
  if (data && !isPlaceholderData) last.current = { asked, page: data };
  const page = data ?? (last.current?.asked === asked ? last.current.page : undefined);

  return { rows: useSameRows(page?.rows), total: page?.total, error, isLoading: isLoading && !page, isFetching, refetch, more };
}
