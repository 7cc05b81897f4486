import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { BentoRow, BentoRows, BentoThumb } from '@/ui/bento/BentoList';
import { BentoSearch } from '@/ui/bento/BentoPieces';
import { BentoTile } from '@/ui/bento/BentoTile';
import { FieldError } from '@/ui/bento/FormTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { type CrudAction, CrudActionSheet, CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudDeleteConfirm } from '@/ui/crud/CrudModal';
import { CrudFab } from '@/ui/crud/PageActions';
import { CrudLoadMore, useGrowLimit } from '@/ui/crud/paging';
import { useCrudCopy } from '@/ui/crud/useCrudCopy';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import '@/texts/common';
import '@/texts/resellers';
import { ResellerSheet, resellerValues } from './ResellerSheet';
import { type ResellerRecord, useDeleteResellerMutation, useResellersQuery, useUpdateResellerMutation } from './resellersApi';

const isActive = (row: ResellerRecord) => Number(row.status) === 1;
const nameOf = (row?: ResellerRecord) => row?.customers?.fullname || undefined;

export function ResellersScreen() {
  const t = useT();
  const copy = useCrudCopy();
  const [typed, setTyped] = useState('');
  const [menu, setMenu] = useState<ResellerRecord>();
  const search = useDebouncedValue(typed, 300);
  const { limit, more } = useGrowLimit(20, [search]);
  const { data: page, error, ...list } = useResellersQuery({ search, page: 1, limit });
  const updateReseller = useUpdateResellerMutation();
  const deleteReseller = useDeleteResellerMutation();
  const form = useCrudForm(resellerValues());
  const removal = useCrudDelete(({ id }: ResellerRecord) => deleteReseller(id), t('resellers.deleted'));
  const toggle = useCrudSubmit();

  const rows = page?.rows ?? [];
  const remaining = error || !page ? 0 : page.total - rows.length;

  const edit = (row: ResellerRecord) => form.open(resellerValues(row));

  function toggleStatus(row: ResellerRecord) {
    const payload = { customer_id: row.customer_id || null, status: isActive(row) ? 0 : 1, notes: row.notes ?? '' };
    toggle.submit(() => updateReseller({ id: row.id, payload }), { successMessage: t('resellers.updated') });
  }

  const actionsOf = (row: ResellerRecord): CrudAction[] => [
    { key: 'edit', icon: 'edit', label: copy('edit'), onPress: () => edit(row) },
    {
      key: 'toggle',
      icon: isActive(row) ? 'toggle-left' : 'toggle-right',
      label: t(isActive(row) ? 'resellers.deactivate' : 'resellers.activate'),
      disabled: toggle.busy,
      onPress: () => toggleStatus(row),
    },
    { key: 'delete', icon: 'trash-2', label: copy('delete'), danger: true, onPress: () => removal.ask(row) },
  ];

  return (
    <DashboardFrame
      refreshing={list.isRefetching && !list.isPlaceholderData}
      onRefresh={list.refetch}
      fab={<CrudFab label={t('resellers.add')} onPress={() => form.open()} />}
    >
      <BentoTile icon="users" label={t('resellers.total')} value={String(page?.total ?? '–')} caption={t('resellers.subtitle')} />
      <BentoSearch value={typed} onChangeText={setTyped} placeholder={t('resellers.search')} />
      <FieldError message={toggle.error} />
      <CrudListState
        isLoading={list.isLoading}
        error={error}
        errorTitle={t('resellers.loadFailed')}
        onRetry={list.refetch}
        isEmpty={rows.length === 0}
        emptyIcon="users"
        emptyTitle={t('resellers.emptyTitle')}
        emptyDescription={t(search.trim() ? 'resellers.emptyDescription' : 'resellers.emptyAction')}
      >
        <BentoRows rows={rows} Row={ResellerRow} onEdit={edit} onMenu={setMenu} />
      </CrudListState>
      {remaining > 0 && <CrudLoadMore remaining={remaining} loading={list.isFetching} onPress={more} />}

      <ResellerSheet form={form} customers={page?.customers} />
      <CrudActionSheet
        open={!!menu}
        title={nameOf(menu)}
        actions={menu ? actionsOf(menu) : []}
        onClose={() => setMenu(undefined)}
      />
      <CrudDeleteConfirm {...removal.confirm} itemLabel={removal.row && (nameOf(removal.row) ?? `reseller #${removal.row.id}`)} />
    </DashboardFrame>
  );
}

type RowProps = { row: ResellerRecord; onEdit: (row: ResellerRecord) => void; onMenu: (row: ResellerRecord) => void };

function ResellerRow({ row, onEdit, onMenu }: RowProps) {
  const t = useT();
  const title = nameOf(row) ?? t('resellers.noCustomer');
  return (
    <BentoRow
      leading={<BentoThumb name={nameOf(row) ?? 'R'} size={44} radius={15} />}
      title={title}
      lines={[row.notes || `ID ${row.customer_id || '-'}`]}
      onPress={() => onEdit(row)}
      onLongPress={() => onMenu(row)}
      trailing={
        <>
          <StatusChip
            label={t(isActive(row) ? 'common.active' : 'common.inactive')}
            tone={isActive(row) ? 'success' : 'neutral'}
          />
          <CrudRowMenuButton of={title} onPress={() => onMenu(row)} />
        </>
      }
    />
  );
}
