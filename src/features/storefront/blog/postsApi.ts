/*
 * Reads blog posts with their category names and converts them to form values and back. The list
 * query also loads all categories, which the editor offers as options. The form and the delete
 * mutation both use `blogRecord`.
 */
import { useQuery } from '@tanstack/react-query';
import { containing, type ListParams } from '@/core/api/listQuery';
import { containsRowsOf } from '@/core/api/readAgain';
import { plainRecord } from '@/core/api/storedRecord';
import { fetchAllRows } from '@/core/lookups/fetchAllRows';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { fetchPage } from '../contentList';
import type { BlogCategory } from './categoriesApi';

export type BlogPost = {
  id: number;
  title: string | null;
  /** The text in Markdown. */
  article: string | null;
  /**
   * Not certain to begin with a day, so the byline and the editor test it with `beginsWithDay`.
   */
  date: string | null;
  blog_category_id: number | null;
  image_url: string | null;
  /**
   * Comes from the joined category and can be null or absent.
   */
  blog_categories?: Pick<BlogCategory, 'category_name'> | null;
};

const key = ['blogs'];

/**
 * Both reads run at the same time, and a failure of either fails the query. The search also covers
 * the category's name, which the link from the categories screen depends on.
 */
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
    fetchAllRows<BlogCategory>('blog-categories', 'category_name', 'Unable to load blog categories'),
  ]);
  return { ...page, categories };
}

export const blogRecord = plainRecord('blogs', 'blog', {
  // An id of 0 or a missing one becomes null, meaning no category. `previewing` belongs to the
  // editor alone: it starts as false, so a form opens ready for writing.
  values: (post?: BlogPost) => ({
    id: post?.id,
    title: post?.title ?? '',
    article: post?.article ?? '',
    date: post?.date ?? '',
    blog_category_id: post?.blog_category_id || null,
    image_url: post?.image_url ?? '',
    previewing: false,
  }),
  // Leaves out `previewing`, which is not a stored field. The article is not trimmed, because
  // leading spaces can carry meaning in Markdown.
  payload: ({ title, article, date, blog_category_id, image_url }) => ({
    title: title.trim(),
    article,
    date: date.trim(),
    blog_category_id,
    image_url: image_url.trim() || null,
  }),
  stale: [key],
});

export const useBlogsQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: [...key, params], queryFn: () => fetchBlogs(params), meta: containsRowsOf('blog-categories') });
export const useDeleteBlogMutation = () => useRecordDelete(blogRecord);
