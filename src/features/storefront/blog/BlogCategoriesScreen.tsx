import { useT } from '@/core/i18n/translate';
import { BentoIconChip } from '@/ui/bento/BentoPieces';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useStoredForm } from '@/ui/crud/useStoredForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useOpenPage } from '@/ui/hooks/useOpenPage';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import { ContentModal } from '../ContentModal';
import { ContentPage } from '../ContentPage';
import {
  type BlogCategory,
  fetchBlogCategoryNow,
  useBlogCategoriesQuery,
  useCreateBlogCategoryMutation,
  useDeleteBlogCategoryMutation,
  useUpdateBlogCategoryMutation,
} from './categoriesApi';

const valuesOf = (category?: BlogCategory) => ({ id: category?.id, category_name: category?.category_name ?? '' });
const payloadOf = ({ category_name }: ReturnType<typeof valuesOf>) => ({ category_name: category_name.trim() });
const readNow = (id: number) => fetchBlogCategoryNow(id).then(valuesOf);

export function BlogCategoriesScreen() {
  const t = useT();
  const openPage = useOpenPage();
  const form = useStoredForm(valuesOf());
  const writes = { readNow, payloadOf, create: useCreateBlogCategoryMutation(), update: useUpdateBlogCategoryMutation() };
  const onDelete = useDeleteBlogCategoryMutation();
  const viewPosts = ({ category_name }: BlogCategory) => openPage(`/blogs?search=${encodeURIComponent(category_name ?? '')}`);

  return (
    <ContentPage
      kind="blogCategories"
      icon="grid"
      useList={useBlogCategoriesQuery}
      Row={CategoryRow}
      onAdd={() => form.open()}
      menu={{
        nameOf: (row) => row.category_name,
        onEdit: (row) => form.open(valuesOf(row)),
        onDelete,
        more: (row) => [{ key: 'posts', icon: 'file-text', label: t('blogCategories.viewPosts'), onPress: () => viewPosts(row) }],
      }}
    >
      {() => (
        <ContentModal kind="blogCategories" form={form} required={payloadOf(form.values)} {...writes}>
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

function CategoryRow(props: MenuRowProps<BlogCategory>) {
  const t = useT();
  return (
    <MenuRow {...props} leading={<BentoIconChip icon="grid" />} title={props.row.category_name || t('blogCategories.unnamed')} />
  );
}
