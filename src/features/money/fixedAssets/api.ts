import { useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams } from '@/core/api/listQuery';
import { plainRecord } from '@/core/api/storedRecord';
import { figureText } from '@/lib/numbers/number';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';

/** The back end calls the shop's equipment "inventory", but it is not stock. The response may contain numbers as texts. */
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

export const isInUse = (asset: FixedAssetRecord) => Number(asset.status) === 1;

export const assetRecord = plainRecord('inventory', 'inventory', {
  values: (asset?: FixedAssetRecord) => ({
    id: asset?.id,
    inventory_name: asset?.inventory_name ?? '',
    buy_date: asset?.buy_date?.slice(0, 10) ?? '',
    buy_price: figureText(asset?.buy_price),
    depreciation_value: figureText(asset?.depreciation_value),
    depreciation_period: figureText(asset?.depreciation_period),
    current_value: figureText(asset?.current_value),
    inUse: !asset || isInUse(asset),
  }),
  payload: (asset) => ({
    inventory_name: asset.inventory_name.trim(),
    buy_date: asset.buy_date,
    buy_price: Number(asset.buy_price),
    depreciation_value: Number(asset.depreciation_value),
    depreciation_period: Number(asset.depreciation_period),
    current_value: Number(asset.current_value),
    status: Number(asset.inUse),
  }),
  fieldGroups: [['depreciation_value', 'depreciation_period']],
  stale: [['inventory']],
});

export const useInventoryQuery = (params: ListParams) =>
  useQuery({ queryKey: ['inventory', params], queryFn: () => fetchInventory(params) });
export const useDeleteInventoryMutation = () => useRecordDelete(assetRecord);
