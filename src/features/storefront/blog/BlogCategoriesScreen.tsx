/*
 * Lists the blog categories and edits them in a form with a single name field. The add action and
 * the row menu open the same form state, and a further menu entry leads to the blogs screen with
 * the category's name as its search. The form needs no option lists, so the page's child function
 * ignores its arguments.
 */
import { useRouter } from 'expo-router';
import { useT } from '@/core/i18n/translate';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import { ContentModal } from '../ContentModal';
import { ContentPage } from '../ContentPage';
import { type BlogCategory, blogCategoryRecord, useBlogCategoriesQuery, useDeleteBlogCategoryMutation } from './categoriesApi';

export function BlogCategoriesScreen() {
  const t = useT();
  const router = useRouter();
  const form = useRecordForm(blogCategoryRecord);
  // Handed to `ContentModal` as a required value, under the same name as the form field.
  const { category_name } = form.values;
  const onDelete = useDeleteBlogCategoryMutation();
  // Encoding keeps the name in one piece: "Tips & Trik" becomes `Tips%20%26%20Trik`, whereas a
  // bare "&" would end the search parameter after "Tips ". The target is a text search, not a
  // filter by id, so it also finds posts whose title contains the name.
  const viewPosts = ({ category_name }: BlogCategory) => router.push(`/blogs?search=${encodeURIComponent(category_name ?? '')}`);

  return (
    <ContentPage
      kind="blogCategories"
      icon="grid"
      useList={useBlogCategoriesQuery}
      Row={CategoryRow}
      onAdd={() => form.open()}
      menu={{
        nameOf: (row) => row.category_name,
        onEdit: form.edit,
        onDelete,
        more: (row) => [{ key: 'posts', icon: 'file-text', label: t('blogCategories.viewPosts'), onPress: () => viewPosts(row) }],
      }}
    >
      {() => (
        <ContentModal kind="blogCategories" form={form} required={{ category_name }}>
          <FormTile title={t('blogCategories.tile')}>
            <CrudTextField
              {...form.text('category_name')}
              label={t('blogCategories.name')}
              placeholder={t('blogCategories.namePh')}
              required
            />
          </FormTile>
        </ContentModal>
      )}
    </ContentPage>
  );
}

/**
 * A null or empty name is replaced by the "unnamed" text, so the row still has a title.
 */
function CategoryRow(props: MenuRowProps<BlogCategory>) {
  const t = useT();
  return (
    <MenuRow {...props} leading={<BentoIconChip icon="grid" />} title={props.row.category_name || t('blogCategories.unnamed')} />
  );
}
