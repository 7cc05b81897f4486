/*
 * Shows one check-in answer as a full-screen modal: a coloured banner with the verdict, then the
 * member, the pass, today's bookings and a button for the next check-in. `MemberCard` supplies the
 * modal and the safe area, `Outcome` lays out the answer and `Banner` words the verdict. It keeps
 * no state of its own, so an attended booking appears when the parent passes a changed `response`.
 * Closing and attending are left to the parent through callbacks.
 */
import { Fragment } from 'react';
import { Modal, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { posDateFormat } from '@/pos/data/posDate';
import { verbatim } from '@/pos/language/current';
import { PassSummary } from '@/pos/passes/PassSummary';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { BusyLayer } from '@/pos/ui/Loader';
import { BookingRow } from './BookingRow';
import type { CheckinAnswer } from './checkinCalls';
import { completionNote, reasonMessage, resultOf, timeRange } from './checkinTexts';
import { Photo } from './Photo';

/**
 * `attending` is the id of the booking whose request is running, or null when none is. It goes to
 * each row, so that one button shows loading and the others are disabled.
 */
type Props = { response: CheckinAnswer; attending: number | null; onAttend: (bookingId: number) => void; onClose: () => void };

/**
 * The hook follows the window, so turning a tablet can change the layout: a width of 720 is wide,
 * 719 is not.
 */
export const useWideDesk = (): boolean => useWindowDimensions().width >= 720;

/** Shows the outcome of a check-in on the whole screen, so that it can be read from a distance. */
export const MemberCard = (props: Props) => (
  <Modal
    aria-label="Check-in"
    visible
    animationType="fade"
    statusBarTranslucent
    navigationBarTranslucent
    onRequestClose={props.onClose}
  >
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Outcome {...props} />
    </SafeAreaProvider>
    <BusyLayer />
  </Modal>
);

/**
 * This is a component of its own because `useSafeAreaInsets` must be called below the
 * `SafeAreaProvider` that `MemberCard` renders.
 */
function Outcome({ response, attending, onAttend, onClose }: Props) {
  const { color } = useUi();
  const { t, say, passWord, holderWord } = usePassTexts();
  const insets = useSafeAreaInsets();
  const wide = useWideDesk();
  // `member` and `pass` can both be missing, for example when a code is unknown. The card then
  // leaves out the member block and says that there is no pass. The count is shown from two passes
  // up, so the default of 0 hides it.
  const { member, pass, passes_count = 0 } = response;
  const bookings = rowsOf(response.today_bookings);
  // An empty note renders nothing. After an attendance the parent replaces `completion`, and the
  // note changes with it while the banner keeps its text.
  const note = completionNote(response.completion, t);

  return (
    <View style={[styles.fill, { backgroundColor: color.page }]}>
      <Banner response={response} top={insets.top} />
      <ScrollView contentContainerStyle={[styles.column, styles.cards]}>
        {!!member && (
          <Card style={styles.member}>
            <Photo member={member} size={wide ? 96 : 72} />
            <View style={styles.fill}>
              <Txt v="title" numberOfLines={2}>
                {verbatim(member.fullname) || '-'}
              </Txt>
              {!!member.phone_masked && <Txt v="muted">{member.phone_masked}</Txt>}
              {!!member.attendee && <Txt v="bodyBold">{`${holderWord}: ${member.attendee.name || '-'}`}</Txt>}
            </View>
          </Card>
        )}
        <Card style={styles.lines}>
          <Txt v="label">{verbatim(passWord)}</Txt>
          {pass ? <PassSummary pass={pass} name={pass.product_name || '-'} /> : <Txt>{say('No {pass} for this member.')}</Txt>}
          {!!pass && passes_count > 1 && <Txt v="small">{say('{n} {pass} on file', { n: passes_count })}</Txt>}
        </Card>
        {bookings.length > 0 && (
          <Card>
            <Txt v="label">Today's bookings</Txt>
            {bookings.map((booking) => (
              <Fragment key={booking.booking_detail_id}>
                <Divider />
                <BookingRow
                  booking={booking}
                  title={verbatim(booking.product_name) || '-'}
                  subtitle={timeRange(booking.start, booking.end)}
                  attending={attending}
                  onAttend={member?.customer_id ? () => onAttend(booking.booking_detail_id) : undefined}
                />
              </Fragment>
            ))}
          </Card>
        )}
        {!!note && (
          <Txt v="smallBold" accessibilityRole="alert" style={styles.centred}>
            {note}
          </Txt>
        )}
      </ScrollView>
      <View style={[styles.column, { paddingBottom: 16 + insets.bottom }]}>
        <Button
          size="lg"
          variant={resultOf(response).ok ? 'primary' : 'ink'}
          label={say('Next {checkin}')}
          iconRight="arrow-right"
          onPress={onClose}
          block
        />
      </View>
    </View>
  );
}

/**
 * Gets the top inset as a prop and adds it to its padding, so the colour reaches under the
 * translucent status bar while the text stays below it: an inset of 40 gives a padding of 64.
 */
function Banner({ response, top }: { response: CheckinAnswer; top: number }) {
  const { color } = useUi();
  const { t, say, passWord } = usePassTexts();
  const wide = useWideDesk();
  // A duplicate is worded only within the admitted case: the member may come in, but the text says
  // that nothing was charged.
  const { ok, duplicate } = resultOf(response);
  // An answer may come without a `checkin`. The empty object keeps the destructuring from throwing
  // and leaves both fields undefined.
  const { created_at, credits_used } = response.checkin ?? {};
  const [background, textColor] = ok ? [color.success, color.onSuccess] : [color.danger, color.onDanger];
  // Duplicates come first, whatever `credits_used` says. Otherwise a value of 1 gives the text
  // with the credit, and 0 or a missing value gives the plain `Checked in.`
  const admittedText = duplicate
    ? say('Already checked in at {time}. Nothing was charged.', { time: posDateFormat(created_at, 'HH:mm') })
    : t(credits_used ? 'Checked in. 1 credit used.' : 'Checked in.');
  return (
    <View accessibilityRole="alert" style={[styles.banner, { backgroundColor: background, paddingTop: 24 + top }]}>
      <Icon name={ok ? 'check-circle' : 'x-circle'} size={wide ? 56 : 44} color={textColor} />
      <Txt v="display" color={textColor} style={{ fontSize: wide ? 40 : 32 }}>
        {ok ? 'OK' : 'DENIED'}
      </Txt>
      <Txt v="heading" color={textColor} style={styles.centred}>
        {ok ? admittedText : reasonMessage(response.reason, response, t, passWord)}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  banner: { alignItems: 'center', gap: 4, padding: 24 },
  column: { width: '100%', maxWidth: 640, alignSelf: 'center', padding: 16 },
  cards: { gap: 12 },
  member: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  lines: { gap: 6 },
  centred: { textAlign: 'center' },
});
