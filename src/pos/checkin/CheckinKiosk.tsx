import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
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
import { usePassWords } from '@/pos/passes/usePassWords';
import { type CheckinAnswer, type CheckinRequest, postCheckin } from './checkinCalls';
import { MemberCard, useWideDesk } from './MemberCard';
import { PhoneSearch } from './PhoneSearch';
import { RecentCheckins, useRecentCheckins } from './RecentCheckins';
import { RosterView } from './RosterView';
import { askDesk, useFailureAlert } from './useDesk';

const post = (body: CheckinRequest) => askDesk<CheckinAnswer>((done, session) => postCheckin(done, session, body));

/** The check-in desk. The back end decides whether a member may come in. */
export default function CheckinKiosk() {
  const { say, checkinWord } = usePassWords();
  const alertFailure = useFailureAlert();
  const focused = useIsFocused();
  const wide = useWideDesk();
  const recent = useRecentCheckins();
  const today = useDay();
  const [view, setView] = useState<'checkin' | 'roster'>('checkin');
  const [scanning, setScanning] = useState(false);
  const [response, setResponse] = useState<(CheckinAnswer & { attendeeSent?: number }) | null>(null);
  /** How many member cards were closed. It is the `key` of the phone search, so that the search is empty for the next member. */
  const [served, setServed] = useState(0);
  const { busy, run: runCheckin } = useOneAtATime();
  const { subject: attending, run: runAttend } = useOneAtATime<number>();

  const checkIn = (who: CheckinRequest) =>
    runCheckin(async () => {
      const sent = await post(who);
      recent.load();
      if (!sent.ok || !sent.data) return alertFailure(sent, say('{checkin} failed'));
      setResponse({ ...sent.data, attendeeSent: 'attendee_id' in who ? who.attendee_id : undefined });
    });

  const attend = (booking_detail_id: number) =>
    runAttend(async () => {
      const { member, attendeeSent, today_bookings } = response!;
      const sent = await post({
        customer_id: member!.customer_id!,
        attendee_id: attendeeSent ?? member!.attendee?.id,
        booking_detail_id,
      });
      recent.load();
      if (!sent.ok || !sent.data) return alertFailure(sent, 'Could not mark attendance');
      const marked = rowsOf(today_bookings).map((each) =>
        each.booking_detail_id === booking_detail_id ? { ...each, attended: true } : each,
      );
      const { completion } = sent.data;
      // Update the card only if it still shows this member: the user may have closed it and scanned the next member.
      setResponse((shown) => (shown === response ? { ...shown, completion, today_bookings: marked } : shown));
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
                  setScanning(false);
                  checkIn({ token });
                }}
              />
            </View>
          )}
        </Card>
        <PhoneSearch key={served} busy={busy} onCheckIn={checkIn} />
        <RecentCheckins {...recent} />
      </View>
      {response && (
        <MemberCard
          response={response}
          attending={attending}
          onAttend={attend}
          onClose={() => {
            setResponse(null);
            setServed(served + 1);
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
