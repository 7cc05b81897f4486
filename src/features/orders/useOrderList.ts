import { replaceEqualDeep } from '@tanstack/react-query';
import { useMemo, useRef } from 'react';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { type SalesParams, useSalesQuery } from './api';
import type { SaleRecord } from './records';

/** Every answer brings all its rows anew. One that has not changed stays the record it was, and so is not drawn again. */
function useSameRows(rows: SaleRecord[]): SaleRecord[] {
  const known = useRef(new Map<number, SaleRecord>());
  return useMemo(() => {
    known.current = new Map(rows.map((row) => [row.id, replaceEqualDeep(known.current.get(row.id), row)]));
    return [...known.current.values()];
  }, [rows]);
}

/** The orders that match the filters, twenty more at a time. */
export function useOrderList({ search = '', ...filters }: Pick<SalesParams, 'search' | 'statuses' | 'sellerId'>) {
  const list = useGrowingList(useSalesQuery, search, filters);
  return { ...list, rows: useSameRows(list.rows) };
}
