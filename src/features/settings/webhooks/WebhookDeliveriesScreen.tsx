/*
 * Lists webhook deliveries for one endpoint or for all of them, with filters, pages and a detail
 * sheet. The endpoint comes from the route; status, kind and page live in one state object that
 * feeds the query. Pressing a row stores its id, and DeliverySheet loads the details from that id.
 * Cashiers see a closed page, and the content with its query is then not mounted.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unlessAll } from '@/core/api/withQuery';
import { useT } from '@/core/i18n/translate';
import { PressBox } from '@/kit/PressBox';
import { Txt } from '@/kit/Txt';
import { idParam } from '@/lib/links/routeParams';
import { num } from '@/lib/numbers/number';
import { BentoNote } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { CrudListState } from '@/ui/crud/CrudListState';
import { Pager } from '@/ui/crud/paging';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useShopTime } from '@/ui/hooks/useShopTime';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import '@/texts/settings/webhooks';
import { useWebhookDeliveriesQuery, type WebhookDelivery } from './api';
import { DeliverySheet } from './DeliverySheet';
import { DeliveryStatus } from './DeliveryStatus';
import { responseFigures } from './EndpointResponse';
import { NotForCashiers } from './NotForCashiers';

/**
 * Used both as the query limit and to count the pages, so the two cannot drift apart. For example,
 * a total of 41 gives Math.ceil(41 / 20) = 3 pages.
 */
const PAGE_SIZE = 20;
/** The back end gives up after this many tries. */
const MAX_ATTEMPTS = 7;
/**
 * Each key is also the end of a text key, `webhooks.status.…`, so a new filter needs a text as
 * well. 'all' is the start value and passes through unlessAll before the query.
 */
const STATUSES = ['all', 'succeeded', 'pending', 'dead', 'skipped'];
/**
 * These keys work in the same way, with texts under `webhooks.kind.…`.
 */
const KINDS = ['all', 'event', 'test', 'redelivery'];

export function WebhookDeliveriesScreen() {
  // Null becomes undefined here, and the page then covers the deliveries of all endpoints.
  const endpointId = idParam(useLocalSearchParams().endpoint_id) ?? undefined;
  return (
    <NotForCashiers>
      <DeliveriesContent key={endpointId} endpointId={endpointId} />
    </NotForCashiers>
  );
}

/**
 * The screen uses `endpointId` as the key of this component. Another endpoint therefore mounts it
 * anew, and filters, page and open sheet do not carry over.
 */
function DeliveriesContent({ endpointId }: { endpointId?: number }) {
  const t = useT();
  // Filters and page change in one update. Choosing a filter goes back to page 1: a user on page 3
  // of 'all' who picks 'dead' would otherwise ask for page 3 of a list that may have just one
  // page.
  const [{ status, kind, page }, setView] = useState({ status: 'all', kind: 'all', page: 1 });
  // Undefined means that the sheet is closed. When the sheet closes, the id is cleared only if it
  // is still the one that the sheet reports.
  const [selected, setSelected] = useState<WebhookDelivery['id']>();
  const { data, error, isLoading, isRefetching, refetch } = useWebhookDeliveriesQuery({
    endpointId,
    status: unlessAll(status),
    kind: unlessAll(kind),
    page,
    limit: PAGE_SIZE,
  });
  // Empty until the first response. The pager depends on these rows, so it stays hidden during the
  // first load, after an error and for an empty result.
  const rows = data?.rows ?? [];

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <BentoNote>
        {endpointId ? t('webhooks.deliveriesForEndpoint', { id: endpointId }) : t('webhooks.deliveriesSubtitle')}
      </BentoNote>
      <FilterChips
        options={STATUSES.map((key) => ({ key, label: t(`webhooks.status.${key}`) }))}
        value={status}
        onChange={(chosen) => setView({ status: chosen, kind, page: 1 })}
      />
      <FilterChips
        options={KINDS.map((key) => ({ key, label: t(`webhooks.kind.${key}`) }))}
        value={kind}
        onChange={(chosen) => setView({ status, kind: chosen, page: 1 })}
      />
      <CrudListState
        isLoading={isLoading}
        error={error}
        errorTitle={t('webhooks.loadFailed')}
        onRetry={refetch}
        isEmpty={rows.length === 0}
        emptyIcon="clock"
        emptyTitle={t('webhooks.deliveriesEmptyTitle')}
        emptyDescription={t('webhooks.deliveriesEmptyDescription')}
      >
        <BentoRows rows={rows} Row={DeliveryRow} onOpen={setSelected} />
      </CrudListState>
      {rows.length > 0 && !error && (
        <Pager
          page={page}
          pages={Math.ceil(num(data?.total) / PAGE_SIZE)}
          onPage={(newPage) => setView({ status, kind, page: newPage })}
        />
      )}

      {/* A slow redelivery must not close the sheet of another delivery. */}
      <DeliverySheet
        id={selected}
        onClose={(closedId) => setSelected((current) => (current === closedId ? undefined : current))}
      />
    </DashboardFrame>
  );
}

/**
 * The last line shows the time of the next attempt while a delivery is pending and has one
 * planned. In all other cases it shows when the delivery was created.
 */
function DeliveryRow({ row, onOpen }: { row: WebhookDelivery; onOpen: (id: WebhookDelivery['id']) => void }) {
  const t = useT();
  const timeOf = useShopTime();
  // The code and latency are those of the last attempt, and are '-' while they are null or
  // undefined. The text gets the attempts together with the maximum, such as 2 and 7.
  const figures = {
    ...responseFigures(row.last_status_code, row.last_latency_ms),
    attempts: num(row.attempts),
    max: MAX_ATTEMPTS,
  };
  return (
    <PressBox accessibilityLabel={row.event_type} onPress={() => onOpen(row.id)} style={styles.row}>
      <View style={styles.head}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.type}>
          {row.event_type}
        </Txt>
        <DeliveryStatus status={row.status} />
      </View>
      <Txt v="small" numberOfLines={1}>
        {row.endpoint_url}
      </Txt>
      <Txt v="small">{t('webhooks.deliveryLine', figures)}</Txt>
      <Txt v="tiny">
        {row.status === 'pending' && row.next_attempt_at
          ? t('webhooks.nextAttempt', { when: timeOf(row.next_attempt_at) })
          : timeOf(row.created_at)}
      </Txt>
    </PressBox>
  );
}

const styles = StyleSheet.create({
  row: { gap: 2, paddingHorizontal: 14, paddingVertical: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  type: { flex: 1 },
});
