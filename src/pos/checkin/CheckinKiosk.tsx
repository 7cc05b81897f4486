/*
 * Runs the check-in desk, where a scanned token or a customer picked by phone becomes one check-in
 * request. The answer is kept in `response`, and while it is set, `MemberCard` covers the desk.
 * Marking a booking as attended sends a second request, built from that answer, and then patches
 * the card in place. Both requests also reload the recent list. The roster is a separate view,
 * while the check-in view stays mounted behind it and keeps its typed number.
 */
import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useDay } from '@/kit/hooks/useDay';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Screen } from '@/kit/Screen';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { BarcodeScannerComponent } from '@/pos/kit/BarcodeScannerComponent';
import { verbatim } from '@/pos/language/current';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { type CheckinAnswer, type CheckinRequest, postCheckin } from './checkinCalls';
import { MemberCard, useWideDesk } from './MemberCard';
import { PhoneSearch } from './PhoneSearch';
import { RecentCheckins, useRecentCheckins } from './RecentCheckins';
import { RosterView } from './RosterView';
import { sendDeskRequest, useFailureAlert } from './useDesk';

const sendCheckin = (body: CheckinRequest) => sendDeskRequest<CheckinAnswer>((done, session) => postCheckin(done, session, body));

/** The check-in desk. The back end decides whether a member may come in. */
export default function CheckinKiosk() {
  const { say, checkinWord } = usePassTexts();
  const alertFailure = useFailureAlert();
  const focused = useIsFocused();
  const wide = useWideDesk();
  const recent = useRecentCheckins();
  // Used as the key of the roster, so a new day mounts a fresh one.
  const today = useDay();
  const [view, setView] = useState<'checkin' | 'roster'>('checkin');
  const [scanning, setScanning] = useState(false);
  // `attendeeSent` keeps the person chosen at the desk next to the answer, because a later
  // attendance request must name the same person.
  const [response, setResponse] = useState<(CheckinAnswer & { attendeeSent?: number }) | null>(null);
  const [closedCards, setClosedCards] = useState(0);
  /** Whether the user has typed a phone number since the last check-in was sent. */
  const hasTyped = useRef(false);
  // Check-in and attendance have separate guards, so one being busy does not block the other. The
  // subject of the second is the booking id, which tells the rows whose button is loading.
  const { busy, run: runCheckin } = useOneAtATime();
  const { subject: attending, run: runAttend } = useOneAtATime<number>();

  const checkIn = (request: CheckinRequest) =>
    runCheckin(async () => {
      // Reset when the request is sent, not when it is answered: a number typed while waiting
      // belongs to the next member and must survive closing the card.
      hasTyped.current = false;
      const result = await sendCheckin(request);
      // Reloads before the result is looked at, since a lost answer does not prove that nothing
      // was recorded.
      recent.load();
      // A refused member is not a failure here: that answer has data and goes on to the card. The
      // alert is for requests that gave no usable answer.
      if (!result.ok || !result.data) return alertFailure(result, say('{checkin} failed'));
      setResponse({ ...result.data, attendeeSent: 'attendee_id' in request ? request.attendee_id : undefined });
    });

  const attend = (booking_detail_id: number) =>
    runAttend(async () => {
      // The assertions hold because the card is rendered only with a response, and it offers the
      // button only if the member has a `customer_id`.
      const { member, attendeeSent, today_bookings } = response!;
      const result = await sendCheckin({
        customer_id: member!.customer_id!,
        attendee_id: attendeeSent ?? member!.attendee?.id,
        booking_detail_id,
      });
      // This reload also comes before the failure check, as in `checkIn`.
      recent.load();
      if (!result.ok || !result.data) return alertFailure(result, 'Could not mark attendance');
      const updatedBookings = rowsOf(today_bookings).map((booking) =>
        booking.booking_detail_id === booking_detail_id ? { ...booking, attended: true } : booking,
      );
      const { completion } = result.data;
      // Update the card only if it still shows this member: the user may have closed it and scanned the next member.
      setResponse((shown) => (shown === response ? { ...shown, completion, today_bookings: updatedBookings } : shown));
    }, booking_detail_id);

  return (
    <Screen contentStyle={styles.column}>
      <Segmented
        options={[
          { key: 'checkin', label: verbatim(checkinWord), icon: 'user-check' },
          { key: 'roster', label: 'Roster', icon: 'list' },
        ]}
        value={view}
        onChange={(next) => {
          setView(next);
          // The check-in view is hidden and not unmounted, so without this the camera would keep
          // running behind the roster.
          setScanning(false);
        }}
      />
      {view === 'roster' && <RosterView key={today} />}
      <View style={[styles.cards, view === 'roster' && styles.hidden]}>
        <Card style={styles.cards}>
          <View>
            <Txt v="heading">Scan the member QR</Txt>
            <Txt v="small">The member shows the live code from their phone.</Txt>
          </View>
          <Button
            size="lg"
            variant={scanning ? 'soft' : 'primary'}
            icon={scanning ? 'x' : 'maximize'}
            label={scanning ? 'Stop scan' : 'Scan QR'}
            onPress={() => setScanning(!scanning)}
            loading={busy}
          />
          {/* Tabs stay mounted, so switch the camera off while another tab is open. */}
          {scanning && focused && (
            <View style={{ height: wide ? 320 : 260 }}>
              <BarcodeScannerComponent
                stopScanner={!!response || busy}
                callback={(token) => {
                  // Takes the camera down before sending. `stopScanner` covers the time in which a
                  // request is running or a card is open.
                  setScanning(false);
                  checkIn({ token });
                }}
              />
            </View>
          )}
        </Card>
        {/* When a member's card is closed, the new key empties the search, unless it already has the next member's number. */}
        <PhoneSearch
          key={closedCards}
          busy={busy}
          onType={() => {
            hasTyped.current = true;
          }}
          onCheckIn={checkIn}
        />
        <RecentCheckins {...recent} />
      </View>
      {response && (
        <MemberCard
          response={response}
          attending={attending}
          onAttend={attend}
          onClose={() => {
            setResponse(null);
            // With nothing typed, the key goes from 0 to 1 and the search starts empty. If
            // `200102` was typed during the request, the key stays and so does the number.
            if (!hasTyped.current) setClosedCards(closedCards + 1);
          }}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: 760, alignSelf: 'center', gap: 12, paddingTop: 4 },
  cards: { gap: 12 },
  hidden: { display: 'none' },
});
