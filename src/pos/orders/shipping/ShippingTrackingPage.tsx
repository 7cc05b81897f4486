import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { AppHeader, Screen } from '@/kit/Screen';
import { Txt } from '@/kit/Txt';
import { shippingTrack } from '@/pos/checkout/checkoutRequests';
import { posDateFormat } from '@/pos/data/posDate';
import { useUserStore } from '@/pos/data/session';
import { type Read, useRead } from '@/pos/data/useRead';
import { verbatim } from '@/pos/language/current';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { ThemedShimmer } from '@/pos/styles/placeholders/Shimmer';
import { DetailCard, InfoRow } from '../DetailCard';
import {
  eventTitle,
  parcelStatus,
  readTracking,
  type Tracking,
  type TrackingEvent,
  type TrackingRecord,
  trackingEvents,
} from './tracking';

const TIMELINE = '#4A4DFF';

/** Returns undefined until the result arrives, and an empty object if there is no waybill. */
function useTracking(waybill_id?: string): Tracking | undefined {
  const read = useMemo<Read<TrackingRecord>>(
    () => (waybill_id ? (done) => shippingTrack(done, { token: useUserStore.getState().user.token, waybill_id }) : null),
    [waybill_id],
  );
  const { result } = useRead(read);
  if (!waybill_id) return {};
  return result && readTracking(result);
}

export function ShippingTrackingPage() {
  const { color } = useUi();
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<RootStackParams, 'ShippingTrackingPage'>>();
  const tracking = useTracking(params?.waybillId || params?.trackingId);
  const record = tracking?.record;
  const status = parcelStatus(record);
  const events = trackingEvents(record);
  return (
    <Screen
      header={<AppHeader title="Shipping Tracking" onBack={navigation.goBack} style={styles.centred} />}
      contentStyle={[styles.centred, styles.stack]}
    >
      <Card style={styles.stack}>
        <InfoRow strong label="Service" value={verbatim(params?.shippingServiceName) || '-'} />
        <InfoRow strong label="Waybill" value={record?.waybill_id || record?.waybillId || '-'} />
        <InfoRow strong label="Courier" value={(record?.courier?.company || record?.courier?.name || '-').toUpperCase()} />
        <View>
          <InfoRow strong label="Recipient" value={verbatim(record?.destination?.contact_name) || '-'} />
          <Txt v="tiny" style={styles.address}>
            {verbatim(record?.destination?.address) || '-'}
          </Txt>
        </View>
        <InfoRow strong label="Status" value={status?.toUpperCase() || '-'} />
      </Card>
      {!tracking ? (
        [0, 1, 2].map((block) => <ThemedShimmer key={block} height={70} rounded="xl" />)
      ) : events.length > 0 ? (
        <DetailCard title="Progress Tracking">
          <View>
            {events.map((event, i) => (
              <EventRow key={i} event={event} first={i === 0} last={i === events.length - 1} />
            ))}
          </View>
        </DetailCard>
      ) : (
        <Card>
          <Txt color={tracking.error ? color.danger : color.muted}>{tracking.error ?? 'No tracking history yet'}</Txt>
        </Card>
      )}
    </Screen>
  );
}

function EventRow({ event, first, last }: { event: TrackingEvent; first: boolean; last: boolean }) {
  const moment = event.updated_at || event.date || event.time;
  return (
    <View style={styles.event}>
      <View style={styles.rail}>
        <View style={styles.marker}>
          <Icon name={first ? 'map-pin' : 'truck'} size={16} color="#FFFFFF" />
        </View>
        {!last && <View style={styles.line} />}
      </View>
      <View style={styles.when}>
        <Txt v="smallBold">{posDateFormat(moment, 'DD MMM') || '-'}</Txt>
        <Txt v="tiny">{posDateFormat(moment, 'HH:mm') || '-'}</Txt>
      </View>
      <View style={[styles.what, !last && styles.apart]}>
        <Txt v="bodyBold">{eventTitle(event)}</Txt>
        <Txt v="small">{verbatim(event.note) || '-'}</Txt>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { width: '100%', maxWidth: 720, alignSelf: 'center' },
  stack: { gap: 12 },
  address: { textAlign: 'right', marginLeft: 102, marginTop: 2 },
  event: { flexDirection: 'row', gap: 12 },
  rail: { alignItems: 'center' },
  marker: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center', backgroundColor: TIMELINE },
  line: { flex: 1, width: 2, backgroundColor: TIMELINE },
  when: { minWidth: 56, paddingTop: 2 },
  what: { flex: 1, minWidth: 0 },
  apart: { paddingBottom: 20 },
});
