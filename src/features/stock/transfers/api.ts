import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { filledRecordOf, listOf } from '@/core/api/envelope';
import { fetchAllPages } from '@/core/api/fetchAllPages';
import { byPageTotal, usePagedQuery } from '@/core/api/usePagedQuery';
import { withQuery } from '@/core/api/withQuery';
import { rowsOf } from '@/lib/net/responseBody';
import { transferRequest } from './errors';
import type { StockTransferRecord, TransferListFilters, TransferStockItem, TransferWithLines } from './records';

/** The requests that read transfers. The writes are in writes.ts, so that `MenuScreen` does not load them. */

export const transferKeys = { all: ['stock-transfers'] as const };

export function listPath(filters: TransferListFilters, page: number, limit: number): string {
  const { status, from_branch_id, to_branch_id, date_from, date_to } = filters;
  const days = { date_from, date_to, date_field: date_from || date_to ? filters.date_field : null };
  return withQuery('stock-transfers', {
    page,
    limit,
    status,
    from_branch_id,
    to_branch_id,
    ...days,
    search: filters.search?.trim(),
  });
}

async function fetchTransfers(path: string, fallback: string) {
  const response = await transferRequest(path, fallback);
  return { rows: listOf<StockTransferRecord>(response, fallback), meta: response.metadata ?? {} };
}

export const useStockTransfersQuery = (filters: TransferListFilters, page: number, limit = 20, enabled = true) =>
  useQuery({
    queryKey: [...transferKeys.all, 'list', filters, page, limit],
    queryFn: () => fetchTransfers(listPath(filters, page, limit), 'Unable to load stock transfers'),
    placeholderData: keepPreviousData,
    enabled,
  });

export const useTransferPages = (filters: TransferListFilters) =>
  usePagedQuery([...transferKeys.all, 'pages', filters], async (page) =>
    byPageTotal(await transferRequest<StockTransferRecord[]>(listPath(filters, page, 20), 'Unable to load stock transfers')),
  );

export const fetchAllStockTransfers = (filters: TransferListFilters) =>
  fetchAllPages(({ page, limit }) => fetchTransfers(listPath(filters, page, limit), 'Unable to export stock transfers'));

export async function fetchTransfer(id: number): Promise<TransferWithLines> {
  const fallback = 'Unable to load the stock transfer';
  const transfer = filledRecordOf<TransferWithLines>(await transferRequest(`stock-transfers/${id}`, fallback), fallback);
  return { ...transfer, lines: rowsOf(transfer.lines) };
}

export const useStockTransferQuery = (id: number) =>
  useQuery({ queryKey: [...transferKeys.all, 'detail', id], queryFn: () => fetchTransfer(id), enabled: !!id });

export const branchPair = (from: number, to: number | null) => `${from} ${to}`;

/** The query with which a `SearchPicker` finds items and their stock in both branches. */
export const transferStockSearch = (from_branch_id: number, to_branch_id: number | null, search: string) => ({
  queryKey: [...transferKeys.all, 'stock', from_branch_id, to_branch_id, search],
  queryFn: async () => {
    const path = withQuery('stock-transfers/stock', { from_branch_id, limit: 20, to_branch_id, search });
    const items = listOf<TransferStockItem>(await transferRequest(path, 'Unable to load stock'), 'Unable to load stock');
    return items.map((item) => ({ ...item, branches: branchPair(from_branch_id, to_branch_id) }));
  },
});
