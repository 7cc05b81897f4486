/*
 * Renders the broadcasts page: a summary tile with the total, a row of status filters and a list
 * that can grow. The chosen status goes into the list query, and the rows that come back feed both
 * the visible list and useBroadcastSheets. Presses on a row, its menu or the add button end in
 * functions of that hook, whose `sheets` are drawn last in the frame.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { BentoRows } from '@/ui/bento/BentoList';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { SummaryTile } from '@/ui/tiles/SummaryTile';
import '@/texts/marketing/waBroadcasts';
import { useWaBroadcastsQuery, WA_BROADCAST_STATUSES } from './api';
import { BroadcastRow } from './BroadcastRow';
import { statusLabel } from './BroadcastStatus';
import { useBroadcastSheets } from './useBroadcastSheets';

export function WhatsappBroadcastsScreen() {
  const t = useT();
  const locale = useLocale();
  const router = useRouter();
  // Undefined means no filter and selects the first chip. It also shapes the empty state: the add
  // button is offered there only without a filter, since an empty result for one status does not
  // mean that there are no broadcasts.
  const [status, setStatus] = useState<string>();
  // The summary tile takes its total from this same filtered query, so it belongs to the chosen
  // status. Until a page has arrived, the tile shows a dash.
  const list = useGrowingList(useWaBroadcastsQuery, '', { status }, 10);
  // The hook needs the loaded rows to find the one whose detail sheet is open.
  const { add, open, openMenu, sheets } = useBroadcastSheets(list.rows);

  return (
    <DashboardFrame {...list.pull} fab={<CrudFab label={t('waBroadcasts.add')} onPress={add} />}>
      <SummaryTile
        label={getRouteText('/whatsapp-broadcasts', locale)?.label ?? 'WhatsApp Broadcasts'}
        value={String(list.page?.total ?? '–')}
        unit={t('waBroadcasts.unit')}
        caption={t('waBroadcasts.subtitle')}
      >
        <Button
          size="sm"
          variant="surface"
          icon="users"
          iconRight="chevron-right"
          label={t('waBroadcasts.manageSegments')}
          onPress={() => router.push('/customer-segments')}
          style={styles.link}
        />
      </SummaryTile>
      <FilterChips
        options={[undefined, ...WA_BROADCAST_STATUSES].map((key) => ({
          key,
          label: key ? statusLabel(key, locale) : t('waBroadcasts.filterAll'),
          tone: key === 'PAUSED_QUOTA' ? 'warning' : undefined,
        }))}
        value={status}
        onChange={setStatus}
      />
      <CrudListState
        {...list.state}
        errorTitle={t('waBroadcasts.loadFailed')}
        emptyIcon="volume-2"
        emptyTitle={t('waBroadcasts.emptyTitle')}
        emptyDescription={t(status ? 'waBroadcasts.emptyFiltered' : 'waBroadcasts.emptyHint')}
        emptyActionLabel={status ? undefined : t('waBroadcasts.add')}
        onEmptyAction={add}
      >
        <BentoRows rows={list.rows} Row={BroadcastRow} onEdit={open} onMenu={openMenu} />
      </CrudListState>
      {list.button}
      {sheets}
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ link: { alignSelf: 'flex-start', marginTop: 8 } });
