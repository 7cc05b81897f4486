import { useLocalSearchParams } from 'expo-router';
import { useEffect, useMemo, useRef, useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { idParam } from '@/lib/links/routeParams';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useLoadMore } from '@/ui/crud/paging';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/bookings/bookingServices';
import { useBookingServicesQuery } from '../records/setupApi';
import { SetupOnly } from '../SetupOnly';
import { type Service, serviceRecord, toService } from './api';
import { ServiceRulesForm } from './ServiceRulesForm';

export const BookingServicesScreen = () => (
  <SetupOnly heading={useT()('booking.svc.title')}>
    <ServicesList />
  </SetupOnly>
);

function ServicesList() {
  const t = useT();
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<'all' | 'setup' | 'timed'>('all');
  const [menuService, setMenuService] = useState<Service>();
  const form = useRecordForm(serviceRecord);
  const { data, error, isLoading, isRefetching, refetch } = useBookingServicesQuery(search);

  const allServices = useMemo(() => (data ?? []).map(toService).sort((a, b) => Number(a.isSetUp) - Number(b.isSetUp)), [data]);
  const servicesByFilter = {
    all: allServices,
    setup: allServices.filter((service) => !service.isSetUp),
    timed: allServices.filter((service) => service.isTimed),
  };
  const { visible, button } = useLoadMore(servicesByFilter[filter], 20, [search, filter]);
  const needsSetup = servicesByFilter.setup.length > 0;

  const linkedId = idParam(useLocalSearchParams<{ id?: string }>().id);
  const openedId = useRef<number>(null);
  useEffect(() => {
    const linkedService = openedId.current !== linkedId && allServices.find(({ id }) => Number(id) === linkedId);
    if (!linkedService) return;
    openedId.current = linkedId;
    form.edit(linkedService);
  });

  const count = (key: typeof filter) => servicesByFilter[key].length || undefined;

  return (
    <ListLayout
      pull={{ refreshing: isRefetching, onRefresh: refetch }}
      summary={
        <BentoGrid>
          <BentoCell>
            <BentoTile
              tone="accent"
              icon="pen-tool"
              label={t('booking.svc.services')}
              value={data ? String(allServices.length) : '–'}
              caption={t('booking.svc.withSlots', { count: data ? servicesByFilter.timed.length : '–' })}
            />
          </BentoCell>
          <BentoCell>
            <BentoTile
              tone={needsSetup ? 'warning' : 'surface'}
              icon="sliders"
              label={t('booking.svc.needSetup')}
              value={data ? String(servicesByFilter.setup.length) : '–'}
              caption={t('booking.svc.noRules')}
              onPress={needsSetup ? () => setFilter('setup') : undefined}
            />
          </BentoCell>
        </BentoGrid>
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('booking.svc.search') }}
      belowSearch={
        <ChipTabs
          scroll
          options={[
            { key: 'all', label: t('booking.svc.all'), count: count('all') },
            { key: 'setup', label: t('booking.svc.needSetup'), count: count('setup'), tone: needsSetup ? 'warning' : undefined },
            { key: 'timed', label: t('booking.svc.modeTimedShort'), count: count('timed') },
          ]}
          value={filter}
          onChange={setFilter}
        />
      }
      state={{
        isLoading,
        error,
        errorTitle: t('booking.svc.loadFailed'),
        onRetry: refetch,
        isEmpty: visible.length === 0,
        search,
        emptyIcon: 'pen-tool',
        emptyTitle: t('booking.svc.emptyTitle'),
        emptyDescription: t('booking.svc.emptyHint'),
      }}
      rows={<BentoRows rows={visible} Row={ServiceRow} onEdit={form.edit} onMenu={setMenuService} />}
    >
      {button}

      <ServiceRulesForm form={form} />
      <CrudActionSheet
        open={!!menuService}
        title={menuService?.name || undefined}
        actions={
          menuService
            ? [{ key: 'edit', icon: 'sliders', label: t('booking.svc.editTitle'), onPress: () => form.edit(menuService) }]
            : []
        }
        onClose={() => setMenuService(undefined)}
      />
    </ListLayout>
  );
}

function ServiceRow(props: MenuRowProps<Service>) {
  const t = useT();
  const { id, name, price, rules, isTimed, isSetUp } = props.row;
  const deposit = num(rules.deposit_value);
  const terms = joinWithDots(
    isTimed ? t('booking.svc.durationLine', { min: rules.duration_minutes ?? 0 }) : t('booking.svc.unconfigured'),
    isTimed && rules.buffer_minutes > 0 && t('booking.svc.bufferLine', { min: rules.buffer_minutes }),
    rules.deposit_type === 'PERCENT' && t('booking.svc.depositPercentLine', { value: deposit }),
    rules.deposit_type === 'FIXED' && t('booking.svc.depositFixedLine', { value: formatIdr(deposit) }),
  );
  const mode = t(isTimed ? 'booking.svc.modeTimedShort' : 'booking.svc.modeFixedShort');
  return (
    <MenuRow
      {...props}
      wrap
      leading={<BentoIconChip icon={isTimed ? 'clock' : 'calendar'} tone={isSetUp ? 'soft' : 'warning'} />}
      title={name || `#${id}`}
      lines={[terms, price !== 0 && formatIdr(price)]}
      badge={
        isSetUp ? (
          <StatusChip label={mode} tone={isTimed ? 'lavender' : 'neutral'} />
        ) : (
          <StatusChip label={t('booking.svc.setUp')} tone="warning" />
        )
      }
    />
  );
}
