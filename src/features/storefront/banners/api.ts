/*
 * Reads banners from the server and converts them to form values and back. The list query loads a
 * page of banners together with the blogs, products and product categories a banner can open, so
 * the editor gets its options from the same result. `bannerRecord` is the shared description that
 * the form and the delete mutation both work from.
 */
import { useQuery } from '@tanstack/react-query';
import { containing, type ListParams } from '@/core/api/listQuery';
import { containsRowsOf } from '@/core/api/readAgain';
import { plainRecord } from '@/core/api/storedRecord';
import { fetchAllRows } from '@/core/lookups/fetchAllRows';
import { BANNER_TYPE } from '@/core/shop/codes';
import { fetchProductNames, type ProductOptions } from '@/features/catalogue/products/optionLists';
import { isOn } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { fetchPage } from '../contentList';

export type BannerType = keyof typeof BANNER_TYPE;

export type StoreBanner = {
  id: number;
  title: string | null;
  /** Smaller numbers come first. */
  order: number | null;
  image_url: string | null;
  /** Pressing the banner opens a record of this kind, with the id `type_id`. */
  type: BannerType | null;
  /**
   * Has a meaning only together with `type`: the same number can be a blog's id or a product's id.
   */
  type_id: number | null;
  is_splash: number | boolean | string | null;
};

const key = ['banner'];

/**
 * The four reads start together, and if one of them fails the whole query fails, so a page never
 * arrives without its option lists. The search text is matched against title, type and order.
 */
async function fetchBanners(params: ListParams) {
  const [page, blogs, products, productCategories] = await Promise.all([
    fetchPage<StoreBanner>('banner', params, {
      select: 'banner.id, banner.title, banner.order, banner.image_url, banner.type, banner.type_id, banner.is_splash',
      orderBy: 'banner.order',
      filters: { 'banner.deleted_at:isNull': true, 'title|type|order:ilike': containing(params.search) },
    }),
    fetchAllRows<{ id: number; title: string | null }>('blogs', 'title', 'Unable to load blogs', 'blogs.id, blogs.title'),
    fetchProductNames(),
    fetchAllRows<ProductOptions['categories'][0]>(
      'product-categories',
      'product_category_name',
      'Unable to load product categories',
      'product_categories.id, product_categories.product_category_name',
    ),
  ]);
  // The option lists come after the spread, so they would replace fields of the same name in the
  // page.
  return { ...page, blogs, products, productCategories };
}

export type BannerPage = Awaited<ReturnType<typeof fetchBanners>>;

/**
 * `values` fills gaps for the inputs, for example a null title becomes an empty text and a missing
 * type becomes `BANNER_TYPE.PRODUCT`. `payload` reverses the conversion: a splash value of true is
 * sent as 1, the order text as a number, and a blank image address as null.
 */
export const bannerRecord = plainRecord('banner', 'banner', {
  values: (banner?: StoreBanner) => ({
    id: banner?.id,
    title: banner?.title ?? '',
    type: banner?.type || BANNER_TYPE.PRODUCT,
    type_id: num(banner?.type_id),
    is_splash: isOn(banner?.is_splash),
    order: String(num(banner?.order)),
    image_url: banner?.image_url ?? '',
  }),
  payload: ({ title, type, type_id, is_splash, order, image_url }) => ({
    title: title.trim(),
    type,
    type_id,
    is_splash: Number(is_splash),
    order: num(order),
    image_url: image_url.trim() || null,
  }),
  fieldGroups: [['type', 'type_id']],
  stale: [key],
});

/**
 * The params are part of the key, so each search or page is cached separately, while the shared
 * first element still lets React Query match them all by prefix.
 */
export const useBannerQuery = (params: ListParams = {}) =>
  useQuery({
    queryKey: [...key, params],
    queryFn: () => fetchBanners(params),
    meta: containsRowsOf('blogs', 'products', 'product-categories'),
  });
export const useDeleteBannerMutation = () => useRecordDelete(bannerRecord);
