import { useQuery } from '@tanstack/react-query';
import { fetchRowNow } from '@/core/api/fetchRowNow';
import { containing, type ListParams } from '@/core/api/listQuery';
import { madeOf } from '@/core/api/readAgain';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import { allOf } from '@/core/lookups/allOf';
import type { BANNER_TYPE } from '@/core/shop/options';
import { fetchProductNames, type ProductOptions } from '@/features/catalogue/products/optionLists';
import { fetchPage } from '../contentList';

export type BannerType = keyof typeof BANNER_TYPE;

export type StoreBanner = {
  id: number;
  title: string | null;
  /** Smaller numbers show first. */
  order: number | null;
  image_url: string | null;
  /** What a tap opens, and which of them. */
  type: BannerType | null;
  type_id: number | null;
  is_splash: number | boolean | string | null;
};

const key = ['banner'];
const writes = writesOf<Omit<StoreBanner, 'id'>>('banner', 'banner');

async function fetchBanners(params: ListParams) {
  const [page, blogs, products, productCategories] = await Promise.all([
    fetchPage<StoreBanner>('banner', params, {
      select: 'banner.id, banner.title, banner.order, banner.image_url, banner.type, banner.type_id, banner.is_splash',
      orderBy: 'banner.order',
      filters: { 'banner.deleted_at:isNull': true, 'title|type|order:ilike': containing(params.search) },
    }),
    allOf<{ id: number; title: string | null }>('blogs', 'title', 'Unable to load blogs', 'blogs.id, blogs.title'),
    fetchProductNames(),
    allOf<ProductOptions['categories'][0]>(
      'product-categories',
      'product_category_name',
      'Unable to load product categories',
      'product_categories.id, product_categories.product_category_name',
    ),
  ]);
  return { ...page, blogs, products, productCategories };
}

export type BannerPage = Awaited<ReturnType<typeof fetchBanners>>;

export const useBannerQuery = (params: ListParams = {}) =>
  useQuery({
    queryKey: [...key, params],
    queryFn: () => fetchBanners(params),
    meta: madeOf('blogs', 'products', 'product-categories'),
  });
export const useCreateBannerMutation = () => useWrite(writes.create, [key]);
export const useUpdateBannerMutation = () => useWrite(writes.update, [key]);
export const useDeleteBannerMutation = () => useWrite(writes.remove, [key]);

export const fetchBannerNow = (id: number) => fetchRowNow<StoreBanner>('banner', id);
