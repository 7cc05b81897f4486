import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { buildLegacyListQuery, containing, type ListParams, parseLegacyListResponse } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';

type CategoryBody = {
  product_category_name: string;
  product_category_group_id: number | null;
  description: string;
  notes: string;
  /** The key of a stored file, or a whole address. */
  image_url: string | null;
};
type GroupBody = { group_name: string; description: string; sort_order: number };
export type TagBody = {
  tag_name: string;
  description: string;
  sort_order: number;
  is_active: 0 | 1;
  /** A group of tags is only this name: it has no record of its own. */
  group_name: string | null;
  group_sort: number;
};

type Stored<Body> = { id: number } & { [Field in keyof Body]?: Body[Field] | null };
export type ProductCategory = Stored<CategoryBody & { image_url_s3: string }>;
export type CategoryGroup = Stored<GroupBody>;
export type ProductTag = Stored<TagBody>;

const categoryKeys = {
  all: ['product-categories'] as const,
  list: (params: ListParams) => ['product-categories', params] as const,
};

const COLUMNS =
  'product_categories.id, product_categories.product_category_name, product_categories.product_category_group_id, ' +
  'product_categories.description, product_categories.notes, product_categories.image_url';
const ALL_IN_ORDER = 'deleted_at:isNull=true&orderBy=sort_order&limit=0';

/** A page of categories, with all groups and all tags. */
async function fetchProductCategories({ search, page, limit }: ListParams) {
  const query = buildLegacyListQuery({
    page,
    limit,
    select: COLUMNS,
    orderBy: 'product_category_name',
    filters: {
      'product_categories.deleted_at:isNull': true,
      'product_categories.product_category_name|product_categories.description:ilike': containing(search),
    },
  });
  const [categories, groups, tags] = await Promise.all([
    apiRequest<ProductCategory[]>(`product-categories?${query}`),
    apiRequest(`product-category-groups?${ALL_IN_ORDER}`),
    apiRequest(`product-tags?${ALL_IN_ORDER}`),
  ]);
  return {
    ...parseLegacyListResponse(categories),
    groups: listOf<CategoryGroup>(groups, 'Unable to load category groups'),
    tags: listOf<ProductTag>(tags, 'Unable to load product tags'),
  };
}

export const useProductCategoriesQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: categoryKeys.list(params), queryFn: () => fetchProductCategories(params) });

const category = writesOf<CategoryBody>('product-categories', 'product category');
const group = writesOf<GroupBody>('product-category-groups', 'category group');
const tag = writesOf<TagBody>('product-tags', 'product tag');
/** A new category is next given a commission, a count or a station: their lists must know it. */
const STALE = [categoryKeys.all, ['stock-products', 'categories'], ['kitchen', 'routing']];

export const useCreateProductCategoryMutation = () => useWrite(category.create, STALE);
export const useUpdateProductCategoryMutation = () => useWrite(category.update, STALE);
export const useDeleteProductCategoryMutation = () => useWrite(category.remove, STALE);
export const useCreateProductCategoryGroupMutation = () => useWrite(group.create, STALE);
export const useUpdateProductCategoryGroupMutation = () => useWrite(group.update, STALE);
export const useDeleteProductCategoryGroupMutation = () => useWrite(group.remove, STALE);
export const useCreateProductTagMutation = () => useWrite(tag.create, STALE);
export const useUpdateProductTagMutation = () => useWrite(tag.update, STALE);
export const useDeleteProductTagMutation = () => useWrite(tag.remove, STALE);
