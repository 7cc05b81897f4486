import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { fetchRowNow } from '@/core/api/fetchRowNow';
import { containing, type ListPage, type ListParams } from '@/core/api/listQuery';
import { containsRowsOf } from '@/core/api/readAgain';
import { plainRecord } from '@/core/api/storedRecord';
import { fetchAllRows } from '@/core/lookups/fetchAllRows';
import { fetchProductNames, type ProductName, type ProductOptions } from '@/features/catalogue/products/optionLists';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import type { CouponRow } from './couponRecord';
import { couponValues, payloadOf } from './couponValues';

export type CouponListPage = ListPage<CouponRow> & { products: ProductName[]; categories: ProductOptions['categories'] };

const couponKeys = { all: ['coupons'] as const };

const SELECT = [
  ...['id', 'coupon_name', 'coupon_code', 'description', 'type', 'amount', 'max_amount', 'max_uses', 'max_uses_per_customer'],
  ...['minimum_transaction', 'expired_period', 'expired_date_claim', 'is_show', 'image_url', 'product_id', 'first_order_only'],
  ...['seller_id', 'category_id', 'funded_by'],
]
  .map((column) => `coupons.${column}`)
  .join(', ');

async function fetchCoupons({ search, page = 1, limit = 20 }: ListParams): Promise<CouponListPage> {
  const [list, products, categories] = await Promise.all([
    fetchList<CouponRow>('coupons', {
      page,
      limit,
      select: SELECT,
      orderBy: 'coupon_name',
      filters: { 'coupons.deleted_at:isNull': true, 'coupon_name|coupon_code|description:ilike': containing(search) },
    }),
    fetchProductNames(),
    // If the categories fail to load, show the coupons without the names of the categories.
    fetchAllRows<CouponListPage['categories'][number]>(
      'product-categories',
      'product_category_name',
      'Unable to load product categories',
      'product_categories.id, product_categories.product_category_name',
    ).catch(() => []),
  ]);
  return { ...list, products, categories };
}

export const couponRecord = plainRecord('coupons', 'coupon', {
  values: couponValues,
  payload: payloadOf,
  fieldGroups: [['type', 'amount', 'max_amount']],
  read: (id) => fetchRowNow('coupons', id, { select: SELECT }),
  stale: [couponKeys.all],
});

export const useCouponsQuery = (params: ListParams = {}) =>
  useQuery({
    queryKey: [...couponKeys.all, params],
    queryFn: () => fetchCoupons(params),
    meta: containsRowsOf('products', 'product-categories'),
    placeholderData: keepPreviousData,
  });
export const useDeleteCouponMutation = () => useRecordDelete(couponRecord);
