/*
 * Lists the blog posts and lets the user write, edit, duplicate, preview or delete them. Creating,
 * duplicating and editing go through one form state shown by `BlogEditor`, while the preview has
 * its own state and dialog and leaves the form untouched. The categories for the editor arrive
 * with the list page.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { localDate } from '@/lib/time/dates';
import { BentoThumb } from '@/ui/bento/BentoList';
import { CrudModal } from '@/ui/crud/CrudModal';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import '@/texts/storefront/storeContent';
import { ContentPage } from '../ContentPage';
import { Article, BlogEditor } from './BlogEditor';
import { type BlogPost, blogRecord, useBlogsQuery, useDeleteBlogMutation } from './postsApi';
import { bylineOf, excerptOf } from './postText';

export function BlogsScreen() {
  const t = useT();
  const locale = useLocale();
  // A route parameter can be missing or an array, so only a plain string is used as the initial
  // search. The blog categories screen sends one to show the posts of a category.
  const { search } = useLocalSearchParams();
  const form = useRecordForm(blogRecord);
  const onDelete = useDeleteBlogMutation();
  // The post being read, where undefined means that the dialog is closed.
  const [previewedPost, setPreviewedPost] = useState<BlogPost>();

  const { values } = blogRecord;
  // The overrides must follow the spread. Clearing the id makes a duplicated post a new record
  // instead of a change to its source, and the date becomes today even for a copy.
  const openCreate = (initialValues = values()) => form.open({ ...initialValues, id: undefined, date: localDate() });
  // Trimming covers a post without a title, whose copy is then named by the suffix alone, without
  // a leading space.
  const duplicate = (post: BlogPost) =>
    openCreate({ ...values(post), title: `${post.title ?? ''} ${t('blogs.copySuffix')}`.trim() });

  // `onAdd` wraps `openCreate` in a function so that an argument passed by the caller cannot be
  // taken for initial values.
  return (
    <ContentPage
      kind="blogs"
      icon="file-text"
      useList={useBlogsQuery}
      initialSearch={typeof search === 'string' ? search : ''}
      Row={PostRow}
      onAdd={() => openCreate()}
      menu={{
        nameOf: (post) => post.title,
        onEdit: form.edit,
        onDelete,
        more: (post) => [
          { key: 'preview', icon: 'eye', label: t('blogs.preview'), onPress: () => setPreviewedPost(post) },
          { key: 'duplicate', icon: 'copy', label: t('blogs.duplicate'), onPress: () => duplicate(post) },
        ],
      }}
    >
      {(page, optionsQuery) => (
        <>
          <BlogEditor form={form} categories={page?.categories} optionsQuery={optionsQuery} />
          <CrudModal
            open={!!previewedPost}
            title={previewedPost?.title || t('blogs.untitled')}
            description={previewedPost && bylineOf(previewedPost, locale)}
            cancelLabel={t('blogs.close')}
            onClose={() => setPreviewedPost(undefined)}
          >
            <Article text={previewedPost?.article} />
          </CrudModal>
        </>
      )}
    </ContentPage>
  );
}

function PostRow(props: MenuRowProps<BlogPost>) {
  const t = useT();
  const locale = useLocale();
  // An article that is null or holds nothing but Markdown characters gives an empty excerpt, and
  // the row then says that there is no article.
  const { title, image_url, article } = props.row;
  return (
    <MenuRow
      {...props}
      leading={<BentoThumb uri={image_url} name={title} />}
      title={title || t('blogs.untitled')}
      lines={[bylineOf(props.row, locale), excerptOf(article) || t('blogs.noArticle')]}
    />
  );
}
