import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, listOf, recordOf } from '@/core/api/envelope';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import {
  buildLegacyListQuery,
  containing,
  type ListPage,
  type ListParams,
  type ListResponse,
  parseLegacyListResponse,
} from '@/core/api/listQuery';
import { containsRowsOf } from '@/core/api/readAgain';
import { sendWrite } from '@/core/api/sendWrite';
import { plainRecord } from '@/core/api/storedRecord';
import {
  fetchProductNames,
  fetchVariantNames,
  type ProductName,
  type VariantName,
} from '@/features/catalogue/products/optionLists';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import type { FlashSale } from './records';
import { type SalePayload, salePayload } from './salePayload';
import { type SaleItem, saleValues } from './saleValues';

export type FlashSaleListPage = ListPage<FlashSale> & { products: ProductName[]; productVariants: VariantName[] };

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

export const fetchAllFlashSales = async () =>
  listOf<FlashSale>(await requestFlashSales({ limit: 0 }), 'Unable to load flash sales');

async function fetchFlashSales(params: ListParams): Promise<FlashSaleListPage> {
  const [response, products, productVariants] = await Promise.all([
    requestFlashSales(params),
    fetchProductNames(),
    fetchVariantNames(),
  ]);
  return { ...parseLegacyListResponse(response as ListResponse<FlashSale>), products, productVariants };
}

const digitsOf = (text: string) => Number(text.replace(/\D/g, ''));

const itemBody = (flash_sale_id: number, item: SaleItem) => ({
  flash_sale_id,
  product_id: item.product_id,
  product_variant_id: item.product_variant_id,
  price: digitsOf(item.price),
  stock_qty: digitsOf(item.stock_qty),
  sold_qty: digitsOf(item.sold_qty),
  limit_per_user: digitsOf(item.limit_per_user),
});

async function createFlashSale({ flash_sales_details: items, ...body }: SalePayload) {
  const sale = recordOf<FlashSale>(await apiRequest('flash-sales', { method: 'POST', body }), 'Unable to create flash sale');
  const createItem = async (item: SaleItem) =>
    dataOf(
      await apiRequest('flash-sales-detail', { method: 'POST', body: itemBody(sale.id, item) }),
      'Unable to create flash sale details',
    );
  const outcomes = await Promise.allSettled(items.filter((item) => item.statuss && item.product_id).map(createItem));
  const failed = outcomes.find((outcome) => outcome.status === 'rejected');
  // Wrap the error, so that `useWrite` does not tell the user to check the sale: the next try completes the sale.
  if (failed) throw new Error(failed.reason.message, { cause: failed.reason });
}

async function updateFlashSale({ id, payload }: { id: number; payload: SalePayload }) {
  const { flash_sales_details: items, ...fields } = payload;
  await sendWrite('PUT', `flash-sales/${id}`, fields, 'Unable to update flash sale');
  const flash_sales_details = items.map((item) => ({
    id: item.id,
    ...itemBody(id, item),
    is_new: item.isNew,
    is_existing: !item.isNew,
    is_deleted: !item.statuss,
  }));
  // The path has "sale" here but "sales" for a single item. This is how the back end spells them.
  await sendWrite('POST', `flash-sale-detail/update/${id}`, { flash_sales_details }, 'Unable to update flash sale details');
}

export const flashSaleRecord = {
  ...plainRecord('flash-sales', 'flash sale', {
    values: saleValues,
    payload: salePayload,
    read: async (id) => throwIfDeleted((await fetchAllFlashSales()).find((sale) => sale.id === id)),
    stale: [flashSaleKeys.all],
  }),
  create: createFlashSale,
  update: updateFlashSale,
};

export const useFlashSalesQuery = (params: ListParams = {}) =>
  useQuery({
    queryKey: [...flashSaleKeys.all, params],
    queryFn: () => fetchFlashSales(params),
    meta: containsRowsOf('products'),
    placeholderData: keepPreviousData,
  });
export const useDeleteFlashSaleMutation = () => useRecordDelete(flashSaleRecord);
