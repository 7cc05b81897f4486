import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { isOn } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoChip, BentoChipRow } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import type { CrudAction } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { CrudFab } from '@/ui/crud/PageActions';
import { useLoadMore } from '@/ui/crud/paging';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useRecordChange, useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import '@/texts/operations/kitchen';
import { type KitchenStation, stationRecord, useDeleteKitchenStationMutation, useKitchenStationsQuery } from './api';
import { KitchenGate } from './KitchenGate';
import { StationForm } from './StationForm';

export const KitchenStationsScreen = () => (
  <KitchenGate>
    <StationsContent />
  </KitchenGate>
);

function StationsContent() {
  const t = useT();
  const router = useRouter();
  const { data: stations, error, isLoading, isRefetching, refetch } = useKitchenStationsQuery();
  const changeStation = useRecordChange(stationRecord);
  const form = useRecordForm(stationRecord);
  const oneTap = useOneTap();
  const { visible, button } = useLoadMore(stations ?? [], 20, []);

  const add = () => form.open({ ...stationRecord.values(), sort_order: String((stations?.length ?? 0) + 1) });

  function quickActions({ id, ...station }: KitchenStation): CrudAction[] {
    const quickSave = (changes: Parameters<typeof changeStation>[1]) => ({
      disabled: oneTap.busy.length > 0,
      onPress: () => oneTap.run(id, () => changeStation(id, changes), t('kitchen.saved')),
    });
    const toggle = isOn(station.is_active)
      ? { icon: 'pause-circle', label: t('kitchen.deactivate'), ...quickSave({ is_active: false }) }
      : { icon: 'play-circle', label: t('kitchen.activate'), ...quickSave({ is_active: true }) };
    const makeDefault = { key: 'default', icon: 'star', label: t('kitchen.makeDefault'), ...quickSave({ is_default: true }) };
    return [{ key: 'toggle', ...toggle }, ...(isOn(station.is_default) ? [] : [makeDefault])];
  }
  const menu = useRowMenu({
    nameOf: (station) => station.name,
    onEdit: form.edit,
    onDelete: useDeleteKitchenStationMutation(),
    deleteTitle: t('kitchen.deleteTitle'),
    deletedMessage: t('kitchen.deleted'),
    more: quickActions,
  });

  return (
    <DashboardFrame
      refreshing={isRefetching}
      onRefresh={refetch}
      fab={<CrudFab label={t('kitchen.add')} disabled={!stations} onPress={add} />}
    >
      <Figures stations={stations} />
      <BentoChipRow>
        <BentoChip label={t('kitchen.toRouting')} onPress={() => router.push('/kitchen-routing')} />
        <BentoChip label={t('kitchen.toReport')} onPress={() => router.push('/kitchen-report')} />
      </BentoChipRow>
      <CrudListState
        isLoading={isLoading}
        error={error}
        errorTitle={t('kitchen.loadFailed')}
        onRetry={refetch}
        isEmpty={!stations?.length}
        emptyIcon="soup-kitchen"
        emptyTitle={t('kitchen.emptyTitle')}
        emptyDescription={`${t('kitchen.emptyDescription')} ${t('kitchen.emptyHint')}`}
        emptyActionLabel={t('kitchen.add')}
        onEmptyAction={add}
      >
        <BentoRows rows={visible} Row={StationRow} onEdit={form.edit} onMenu={menu.open} />
      </CrudListState>
      {button}

      <StationForm form={form} />
      {menu.sheets}
    </DashboardFrame>
  );
}

function Figures({ stations }: { stations?: KitchenStation[] }) {
  const t = useT();
  const active = stations?.filter(({ is_active }) => isOn(is_active)).length;
  const openCount = stations?.reduce((sum, { open_tickets }) => sum + num(open_tickets), 0);
  return (
    <BentoGrid>
      <BentoCell>
        <BentoTile
          tone="accent"
          icon="soup-kitchen"
          label={t('kitchen.stations')}
          value={String(stations?.length ?? '–')}
          caption={`${active ?? '–'} ${t('kitchen.activeCaption')}`}
        />
      </BentoCell>
      <BentoCell>
        <BentoTile
          tone={openCount ? 'warning' : 'surface'}
          icon="file-text"
          label={t('kitchen.openTicketsLabel')}
          value={String(openCount ?? '–')}
          caption={t('kitchen.openCaption')}
        />
      </BentoCell>
    </BentoGrid>
  );
}

function StationRow(props: MenuRowProps<KitchenStation>) {
  const t = useT();
  const ui = useUi();
  const { name, color, target_minutes, sort_order, printer_name, is_default, is_active, open_tickets } = props.row;
  const [isDefault, active, openCount] = [isOn(is_default), isOn(is_active), num(open_tickets)];
  const markStyle = { backgroundColor: color || ui.color.primary, borderRadius: ui.radius.inner, opacity: active ? 1 : 0.4 };
  const target = target_minutes == null ? t('kitchen.noTarget') : t('kitchen.targetLine', { minutes: target_minutes });
  return (
    <MenuRow
      {...props}
      leading={
        <View style={[styles.mark, markStyle]}>
          <Icon name="soup-kitchen" size={20} color="#FFFFFF" />
        </View>
      }
      title={name}
      lines={[
        joinWithDots(target, t('kitchen.orderLine', { n: sort_order ?? 0 })),
        printer_name && t('kitchen.printerLine', { name: printer_name }),
        (isDefault || !active || openCount > 0) && (
          <View key="chips" style={styles.chips}>
            {isDefault && <StatusChip tone="lavender" label={t('kitchen.default')} />}
            {!active && <StatusChip label={t('kitchen.inactive')} />}
            {openCount > 0 && <StatusChip tone="warning" label={t('kitchen.openTickets', { count: openCount })} />}
          </View>
        ),
      ]}
    />
  );
}

const styles = StyleSheet.create({
  mark: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 2 },
});
