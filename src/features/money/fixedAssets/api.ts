import { useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';

/** The back end says "inventory" for the shop's equipment. None of it is stock. */
type FixedAssetBody = {
  inventory_name: string;
  buy_date: string;
  buy_price: number;
  depreciation_value: number;
  depreciation_period: number;
  current_value: number;
  /** 1 while it is in use. */
  status: number;
};

/** Figures may come as texts. */
export type FixedAssetRecord = { id: number; inventory_name?: string | null; buy_date?: string | null } & Partial<
  Record<'buy_price' | 'depreciation_value' | 'depreciation_period' | 'current_value' | 'status', number | string | null>
>;

const COLUMNS = [
  'id',
  'inventory_name',
  'buy_date',
  'buy_price',
  'depreciation_value',
  'depreciation_period',
  'current_value',
  'status',
];

function fetchInventory({ search, page = 1, limit = 20 }: ListParams) {
  return fetchList<FixedAssetRecord>('inventory', {
    page,
    limit,
    select: COLUMNS.map((column) => `inventory.${column}`).join(', '),
    orderBy: 'inventory.id',
    orderDirection: 'desc',
    filters: { 'inventory.deleted_at:isNull': true, 'inventory_name:ilike': containing(search) },
  });
}

const writes = writesOf<FixedAssetBody>('inventory', 'inventory');
const STALE = [['inventory']];

export const useInventoryQuery = (params: ListParams) =>
  useQuery({ queryKey: ['inventory', params], queryFn: () => fetchInventory(params) });
export const useCreateInventoryMutation = () => useWrite(writes.create, STALE);
export const useUpdateInventoryMutation = () => useWrite(writes.update, STALE);
export const useDeleteInventoryMutation = () => useWrite(writes.remove, STALE);
