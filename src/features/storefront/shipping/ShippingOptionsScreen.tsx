/*
 * Shows the couriers with a search, a filter by state, a fee form and a menu for each row. The
 * query data is narrowed by filter, then by search, then by paging, and `BentoRows` draws what is
 * left. The row's switch and the menu share `toggle`, and both ways to edit a fee open the same
 * `form`. The couriers themselves are not copied into local state, so what is shown follows the
 * query.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { matching } from '@/lib/text/search';
import { BentoNote } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { ListLayout } from '@/ui/crud/ListLayout';
import { useLoadMore } from '@/ui/crud/paging';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/storefront/shippingOptions';
import { feeRecord, type ShippingOption, useShippingOptionsQuery, useToggleShippingOptionMutation } from './api';
import { CourierRow } from './CourierRow';
import { FeeForm } from './FeeForm';

/**
 * These keys serve three purposes: they index `groups`, they are the keys of the tabs, and they
 * complete the text key `shippingOptions.<key>`. A new filter needs an entry in each place.
 */
const FILTERS = ['all', 'active', 'inactive'] as const;

export function ShippingOptionsScreen() {
  const t = useT();
  const { data, error, isLoading, isRefetching, refetch } = useShippingOptionsQuery();
  const switchCourier = useToggleShippingOptionMutation();
  const oneTap = useOneTap();
  const form = useRecordForm(feeRecord);
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<(typeof FILTERS)[number]>('all');
  // The id is kept instead of the courier, so an open menu shows fresh data after a refetch. If
  // the courier is no longer in the list, `find` gives undefined and the sheet closes.
  const [menuCourierId, setMenuCourierId] = useState<number>();

  const couriers = data ?? [];
  const groups = {
    all: couriers,
    active: couriers.filter((row) => row.is_active),
    inactive: couriers.filter((row) => !row.is_active),
  };
  // A fee of 0 becomes an empty text, so a free courier can be found only by its name.
  const found = matching(groups[filter], search, (row) => [row.delivery_name, row.fee ? String(row.fee) : '']);
  const { visible, button } = useLoadMore(found, 20, [search, filter]);
  const menuCourier = couriers.find(({ id }) => id === menuCourierId);

  // The target state is the opposite of the state on screen, and the message is chosen from the
  // state before the change: an active courier gives `deactivated`. The failure is turned into a
  // text and rejected again, because a plain `catch` would make the failed change look successful
  // to `oneTap`.
  const toggle = ({ id, delivery_name, is_active }: ShippingOption) =>
    oneTap.run(
      id,
      () =>
        switchCourier(id, !is_active).catch((failure) => Promise.reject(failureText(failure, t('shippingOptions.updateFailed')))),
      `${delivery_name} ${t(is_active ? 'shippingOptions.deactivated' : 'shippingOptions.activated')}`,
    );
  const actionsOf = (courier: ShippingOption): CrudAction[] => [
    { key: 'fee', icon: 'edit', label: t('shippingOptions.editFee'), onPress: () => form.edit(courier) },
    {
      key: 'toggle',
      icon: courier.is_active ? 'toggle-left' : 'toggle-right',
      label: t(courier.is_active ? 'shippingOptions.deactivate' : 'shippingOptions.activate'),
      onPress: () => toggle(courier),
    },
  ];

  // Before the first data arrives, the tile shows a dash and the tabs get an undefined count, so
  // an unknown number is not shown as 0. An empty list from the server does show 0.
  return (
    <ListLayout
      pull={{ refreshing: isRefetching, onRefresh: refetch }}
      summary={
        <BentoTile
          tone="accent"
          icon="truck"
          label={t('shippingOptions.active')}
          value={data ? `${groups.active.length}/${couriers.length}` : '–'}
          caption={`${t('shippingOptions.couriers')} ${t('shippingOptions.activeCaption')}`}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('shippingOptions.search') }}
      belowSearch={
        <ChipTabs
          scroll
          options={FILTERS.map((key) => ({ key, label: t(`shippingOptions.${key}`), count: data && groups[key].length }))}
          value={filter}
          onChange={setFilter}
        />
      }
      state={{
        isLoading,
        error,
        errorTitle: t('shippingOptions.loadFailed'),
        onRetry: refetch,
        isEmpty: found.length === 0,
        emptyIcon: 'truck',
        emptyTitle: t('shippingOptions.emptyTitle'),
        emptyDescription: t(search.trim() || filter !== 'all' ? 'shippingOptions.emptyDescription' : 'shippingOptions.emptyDesc'),
      }}
      rows={
        <BentoRows
          rows={visible}
          Row={CourierRow}
          togglingIds={oneTap.busy}
          onEdit={form.edit}
          onMenu={({ id }) => setMenuCourierId(id)}
          onToggle={toggle}
        />
      }
    >
      {button}
      {couriers.length > 0 && !error && <BentoNote>{t('shippingOptions.note')}</BentoNote>}
      <FeeForm form={form} />
      <CrudActionSheet
        open={!!menuCourier}
        title={menuCourier?.delivery_name}
        actions={menuCourier ? actionsOf(menuCourier) : []}
        onClose={() => setMenuCourierId(undefined)}
      />
    </ListLayout>
  );
}
