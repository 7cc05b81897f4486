/*
 * Shows the product categories as a searchable list that grows step by step, and lets the user
 * add, edit and delete them. The search text goes into the query, so the back end does the
 * filtering and not this screen. One form record serves the add button, a press on a row and the
 * row menu. The category groups arrive in the same response as the rows, and supply both the
 * second line of a row and the choices in the form.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { BentoRows, BentoThumb } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import '@/texts/catalogue/categories';
import {
  type CategoryGroup,
  categoryRecord,
  type ProductCategory,
  useDeleteProductCategoryMutation,
  useProductCategoriesQuery,
} from './api';
import { CategoryForm } from './CategoryForm';

export function ProductCategoriesScreen() {
  const t = useT();
  const [search, setSearch] = useState('');
  // `page` can be undefined before a response arrives. The total then shows a dash, because a 0
  // would claim that the shop has no categories.
  const { page, optionsQuery, rows, state, pull, button } = useGrowingList(useProductCategoriesQuery, search);
  const form = useRecordForm(categoryRecord);

  const menu = useRowMenu({
    kind: 'category',
    nameOf: (category) => category.product_category_name,
    onEdit: form.edit,
    onDelete: useDeleteProductCategoryMutation(),
    deletedMessage: t('productCategories.categoryDeleted'),
  });

  return (
    <ListLayout
      pull={pull}
      add={{ label: t('productCategories.add'), onPress: () => form.open() }}
      summary={
        <BentoTile
          tone="accent"
          icon="grid"
          label={t('productCategories.total')}
          value={String(page?.total ?? '–')}
          caption={t('productCategories.caption')}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('productCategories.search') }}
      state={{
        ...state,
        errorTitle: t('categories.loadFailed'),
        emptyIcon: 'grid',
        emptyTitle: t('productCategories.empty'),
        emptyDescription: t(search.trim() ? 'productCategories.noMatch' : 'productCategories.emptyHint'),
      }}
      rows={<BentoRows rows={rows} Row={CategoryRow} groups={page?.groups} onEdit={form.edit} onMenu={menu.open} />}
    >
      {button}

      <CategoryForm form={form} groups={page?.groups} optionsQuery={optionsQuery} />
      {menu.sheets}
    </ListLayout>
  );
}

function CategoryRow({ groups, ...props }: MenuRowProps<ProductCategory> & { groups?: CategoryGroup[] }) {
  const t = useT();
  // `image_url` may be only the key of a stored file, so the thumbnail prefers `image_url_s3`.
  const { product_category_name: name, product_category_group_id, description, image_url, image_url_s3 } = props.row;
  // A category without a group, or with a group that is not in the list, finds nothing here and
  // shows the ungrouped text.
  const group = groups?.find(({ id }) => id === product_category_group_id);
  return (
    <MenuRow
      {...props}
      leading={<BentoThumb uri={image_url_s3 || image_url} name={name} />}
      title={name || t('categories.unnamed')}
      lines={[description || t('categories.noDescription'), group?.group_name || t('productCategories.ungrouped')]}
    />
  );
}
