/*
 * Shows how an order is fulfilled, in cards for booked sessions, the place of the service and
 * digital files. Each card takes the whole order and returns null when it does not apply, so the
 * choice is made here and not by the page. The service rules and the grouping of sessions come
 * from orderKit, and these cards just lay out the results.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { openLink } from '@/platform/apps/openLink';
import { useGlobalStore } from '@/pos/data/globalState';
import { isSessionFull } from '@/pos/data/lineTexts';
import { readOrderMetadata } from '@/pos/data/orderRecord';
import { posDateFormat } from '@/pos/data/posDate';
import { useShopType } from '@/pos/data/shopFacts';
import { say, verbatim } from '@/pos/language/current';
import { type BookingSessionGroup, groupBookingSessions } from '@/pos/orderKit/bookingSessions';
import { attendeeLabel } from '@/pos/orderKit/bookingStatusTexts';
import { serviceLocationRules } from '@/pos/orderKit/serviceLocation';
import { DetailCard, InfoRow, type OrderProps, ShadedBox } from '../DetailCard';
import { digitalAssets, isDigitalOrder } from '../fulfilment';

export function BookingSessionCard({ order }: OrderProps) {
  // The shop type decides, not the order's content: a booking shop gets the card even without
  // sessions, with a sentence in place of the boxes.
  if (useShopType() !== 'BOOKING') return null;
  const groups = groupBookingSessions(order.sales_detail ?? []);
  return (
    <DetailCard title="Booking Session">
      {groups.length === 0 && <Txt v="small">Booking session details are not available for this transaction.</Txt>}
      {groups.map((group) => (
        <SessionBox key={group.key} group={group} isOpen={order.status !== 'CANCELED' && order.status !== 'DELIVERED'} />
      ))}
    </DetailCard>
  );
}

function SessionBox({ group, isOpen }: { group: BookingSessionGroup; isOpen: boolean }) {
  // Only the first ten characters of bookingDate are formatted, so '2026-05-03T00:00:00Z' is read
  // as '2026-05-03' and its time plays no role. Without a sessionId the rows for session,
  // remaining slots and status are left out, while date, time and quantity stay.
  const { bookingDate, hours, sessionId, session, totalQty, attendees } = group;
  const { color } = useUi();
  const attendee = useGlobalStore(({ state }) => attendeeLabel(state));
  // Just an explicit false closes a session; a missing is_available counts as open. The status
  // text tests for a full session first, so one that is both full and closed reads 'Full Booked'.
  const isClosed = session.is_available === false;
  return (
    <ShadedBox>
      <InfoRow strong label="Date" value={posDateFormat(bookingDate.slice(0, 10), 'DD MMM YYYY') || '-'} />
      {!!sessionId && (
        <InfoRow strong label="Session" value={verbatim(session.session_name) || `${say('Session')} #${sessionId}`} />
      )}
      <InfoRow label="Time" value={hours || '-'} />
      <InfoRow label="Booked Qty" value={totalQty.toLocaleString()} />
      {attendees.length > 0 && <InfoRow label={attendee} value={verbatim(attendees.join(', '))} />}
      {/* Leave out the remaining places and the availability if the order is delivered or canceled. */}
      {isOpen && !!sessionId && (
        <>
          <InfoRow label="Remaining Slot" value={session.remaining_capacity ?? '-'} />
          <InfoRow
            strong
            label="Status"
            value={say(isSessionFull(session) ? 'Full Booked' : isClosed ? 'Unavailable' : 'Available')}
            valueColor={isClosed ? color.danger : color.success}
          />
        </>
      )}
    </ShadedBox>
  );
}

export function ServiceLocationCard({ order }: OrderProps) {
  const { hasServiceInfo, modeLabel, serviceAddress, meetingUrl } = serviceLocationRules;
  if (!hasServiceInfo(order)) return null;
  // At most one of the two is filled, because each needs a different mode. An order AT_PROVIDER
  // has neither and shows the service row alone.
  const [place, link] = [serviceAddress(order), meetingUrl(order)];
  return (
    <DetailCard title="Service location">
      <InfoRow strong label="Service" value={modeLabel(order.service_mode)} />
      {!!place?.recipient && <InfoRow label="Recipient" value={verbatim(place.recipient)} />}
      {!!place?.phone && <InfoRow label="Phone" value={place.phone} />}
      {!!place && <InfoRow label="Address" value={verbatim(place.address)} />}
      {!!place?.notes && <InfoRow label="Notes" value={verbatim(place.notes)} />}
      {!!link && <InfoRow label="Meeting link" value={link} />}
      {!!link && <Button size="sm" variant="soft" icon="external-link" label="Open link" onPress={() => openLink(link)} />}
    </DetailCard>
  );
}

/**
 * Limits the file names listed, not the count: with 8 files and no asset_count, the card says 8
 * and names five.
 */
const MAX_FILES = 5;

export function DigitalCard({ order }: OrderProps) {
  const { color } = useUi();
  // Both hooks run before this return can happen, which keeps their order the same on each render.
  if (!isDigitalOrder(order, useShopType())) return null;
  // Orders without fulfilment metadata fall back to an empty object, so the rows read 'pending',
  // 'PAID' and the number of files. A stored asset_count of 0 is kept, since ?? replaces just null
  // and undefined.
  const { status, release_trigger, asset_count } = readOrderMetadata(order)?.digital_fulfillment ?? {};
  const files = digitalAssets(order);
  return (
    <DetailCard title="Digital Fulfillment">
      <InfoRow strong label="Status" value={status || 'pending'} />
      <InfoRow strong label="Release Trigger" value={release_trigger || 'PAID'} />
      <InfoRow strong label="Asset Count" value={asset_count ?? files.length} />
      <Txt v="small">Customer downloads are available from the mobile app after payment confirmation.</Txt>
      {files.slice(0, MAX_FILES).map((file, i) => (
        <View key={i} style={styles.file}>
          <Icon name="download" size={15} color={color.accent} />
          <Txt v="small" color={color.text} style={styles.name}>
            {verbatim(file)}
          </Txt>
        </View>
      ))}
    </DetailCard>
  );
}

/**
 * The name takes the width left beside the icon, so a long file name wraps within its row.
 */
const styles = StyleSheet.create({ file: { flexDirection: 'row', alignItems: 'center', gap: 8 }, name: { flex: 1 } });
