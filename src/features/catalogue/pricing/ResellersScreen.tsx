import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { ActiveChip } from '@/ui/bento/ActiveChip';
import { BentoRows, BentoThumb } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRecordChange, useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { FieldError } from '@/ui/tiles/FormTile';
import '@/texts/common';
import '@/texts/catalogue/resellers';
import { ResellerSheet } from './ResellerSheet';
import { type ResellerRecord, resellerRecord, useDeleteResellerMutation, useResellersQuery } from './resellersApi';

const isActive = (row: ResellerRecord) => Number(row.status) === 1;
const nameOf = (row: ResellerRecord) => row.customers?.fullname || undefined;

export function ResellersScreen() {
  const t = useT();
  const [typedSearch, setTypedSearch] = useState('');
  const search = useDebouncedValue(typedSearch, 300);
  const { page, optionsQuery, rows, state, pull, button } = useGrowingList(useResellersQuery, search);
  const form = useRecordForm(resellerRecord);
  const changeReseller = useRecordChange(resellerRecord);
  const toggle = useCrudSubmit();

  const toggleStatus = (row: ResellerRecord) =>
    toggle.submit(() => changeReseller(row.id, { active: !isActive(row) }), { successMessage: t('resellers.updated') });

  const menu = useRowMenu({
    kind: 'reseller',
    nameOf,
    onEdit: form.edit,
    onDelete: useDeleteResellerMutation(),
    deletedMessage: t('resellers.deleted'),
    more: (row) => [
      {
        key: 'toggle',
        icon: isActive(row) ? 'toggle-left' : 'toggle-right',
        label: t(isActive(row) ? 'resellers.deactivate' : 'resellers.activate'),
        disabled: toggle.busy,
        onPress: () => toggleStatus(row),
      },
    ],
  });

  return (
    <ListLayout
      pull={pull}
      add={{ label: t('resellers.add'), onPress: () => form.open() }}
      summary={
        <BentoTile
          tone="accent"
          icon="users"
          label={t('resellers.total')}
          value={String(page?.total ?? '–')}
          caption={t('resellers.subtitle')}
        />
      }
      search={{ value: typedSearch, onChangeText: setTypedSearch, placeholder: t('resellers.search') }}
      belowSearch={<FieldError message={toggle.error} />}
      state={{
        ...state,
        errorTitle: t('resellers.loadFailed'),
        emptyIcon: 'users',
        emptyTitle: t('resellers.emptyTitle'),
        emptyDescription: t(search.trim() ? 'resellers.emptyDescription' : 'resellers.emptyAction'),
      }}
      rows={<BentoRows rows={rows} Row={ResellerRow} onEdit={form.edit} onMenu={menu.open} />}
    >
      {button}

      <ResellerSheet form={form} customers={page?.customers} optionsQuery={optionsQuery} />
      {menu.sheets}
    </ListLayout>
  );
}

function ResellerRow(props: MenuRowProps<ResellerRecord>) {
  const t = useT();
  const { row } = props;
  return (
    <MenuRow
      {...props}
      leading={<BentoThumb name={nameOf(row) ?? 'R'} size={44} radius={15} />}
      title={nameOf(row) ?? t('resellers.noCustomer')}
      lines={[row.notes || `ID ${row.customer_id || '-'}`]}
      badge={<ActiveChip active={isActive(row)} />}
    />
  );
}
