/*
 * Reads, saves and deletes blog categories. The list query and `blogCategoryRecord` share one key,
 * so the record can name the lists that a change makes out of date.
 */
import { useQuery } from '@tanstack/react-query';
import { containing, type ListParams } from '@/core/api/listQuery';
import { plainRecord } from '@/core/api/storedRecord';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { fetchPage } from '../contentList';

export type BlogCategory = { id: number; category_name: string | null };

const key = ['blog-categories'];

/**
 * Sorted by descending id, so the highest ids come first. Rows with a deletion date are left out.
 */
const fetchBlogCategories = (params: ListParams) =>
  fetchPage<BlogCategory>('blog-categories', params, {
    select: 'blog_categories.id, blog_categories.category_name',
    orderBy: 'blog_categories.id',
    orderDirection: 'desc',
    filters: { 'blog_categories.deleted_at:isNull': true, 'category_name:ilike': containing(params.search) },
  });

/**
 * A missing name becomes an empty text for the input, and spaces around the name are removed on
 * saving.
 */
export const blogCategoryRecord = plainRecord('blog-categories', 'blog category', {
  values: (category?: BlogCategory) => ({ id: category?.id, category_name: category?.category_name ?? '' }),
  payload: ({ category_name }) => ({ category_name: category_name.trim() }),
  stale: [key],
});

export const useBlogCategoriesQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: [...key, params], queryFn: () => fetchBlogCategories(params) });
export const useDeleteBlogCategoryMutation = () => useRecordDelete(blogCategoryRecord);
