import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import {
  buildLegacyListQuery,
  containing,
  type ListParams,
  type ListQuery,
  type ListResponse,
  parseLegacyListResponse,
} from '@/core/api/listQuery';
import { containsRowsOf } from '@/core/api/readAgain';
import { plainRecord } from '@/core/api/storedRecord';
import { fetchAllRows } from '@/core/lookups/fetchAllRows';
import { STOCK_STATUS } from '@/core/shop/codes';
import { fetchProductNames, fetchVariantNames, type ProductName } from '@/features/catalogue/products/optionLists';
import { num } from '@/lib/numbers/number';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { STALE_WITH_STOCK } from '../api';

/** The back end may send a number as text, such as "15000.00". */
type StoredNumber = number | string | null;

export type WithProduct = {
  products?: {
    product_name?: string;
    price?: StoredNumber;
    discount_price?: StoredNumber;
    product_images?: { url?: string }[];
  } | null;
  product_variants?: { product_variant_name?: string; price?: StoredNumber } | null;
};

export type StockInRecord = WithProduct & {
  id: number;
  product_id?: number | null;
  product_variant_id?: number | null;
  supplier_id?: number | null;
  price?: StoredNumber;
  total_price?: StoredNumber;
  qty?: StoredNumber;
  notes?: string | null;
  suppliers?: { supplier_name?: string } | null;
};

export type StockUnitRecord = WithProduct & {
  id: number;
  product_id?: number | null;
  status?: string | null;
  sold_date?: string | null;
  sales_no?: string | null;
  stock_in?: { price?: StoredNumber } | null;
};

export type StockSaleRecord = { id: number; customers?: { fullname?: string } | null; stocks?: StockUnitRecord | null };

const keys = { stockIn: ['stock-in'], stocks: ['stocks'], sales: ['stock-sales'] } as const;

async function fetchRecords<Row>(path: string, { page = 1, limit = 20 }: ListParams, query: ListQuery) {
  const search = buildLegacyListQuery({ page, limit, relationsType: 'join', ...query });
  return parseLegacyListResponse((await apiRequest(`${path}?${search}`)) as ListResponse<Row>);
}

async function fetchStockIn(params: ListParams) {
  const [list, products, suppliers, productVariants] = await Promise.all([
    fetchRecords<StockInRecord>('stock-in', params, {
      orderBy: 'stock_in.created_at',
      orderDirection: 'desc',
      select:
        'stock_in.id, stock_in.product_id, stock_in.product_variant_id, stock_in.supplier_id, stock_in.notes, stock_in.qty, stock_in.price, stock_in.total_price, stock_in.created_at',
      relations: '[suppliers,products.product_images,product_variants]',
      filters: {
        'stock_in.deleted_at:isNull': true,
        'products.product_name|product_variants.product_variant_name|suppliers.supplier_name|stock_in.notes:ilike': containing(
          params.search,
        ),
      },
    }),
    fetchProductNames(),
    fetchAllRows<{ id: number; supplier_name: string }>('suppliers', 'supplier_name', 'Unable to load suppliers'),
    fetchVariantNames(),
  ]);
  return { ...list, products, suppliers, productVariants };
}
export type StockInPage = Awaited<ReturnType<typeof fetchStockIn>>;

type StocksParams = ListParams & { status?: string };

async function fetchStocks(params: StocksParams) {
  const [list, products] = await Promise.all([
    fetchRecords<StockUnitRecord>('stocks', params, {
      orderBy: 'stocks.id',
      orderDirection: 'desc',
      select: 'stocks.id, stocks.product_id, stocks.sold_date, stocks.sales_no, stocks.stockin_id, stocks.status',
      relations: '[products.product_images,stock_in,product_variants]',
      filters: {
        'stocks.deleted_at:isNull': true,
        'products.product_name|product_variants.product_variant_name|sales_no|status:ilike': containing(params.search),
        'stocks.status:ilike': containing(params.status),
      },
    }),
    apiRequest('products?deleted_at:isNull=true&$relations=[product_images]&limit=0'),
  ]);
  return { ...list, products: listOf<ProductName>(products, 'Unable to load products') };
}

const fetchStockSales = (params: ListParams) =>
  fetchRecords<StockSaleRecord>('stock-sales', params, {
    orderBy: 'stock_sales.id',
    select: 'stock_sales.id, stock_sales.stock_id, stock_sales.created_at',
    relations: '[customers,stocks.[products.product_images,product_variants]]',
    filters: {
      'stock_sales.deleted_at:isNull': true,
      'stocks.products.product_name|stocks.product_variants.product_variant_name|customers.fullname|stocks.sales_no:ilike':
        containing(params.search),
    },
  });

export const useStockInQuery = (params: ListParams) =>
  useQuery({
    queryKey: [...keys.stockIn, params],
    queryFn: () => fetchStockIn(params),
    meta: containsRowsOf('products', 'suppliers'),
  });
export const useStocksQuery = (params: StocksParams) =>
  useQuery({ queryKey: [...keys.stocks, params], queryFn: () => fetchStocks(params), meta: containsRowsOf('products') });
export const useStockSalesQuery = (params: ListParams) =>
  useQuery({ queryKey: [...keys.sales, params], queryFn: () => fetchStockSales(params) });

/** Goods that were added to the stock. */
export const stockInRecord = plainRecord('stock-in', 'stock-in', {
  values: (record?: StockInRecord) => ({
    id: record?.id,
    product_id: record?.product_id ?? null,
    product_variant_id: record?.product_variant_id ?? null,
    supplier_id: record?.supplier_id ?? null,
    price: num(record?.price),
    total_price: num(record?.total_price),
    qty: record ? num(record.qty) : 1,
    notes: record?.notes ?? '',
  }),
  payload: ({ id: _, ...values }) => ({ ...values, notes: values.notes.trim() }),
  fieldGroups: [
    ['product_id', 'product_variant_id'],
    ['price', 'qty', 'total_price'],
  ],
  // The back end may also change the stock of the product, so re-read the stock and its alerts.
  stale: [keys.stockIn, ...STALE_WITH_STOCK],
});

export const stockUnitRecord = plainRecord('stocks', 'stock', {
  values: (unit?: StockUnitRecord) => ({
    id: unit?.id,
    product_id: unit?.product_id ?? null,
    status: unit ? (unit.status ?? '') : STOCK_STATUS.AVAILABLE,
    sold_date: unit?.sold_date ?? '',
    sales_no: unit?.sales_no ?? '',
  }),
  payload: ({ product_id, status, sold_date, sales_no }) => ({
    product_id,
    status: status.trim(),
    sold_date: sold_date.trim(),
    sales_no: sales_no.trim(),
  }),
  fieldGroups: [['status', 'sold_date', 'sales_no']],
  stale: [keys.stocks],
});

export const useDeleteStockInMutation = () => useRecordDelete(stockInRecord);
export const useDeleteStockMutation = () => useRecordDelete(stockUnitRecord);
