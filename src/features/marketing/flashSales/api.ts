import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { apiRequest, readBeforeWrite } from '@/core/api/client';
import { dataOf, listOf, recordOf } from '@/core/api/envelope';
import {
  buildLegacyListQuery,
  containing,
  type ListPage,
  type ListParams,
  type ListResponse,
  parseLegacyListResponse,
} from '@/core/api/listQuery';
import { madeOf } from '@/core/api/readAgain';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import {
  fetchProductNames,
  fetchVariantNames,
  type ProductName,
  type VariantName,
} from '@/features/catalogue/products/optionLists';
import { type FlashSale, type FlashSaleItem, type FlashSalePayload, type ItemDraft, isPresent } from './records';

export type FlashSaleListPage = ListPage<FlashSale> & { products: ProductName[]; productVariants: VariantName[] };

/** The sale is stored, but not all of its items are: the next try has to be an update. */
export class HalfMadeError extends Error {
  constructor(
    cause: Error,
    readonly saleId: number,
    /** The back end's ids of the items that went through, by their draft ids. */
    readonly itemIds: ReadonlyMap<ItemDraft['id'], number>,
  ) {
    super(cause.message, { cause });
  }
}

const flashSaleKeys = { all: ['flash-sales'] as const };

const COLUMNS = ['id', 'flash_sale_name', 'description', 'start_date', 'end_date', 'is_active'];

function requestFlashSales({ search, page = 1, limit = 20 }: ListParams) {
  const query = buildLegacyListQuery({
    page,
    limit,
    select: COLUMNS.map((column) => `flash_sales.${column}`).join(', '),
    relations: '[flash_sales_details.[products,product_variants]]',
    relationsType: 'fetch',
    orderBy: 'start_date',
    orderDirection: 'desc',
    filters: { 'flash_sales.deleted_at:isNull': true, 'flash_sale_name|description:ilike': containing(search) },
  });
  return apiRequest(`flash-sales?${query}`);
}

/** All of them as they are now: a write carries its sale whole, down to what has been sold. */
export const fetchFlashSalesNow = () =>
  readBeforeWrite(async () => listOf<FlashSale>(await requestFlashSales({ limit: 0 }), 'Unable to load flash sales'));

async function fetchFlashSales(params: ListParams): Promise<FlashSaleListPage> {
  const [reply, products, productVariants] = await Promise.all([
    requestFlashSales(params),
    fetchProductNames(),
    fetchVariantNames(),
  ]);
  return { ...parseLegacyListResponse(reply as ListResponse<FlashSale>), products, productVariants };
}

const writes = writesOf('flash-sales', 'flash sale');

const digitsOf = (text: string) => Number(text.replace(/\D/g, ''));

const itemBody = (flash_sale_id: number, item: ItemDraft) => ({
  flash_sale_id,
  product_id: item.product_id,
  product_variant_id: item.product_variant_id,
  price: digitsOf(item.price),
  stock_qty: digitsOf(item.stock_qty),
  sold_qty: digitsOf(item.sold_qty),
  limit_per_user: digitsOf(item.limit_per_user),
});

async function createFlashSale({ flash_sales_details: items, ...body }: FlashSalePayload) {
  const sale = recordOf<FlashSale>(await apiRequest('flash-sales', { method: 'POST', body }), 'Unable to create flash sale');

  const itemIds = new Map<ItemDraft['id'], number>();
  async function createItem(item: ItemDraft) {
    const reply = await apiRequest('flash-sales-detail', { method: 'POST', body: itemBody(sale.id, item) });
    const stored = dataOf<FlashSaleItem | null>(reply, 'Unable to create flash sale details');
    if (stored?.id) itemIds.set(item.id, stored.id);
  }
  const outcomes = await Promise.allSettled(items.filter((item) => isPresent(item) && item.product_id).map(createItem));
  const failed = outcomes.find((outcome) => outcome.status === 'rejected');
  if (failed) throw new HalfMadeError(failed.reason, sale.id, itemIds);
  return sale;
}

async function updateFlashSale({ id, payload }: { id: number; payload: FlashSalePayload }) {
  const { flash_sales_details: items, ...fields } = payload;
  await writes.update({ id, payload: fields });
  const flash_sales_details = items.map((item) => ({
    id: item.id,
    ...itemBody(id, item),
    is_new: item.isNew,
    is_existing: item.isExisting,
    is_deleted: !isPresent(item),
  }));
  // "sale" here, "sales" for a single item: the back end's own spelling.
  const reply = await apiRequest(`flash-sale-detail/update/${id}`, { method: 'POST', body: { flash_sales_details } });
  return dataOf(reply, 'Unable to update flash sale details');
}

export const useFlashSalesQuery = (params: ListParams = {}) =>
  useQuery({
    queryKey: [...flashSaleKeys.all, params],
    queryFn: () => fetchFlashSales(params),
    meta: madeOf('products'),
    placeholderData: keepPreviousData,
  });
export const useCreateFlashSaleMutation = () => useWrite(createFlashSale, [flashSaleKeys.all]);
export const useUpdateFlashSaleMutation = () => useWrite(updateFlashSale, [flashSaleKeys.all]);
export const useDeleteFlashSaleMutation = () => useWrite(writes.remove, [flashSaleKeys.all]);
