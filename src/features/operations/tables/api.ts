import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { recordOf } from '@/core/api/envelope';
import {
  buildLegacyListQuery,
  containing,
  type ListParams,
  type ListResponse,
  parseLegacyListResponse,
} from '@/core/api/listQuery';
import { plainRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';

export type FnbTable = {
  id: number;
  table_number?: string | null;
  capacity?: number | string | null;
  area?: string | null;
  status?: string | null;
  is_active?: number | boolean | null;
  /** This text can also contain the position of the table on the floor map: see `lib/shop/tableLayout`. */
  note?: string | null;
  current_sales_id?: number | null;
};

export type FnbTableBulkRow = { table_number: string; area: string | null; capacity: number; status: string };
/** The body of a save. Only the floor map sends `note`. If `note` is missing, the stored note stays. */
export type FnbTablePayload = FnbTableBulkRow & { note?: string };
export type FnbTableUpdate = { id: number; payload: FnbTablePayload };
export type FnbTableBulkResult = { created: number; failed: { row: number; message: string }[] };

const TABLES = ['fnb-tables'];
const COLUMNS = ['id', 'table_number', 'capacity', 'area', 'status', 'is_active', 'note', 'current_sales_id'];

async function fetchFnbTables({ search, page, limit }: ListParams) {
  const query = buildLegacyListQuery({
    page,
    limit,
    orderBy: 'fnb_tables.id',
    select: COLUMNS.map((column) => `fnb_tables.${column}`).join(', '),
    filters: {
      'fnb_tables.deleted_at:isNull': true,
      'fnb_tables.table_number|fnb_tables.area|fnb_tables.status:ilike': containing(search),
    },
  });
  return parseLegacyListResponse((await apiRequest(`fnb-tables?${query}`)) as ListResponse<FnbTable>);
}

const parseCapacity = (text: string): number => Math.max(0, Math.round(num(text)));

export const tableRecord = plainRecord('fnb-tables', 'table', {
  values: (table?: FnbTable) => ({
    id: table?.id,
    table_number: table?.table_number ?? '',
    area: table?.area ?? '',
    capacity: table ? String(num(table.capacity)) : '2',
    status: table?.status || 'AVAILABLE',
  }),
  payload: ({ table_number, area, capacity, status }): FnbTablePayload => ({
    table_number: table_number.trim(),
    area: area.trim() || null,
    capacity: parseCapacity(capacity),
    status,
  }),
  stale: [TABLES],
});

async function bulkCreateFnbTables(rows: FnbTableBulkRow[]): Promise<FnbTableBulkResult> {
  const response = await apiRequest('fnb-tables/bulk', { method: 'POST', body: { rows } });
  const fallback = 'Unable to bulk create tables';
  const { created, failed } = recordOf<Partial<FnbTableBulkResult>>(response, fallback);
  if (created == null) throw new Error(fallback);
  return { created: num(created), failed: rowsOf(failed) };
}

/** Saves many tables. If the save of one table fails, the others are still saved. Resolves to the ids of the saved tables. */
async function updateEach(updates: FnbTableUpdate[], onFailure: (error: unknown) => void): Promise<number[]> {
  const saved: number[] = [];
  await Promise.all(updates.map((update) => tableRecord.update(update).then(() => saved.push(update.id), onFailure)));
  return saved;
}

export const useFnbTablesQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: [...TABLES, params], queryFn: () => fetchFnbTables(params) });
export const useDeleteFnbTableMutation = () => useRecordDelete(tableRecord);
export const useBulkCreateFnbTableMutation = () => useWrite(bulkCreateFnbTables, [TABLES]);
/** Returns a function that saves many tables and then re-reads the lists only once. */
export const useUpdateManyFnbTablesMutation = () => useWrite(updateEach, [TABLES]);
