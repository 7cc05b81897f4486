import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { useLoadMore } from '@/ui/crud/paging';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/money/paymentMethods';
import { methodRecord, usePaymentMethodsQuery, useTogglePaymentMethodMutation } from './api';
import { Gateways } from './Gateways';
import { MethodRow } from './MethodRow';
import { MethodSettingsForm } from './MethodSettingsForm';
import { findMethods, type MethodFilter, type PaymentMethod } from './records';

const FILTERS: MethodFilter[] = ['all', 'active', 'inactive'];

export function PaymentMethodsScreen() {
  const t = useT();
  const { data: setup, error, isLoading, isRefetching, refetch } = usePaymentMethodsQuery();
  const toggleMethod = useTogglePaymentMethodMutation();
  const form = useRecordForm(methodRecord);
  const switching = useOneTap();
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<MethodFilter>('all');
  const [menuId, setMenuId] = useState<PaymentMethod['id']>();

  const methods = setup?.methods ?? [];
  const countOf = (kind: MethodFilter) => setup && findMethods(methods, kind, '').length;
  const found = findMethods(methods, filter, search);
  const { visible, button } = useLoadMore(found, 20, [search, filter]);

  const isSwitching = switching.busy.length > 0;
  const toggle = (method: PaymentMethod) =>
    switching.run('any', () => toggleMethod(method), t('paymentMethods.feedback.methodUpdated', { name: method.payment_name }));

  // Read the method from the current list, because the method may be switched on or off while its menu is open.
  const menuMethod = methods.find(({ id }) => id === menuId);
  const actionsOf = (method: PaymentMethod): CrudAction[] => [
    { key: 'edit', icon: 'edit', label: t('paymentMethods.editConfig'), onPress: () => form.edit(method) },
    {
      key: 'toggle',
      icon: method.is_active ? 'toggle-left' : 'toggle-right',
      label: t(method.is_active ? 'paymentMethods.deactivate' : 'paymentMethods.activate'),
      danger: method.is_active,
      disabled: isSwitching,
      onPress: () => toggle(method),
    },
  ];

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <BentoTile
        tone="accent"
        icon="credit-card"
        label={t('paymentMethods.title')}
        value={String(countOf('active') ?? '–')}
        caption={setup && t('paymentMethods.activeOf', { count: methods.length })}
      />
      <Gateways setup={setup} />
      <BentoSearch value={search} onChangeText={setSearch} placeholder={t('paymentMethods.search')} />
      <ChipTabs
        scroll
        options={FILTERS.map((kind) => ({ key: kind, label: t(`paymentMethods.filter.${kind}`), count: countOf(kind) }))}
        value={filter}
        onChange={setFilter}
      />
      <CrudListState
        isLoading={isLoading}
        error={error}
        errorTitle={t('paymentMethods.errorTitle')}
        onRetry={refetch}
        isEmpty={found.length === 0}
        emptyIcon="credit-card"
        emptyTitle={t('paymentMethods.emptyTitle')}
        emptyDescription={t('paymentMethods.emptyDescription')}
      >
        <BentoRows
          rows={visible}
          Row={MethodRow}
          isSwitching={isSwitching}
          onEdit={form.edit}
          onMenu={({ id }) => setMenuId(id)}
          onToggle={toggle}
        />
      </CrudListState>
      {button}

      <MethodSettingsForm form={form} />
      <CrudActionSheet
        open={!!menuMethod}
        title={menuMethod?.payment_name}
        actions={menuMethod ? actionsOf(menuMethod) : []}
        onClose={() => setMenuId(undefined)}
      />
    </DashboardFrame>
  );
}
