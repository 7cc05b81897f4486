/*
 * Shows the shop's tills to owners and admins, and a closed page to other users. `Devices` loads
 * one overview that feeds the count tile, the waiting codes and the list. The list goes through
 * the filter and the search, and then through the paging. Rename and revoke come from
 * `useDeviceMenu`, whose `sheets` must be rendered on this page, and the add button opens
 * `EnrolSheet`.
 */
import { useState } from 'react';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useT } from '@/core/i18n/translate';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ClosedPage } from '@/ui/ClosedPage';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useLoadMore } from '@/ui/crud/paging';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useOpening } from '@/ui/hooks/useOpening';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/operations/devices';
import '@/texts/operations/pins';
import { useDevicesQuery } from './api';
import { DeviceRow } from './DeviceRow';
import { DEVICE_FILTERS, type DeviceFilter, filterDevices } from './deviceState';
import { EnrolSheet } from './EnrolSheet';
import { pinErrorMessage } from './errors';
import { useDeviceMenu } from './useDeviceMenu';
import { WaitingCodes } from './WaitingCodes';

export function PosDevicesScreen() {
  const t = useT();
  // `Devices` is a component of its own, so that its query does not start for a user without
  // access.
  return useIsOwnerOrAdmin() ? <Devices /> : <ClosedPage title={t('pin.noAccessTitle')} description={t('pin.noAccessHelp')} />;
}

function Devices() {
  const t = useT();
  const translateError = useErrorTranslator(pinErrorMessage);
  const { data, error, isLoading, isRefetching, refetch } = useDevicesQuery();
  // The sheet is mounted only while this is open, so each opening starts with an empty form and
  // without the previous code.
  const enrolSheet = useOpening();
  const menu = useDeviceMenu();
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<DeviceFilter>('all');

  function closeEnrolment() {
    enrolSheet.close();
    // Re-read the tills, because a new till may have been enrolled while the sheet was open.
    refetch();
  }

  // Both lists are empty until the first response. The tile and the tabs therefore test `data`
  // itself, and show a dash or no count instead of a misleading 0.
  const { devices = [], pending_enrolments = [] } = data ?? {};
  // Taken from all tills, so the search and the chosen tab do not change the figure. Paused tills
  // are included, because the filter looks only at `revoked`.
  const active = devices.filter(DEVICE_FILTERS.active);
  // An empty result can mean two things, and the texts of the empty state choose by
  // `devices.length`: with tills in the shop, the search or the tab matched nothing; without them,
  // there is no till yet.
  const foundDevices = filterDevices(devices, filter, search);
  // Only `visible` is rendered, in steps of 20, while the test for an empty list uses all of
  // `foundDevices`.
  const { visible, button } = useLoadMore(foundDevices, 20, [search, filter]);

  return (
    <DashboardFrame
      refreshing={isRefetching}
      onRefresh={refetch}
      fab={<CrudFab label={t('devices.add')} onPress={enrolSheet.open} />}
    >
      <BentoTile
        tone="accent"
        icon="monitor"
        label={t('devices.activeTills')}
        value={data ? String(active.length) : '–'}
        caption={data && t('devices.inUse', { n: active.filter((device) => device.active_session).length })}
      />
      <WaitingCodes codes={pending_enrolments} />
      <BentoSearch value={search} onChangeText={setSearch} placeholder={t('devices.search')} />
      <ChipTabs
        scroll
        options={(['all', 'active', 'revoked'] as const).map((key) => ({
          key,
          label: t(`devices.filter.${key}`),
          count: data?.devices.filter(DEVICE_FILTERS[key]).length,
        }))}
        value={filter}
        onChange={setFilter}
      />
      <CrudListState
        isLoading={isLoading}
        error={translateError(error)}
        errorTitle={t('devices.loadFailed')}
        onRetry={refetch}
        isEmpty={foundDevices.length === 0}
        emptyIcon="monitor"
        emptyTitle={t(devices.length ? 'devices.noMatch' : 'devices.emptyTitle')}
        emptyDescription={t(devices.length ? 'devices.noMatchHelp' : 'devices.emptyHelp')}
      >
        <BentoRows rows={visible} Row={DeviceRow} onEdit={menu.openEdit} onMenu={menu.open} />
      </CrudListState>
      {button}

      {enrolSheet.opened && <EnrolSheet onClose={closeEnrolment} />}
      {menu.sheets}
    </DashboardFrame>
  );
}
