import { replaceEqualDeep } from '@tanstack/react-query';
import { useMemo, useRef } from 'react';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { type SalesParams, useSalesQuery } from './api';
import type { SaleRecord } from './records';

/** Returns the previous object of each unchanged order, so that its row is not re-rendered. */
function useSameRows(rows: SaleRecord[]): SaleRecord[] {
  const previousRows = useRef(new Map<number, SaleRecord>());
  return useMemo(() => {
    previousRows.current = new Map(rows.map((row) => [row.id, replaceEqualDeep(previousRows.current.get(row.id), row)]));
    return [...previousRows.current.values()];
  }, [rows]);
}

/** The orders that match the filters. "Show more" adds twenty orders. */
export function useOrderList({ search = '', ...filters }: Pick<SalesParams, 'search' | 'statuses' | 'sellerId'>) {
  const list = useGrowingList(useSalesQuery, search, filters);
  return { ...list, rows: useSameRows(list.rows) };
}
