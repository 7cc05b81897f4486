/*
 * Reads and writes product categories, category groups and tags. One query loads a page of
 * categories together with the lists of groups and tags, so the category screen and the tag screen
 * share it. Each kind has a record that turns a row into form values and form values into a
 * payload, and the delete hooks are built from these records. Missing text becomes an empty string
 * for the inputs, and text is trimmed on its way back. The records also name the cached queries
 * that a write makes out of date.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { buildLegacyListQuery, containing, type ListParams, parseLegacyListResponse } from '@/core/api/listQuery';
import { plainRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { clamp, num } from '@/lib/numbers/number';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';

export type ProductCategory = {
  id: number;
  product_category_name?: string | null;
  product_category_group_id?: number | null;
  description?: string | null;
  notes?: string | null;
  /** The key of a stored file, or a full URL. */
  image_url?: string | null;
  image_url_s3?: string | null;
};
export type CategoryGroup = { id: number; group_name?: string | null; description?: string | null; sort_order?: number | null };
export type ProductTag = {
  id: number;
  tag_name?: string | null;
  description?: string | null;
  sort_order?: number | null;
  is_active?: 0 | 1 | null;
  /** The name of the tag's group. Groups of tags have no records of their own. */
  group_name?: string | null;
  /**
   * The position of the group, repeated on its tags. If they differ, the lowest one counts.
   */
  group_sort?: number | null;
};

const categoryKeys = {
  all: ['product-categories'] as const,
  // Begins with the same part as `all`, so a match on `all` covers the lists for any search and
  // page.
  list: (params: ListParams) => ['product-categories', params] as const,
};

const COLUMNS =
  'product_categories.id, product_categories.product_category_name, product_categories.product_category_group_id, ' +
  'product_categories.description, product_categories.notes, product_categories.image_url';
/**
 * Deleted rows are left out, so looking up a deleted group or tag by its id in these lists finds
 * nothing.
 */
const ALL_IN_ORDER = 'deleted_at:isNull=true&orderBy=sort_order&limit=0';

/**
 * The second argument is the message for a failed response that brings no message of its own, even
 * if its status is 200.
 */
const fetchGroups = async () =>
  listOf<CategoryGroup>(await apiRequest(`product-category-groups?${ALL_IN_ORDER}`), 'Unable to load category groups');
const fetchTags = async () => listOf<ProductTag>(await apiRequest(`product-tags?${ALL_IN_ORDER}`), 'Unable to load product tags');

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
  // The three requests run at the same time, and if one fails, the whole query fails. A screen
  // therefore does not show categories with missing groups or tags as if there were none.
  const [categories, groups, tags] = await Promise.all([
    apiRequest<ProductCategory[]>(`product-categories?${query}`),
    fetchGroups(),
    fetchTags(),
  ]);
  return { ...parseLegacyListResponse(categories), groups, tags };
}

/**
 * A tag without `is_active` counts as active, and so does no tag at all, which turns the switch on
 * in the form for a new tag.
 */
export const isTagActive = (tag?: ProductTag): boolean => Number(tag?.is_active ?? 1) === 1;

export const GROUP_SORT_MAX = 9999;
/**
 * Rounds first and then limits: 2.5 becomes 3, -4 becomes 0 and 12000 becomes 9999. Text that is
 * not a number counts as 0.
 */
export const groupSortOf = (value: unknown): number => clamp(Math.round(num(value)), 0, GROUP_SORT_MAX);

export const useProductCategoriesQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: categoryKeys.list(params), queryFn: () => fetchProductCategories(params) });

/** The pages for commissions, stock-takes and kitchen stations also offer the categories as choices. */
const STALE = [categoryKeys.all, ['stock-products', 'categories'], ['kitchen', 'routing']];

export const categoryRecord = plainRecord('product-categories', 'product category', {
  // Without a category, these are the values of an empty form, and `id` stays undefined.
  values: (category?: ProductCategory) => ({
    id: category?.id,
    product_category_name: category?.product_category_name ?? '',
    product_category_group_id: category?.product_category_group_id ?? null,
    description: category?.description ?? '',
    notes: category?.notes ?? '',
    // Save `image_url`, not `image_url_s3`, because the address in `image_url_s3` may expire.
    image_url: category?.image_url ?? '',
  }),
  // An empty image is sent as null, while an empty description or note is sent as an empty string.
  payload: (category) => ({
    product_category_name: category.product_category_name.trim(),
    product_category_group_id: category.product_category_group_id,
    description: category.description.trim(),
    notes: category.notes.trim(),
    image_url: category.image_url.trim() || null,
  }),
  stale: STALE,
});

export const groupRecord = plainRecord('product-category-groups', 'category group', {
  values: (group?: CategoryGroup) => ({
    id: group?.id,
    group_name: group?.group_name ?? '',
    description: group?.description ?? '',
    sort_order: Number(group?.sort_order) || 0,
  }),
  payload: ({ group_name, description, sort_order }) => ({
    group_name: group_name.trim(),
    description: description.trim(),
    sort_order,
  }),
  // Reads the whole list and picks the group by its id. A group that has been deleted in the
  // meantime is not in the list, so `throwIfDeleted` receives undefined.
  read: async (id) => throwIfDeleted((await fetchGroups()).find((group) => group.id === id)),
  stale: STALE,
});

export const tagRecord = plainRecord('product-tags', 'product tag', {
  values: (tag?: ProductTag) => ({
    id: tag?.id,
    tag_name: tag?.tag_name ?? '',
    description: tag?.description ?? '',
    sort_order: Number(tag?.sort_order) || 0,
    active: isTagActive(tag),
    group_name: tag?.group_name ?? '',
    group_sort: Number(tag?.group_sort) || 0,
  }),
  // A group name of only spaces becomes null, which takes the tag out of its group. The stored
  // position reaches the form without a limit, so it is limited here: 12000 is sent as 9999 even
  // if the user did not touch the field.
  payload: (tag) => ({
    tag_name: tag.tag_name.trim(),
    description: tag.description.trim(),
    sort_order: tag.sort_order,
    is_active: Number(tag.active),
    group_name: tag.group_name.trim() || null,
    group_sort: groupSortOf(tag.group_sort),
  }),
  fieldGroups: [['group_name', 'group_sort']],
  // Works like the lookup of a group, through the list of tags.
  read: async (id) => throwIfDeleted((await fetchTags()).find((tag) => tag.id === id)),
  stale: STALE,
  errorText: r18ErrorMessage,
});

/**
 * Takes only the `create` step of the record, so the keys in `STALE` are passed here separately.
 */
export const useCreateProductCategoryMutation = () => useWrite(categoryRecord.create, STALE);
export const useDeleteProductCategoryMutation = () => useRecordDelete(categoryRecord);
export const useDeleteProductCategoryGroupMutation = () => useRecordDelete(groupRecord);
export const useDeleteProductTagMutation = () => useRecordDelete(tagRecord);
