import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { matching } from '@/lib/text/search';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useLoadMore } from '@/ui/crud/paging';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import '@/texts/catalogue/categories';
import { type CategoryGroup, groupRecord, useDeleteProductCategoryGroupMutation, useProductCategoriesQuery } from './api';
import { GroupForm } from './GroupForm';

export function GroupsScreen() {
  const t = useT();
  const { data, error, isLoading, isRefetching, refetch } = useProductCategoriesQuery();
  const form = useRecordForm(groupRecord);
  const [search, setSearch] = useState('');

  const found = matching(data?.groups ?? [], search, (group) => [group.group_name]);
  const { visible, button } = useLoadMore(found, 20, [search]);

  const onDelete = useDeleteProductCategoryGroupMutation();
  const menu = useRowMenu({ kind: 'group', nameOf: (group) => group.group_name, onEdit: form.edit, onDelete });

  return (
    <ListLayout
      pull={{ refreshing: isRefetching, onRefresh: refetch }}
      add={{ label: t('groups.add'), onPress: () => form.open() }}
      summary={
        <BentoTile
          tone="accent"
          icon="grid"
          label={t('groups.total')}
          value={String(data?.groups.length ?? '–')}
          caption={t('groups.caption')}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('groups.search') }}
      state={{
        isLoading,
        error,
        errorTitle: t('categories.loadFailed'),
        onRetry: refetch,
        isEmpty: found.length === 0,
        emptyIcon: 'grid',
        emptyTitle: t('groups.empty'),
        emptyDescription: t(search.trim() ? 'groups.noMatch' : 'groups.emptyHint'),
      }}
      rows={<BentoRows rows={visible} Row={GroupRow} onEdit={form.edit} onMenu={menu.open} />}
    >
      {button}

      <GroupForm form={form} />
      {menu.sheets}
    </ListLayout>
  );
}

function GroupRow(props: MenuRowProps<CategoryGroup>) {
  const t = useT();
  const { group_name, description, sort_order } = props.row;
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="grid" />}
      title={group_name || t('categories.unnamed')}
      lines={[description || t('categories.noDescription'), t('categories.sort', { order: sort_order ?? 0 })]}
    />
  );
}
