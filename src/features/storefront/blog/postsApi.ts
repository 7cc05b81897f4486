import { useQuery } from '@tanstack/react-query';
import { fetchRowNow } from '@/core/api/fetchRowNow';
import { containing, type ListParams } from '@/core/api/listQuery';
import { madeOf } from '@/core/api/readAgain';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import { allOf } from '@/core/lookups/allOf';
import { fetchPage } from '../contentList';
import type { BlogCategory } from './categoriesApi';

export type BlogPost = {
  id: number;
  title: string | null;
  /** Markdown. */
  article: string | null;
  date: string | null;
  blog_category_id: number | null;
  image_url: string | null;
  blog_categories?: Pick<BlogCategory, 'category_name'> | null;
};

const key = ['blogs'];
const writes = writesOf<Omit<BlogPost, 'id' | 'blog_categories'>>('blogs', 'blog');

async function fetchBlogs(params: ListParams) {
  const [page, categories] = await Promise.all([
    fetchPage<BlogPost>('blogs', params, {
      select:
        'blogs.id, blogs.title, blog_category_id, blog_categories.category_name, blogs.article, blogs.date, blogs.image_url',
      relations: '[blog_categories]',
      relationsType: 'join',
      orderBy: 'blogs.date',
      orderDirection: 'desc',
      filters: { 'blogs.deleted_at:isNull': true, 'title|blog_categories.category_name|date:ilike': containing(params.search) },
    }),
    allOf<BlogCategory>('blog-categories', 'category_name', 'Unable to load blog categories'),
  ]);
  return { ...page, categories };
}

export const useBlogsQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: [...key, params], queryFn: () => fetchBlogs(params), meta: madeOf('blog-categories') });
export const useCreateBlogMutation = () => useWrite(writes.create, [key]);
export const useUpdateBlogMutation = () => useWrite(writes.update, [key]);
export const useDeleteBlogMutation = () => useWrite(writes.remove, [key]);

export const fetchBlogNow = (id: number) => fetchRowNow<BlogPost>('blogs', id);
