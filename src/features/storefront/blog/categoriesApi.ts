import { useQuery } from '@tanstack/react-query';
import { fetchRowNow } from '@/core/api/fetchRowNow';
import { containing, type ListParams } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import { fetchPage } from '../contentList';

export type BlogCategory = { id: number; category_name: string | null };

const key = ['blog-categories'];
const writes = writesOf<Omit<BlogCategory, 'id'>>('blog-categories', 'blog category');

const fetchBlogCategories = (params: ListParams) =>
  fetchPage<BlogCategory>('blog-categories', params, {
    select: 'blog_categories.id, blog_categories.category_name',
    orderBy: 'blog_categories.id',
    orderDirection: 'desc',
    filters: { 'blog_categories.deleted_at:isNull': true, 'category_name:ilike': containing(params.search) },
  });

export const useBlogCategoriesQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: [...key, params], queryFn: () => fetchBlogCategories(params) });
export const useCreateBlogCategoryMutation = () => useWrite(writes.create, [key]);
export const useUpdateBlogCategoryMutation = () => useWrite(writes.update, [key]);
export const useDeleteBlogCategoryMutation = () => useWrite(writes.remove, [key]);

export const fetchBlogCategoryNow = (id: number) => fetchRowNow<BlogCategory>('blog-categories', id);
