import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { ActiveChip } from '@/ui/bento/ActiveChip';
import { BentoRows, BentoThumb } from '@/ui/bento/BentoList';
import { BentoSearch } from '@/ui/bento/BentoPieces';
import { BentoTile } from '@/ui/bento/BentoTile';
import { CrudListState } from '@/ui/crud/CrudListState';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { CrudFab } from '@/ui/crud/PageActions';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { FieldError } from '@/ui/tiles/FormTile';
import '@/texts/common';
import '@/texts/catalogue/resellers';
import { ResellerSheet, resellerValues } from './ResellerSheet';
import { type ResellerRecord, useDeleteResellerMutation, useResellersQuery, useUpdateResellerMutation } from './resellersApi';

const isActive = (row: ResellerRecord) => Number(row.status) === 1;
const nameOf = (row: ResellerRecord) => row.customers?.fullname || undefined;

export function ResellersScreen() {
  const t = useT();
  const [typed, setTyped] = useState('');
  const search = useDebouncedValue(typed, 300);
  const { page, rows, state, pull, button } = useGrowingList(useResellersQuery, search);
  const updateReseller = useUpdateResellerMutation();
  const form = useCrudForm(resellerValues());
  const toggle = useCrudSubmit();

  const edit = (row: ResellerRecord) => form.open(resellerValues(row));

  function toggleStatus(row: ResellerRecord) {
    const payload = { customer_id: row.customer_id || null, status: isActive(row) ? 0 : 1, notes: row.notes ?? '' };
    toggle.submit(() => updateReseller({ id: row.id, payload }), { successMessage: t('resellers.updated') });
  }

  const menu = useRowMenu({
    kind: 'reseller',
    nameOf,
    onEdit: edit,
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
    <DashboardFrame {...pull} fab={<CrudFab label={t('resellers.add')} onPress={() => form.open()} />}>
      <BentoTile
        tone="accent"
        icon="users"
        label={t('resellers.total')}
        value={String(page?.total ?? '–')}
        caption={t('resellers.subtitle')}
      />
      <BentoSearch value={typed} onChangeText={setTyped} placeholder={t('resellers.search')} />
      <FieldError message={toggle.error} />
      <CrudListState
        {...state}
        errorTitle={t('resellers.loadFailed')}
        emptyIcon="users"
        emptyTitle={t('resellers.emptyTitle')}
        emptyDescription={t(search.trim() ? 'resellers.emptyDescription' : 'resellers.emptyAction')}
      >
        <BentoRows rows={rows} Row={ResellerRow} onEdit={edit} onMenu={menu.open} />
      </CrudListState>
      {button}

      <ResellerSheet form={form} customers={page?.customers} list={state} />
      {menu.sheets}
    </DashboardFrame>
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
