/*
 * Turns part of a phone number into a check-in request. `find` checks the number, sends its digits
 * and stores the hits together with the text they were searched for. Choosing a hit checks the
 * customer in directly, or first opens `WhoSheet` if other people are registered on that customer.
 * The request goes to the parent, which also learns of each change to the number and empties this
 * search by giving it a new key.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Field, Input } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { PosAlerts } from '@/pos/data/alerts';
import { Row, RowList } from '@/pos/kit/RowList';
import { Sheet } from '@/pos/kit/Sheet';
import { ShimmerRows } from '@/pos/kit/ShimmerRows';
import { verbatim } from '@/pos/language/current';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { type CheckinRequest, type CheckinSearchHit, searchCheckinByPhone } from './checkinCalls';
import { canSearchPhone, phoneDigits } from './checkinTexts';
import { Photo } from './Photo';
import { sendDeskRequest, useFailureAlert } from './useDesk';

/**
 * `busy` means that the parent is sending a check-in. It dims the hits and makes a tap on them do
 * nothing, but typing and searching still work, so the next member can be looked up meanwhile.
 */
type Props = { busy: boolean; onType: () => void; onCheckIn: (request: CheckinRequest) => void };

/** Finds a member by phone number, for members without a QR code. */
export function PhoneSearch({ busy, onType, onCheckIn }: Props) {
  const { color } = useUi();
  const { say } = usePassTexts();
  const alertFailure = useFailureAlert();
  const [phone, setPhone] = useState('');
  // Stores the number as typed, not its digits, because it is compared with the text in the field.
  const [searchResult, setSearchResult] = useState<{ phone: string; hits: CheckinSearchHit[] } | null>(null);
  const { busy: searching, run } = useOneAtATime();
  // `open` is separate from `hit`, so the sheet stays mounted with its content when it closes.
  const [chooser, setChooser] = useState<{ hit: CheckinSearchHit; open: boolean }>();
  // Hide the result when the user changes the number, because the result belongs to the old number.
  const hits = searchResult?.phone === phone ? searchResult.hits : null;

  function find() {
    // The button is disabled for a short number, but the search key of the keyboard also calls
    // `find`, so the check is needed here too.
    if (!canSearchPhone(phone)) return PosAlerts.info('Type at least 6 digits of the phone number.');
    Keyboard.dismiss();
    run(async () => {
      const digits = phoneDigits(phone);
      const response = await sendDeskRequest<CheckinSearchHit[]>((done, session) =>
        searchCheckinByPhone(done, { ...session, digits }),
      );
      // `phone` is the text from when the search began. If `200-105` is changed to `200102` before
      // the answer arrives, the hits are stored under `200-105` and stay hidden.
      if (response.ok) setSearchResult({ phone, hits: rowsOf(response.data) });
      else alertFailure(response, 'Search failed');
    });
  }
  function choose(hit: CheckinSearchHit) {
    // Checked before the sheet opens, so no one is asked who is checking in while another check-in
    // is running.
    if (busy) return;
    // Without attendees there is nothing to ask, and the request has no `attendee_id` at all.
    if (rowsOf(hit.attendees).length > 0) setChooser({ hit, open: true });
    else onCheckIn({ customer_id: hit.customer_id });
  }

  return (
    <Card>
      <Field label="Or search by phone" hint="At least 6 digits; the end of the number is enough." style={styles.field}>
        <View style={styles.row}>
          <Input
            value={phone}
            onChangeText={(text) => {
              // Clearing the result as well means that retyping the same number does not bring
              // back the old hits. `onType` tells the parent to keep this number when the open
              // card is closed.
              setPhone(text);
              setSearchResult(null);
              onType();
            }}
            onSubmitEditing={find}
            keyboardType="phone-pad"
            returnKeyType="search"
            placeholder="08xx"
            accessibilityLabel="Phone number"
            left={<Icon name="phone" size={16} color={color.faint} />}
            boxStyle={styles.grow}
          />
          <Button icon="search" label="Find" onPress={find} disabled={!canSearchPhone(phone)} loading={searching} />
        </View>
      </Field>
      {searching && !hits && <ShimmerRows boxed={false} />}
      {hits?.length === 0 && (
        <Txt v="smallBold" style={styles.none}>
          No customer with that number.
        </Txt>
      )}
      {hits?.map((hit) => (
        <ListRow
          key={hit.customer_id}
          boxed={false}
          leading={<Photo member={hit} size={44} />}
          title={verbatim(hit.fullname) || '-'}
          subtitle={[hit.phone_masked, say('{n} active', { n: hit.active_passes ?? 0 })].filter(Boolean).join(' · ')}
          onPress={() => choose(hit)}
          style={busy && styles.waiting}
        />
      ))}
      {chooser && <WhoSheet {...chooser} onClose={() => setChooser({ ...chooser, open: false })} onCheckIn={onCheckIn} />}
    </Card>
  );
}

type WhoProps = { hit: CheckinSearchHit; open: boolean; onClose: () => void } & Pick<Props, 'onCheckIn'>;

/** Asks who is checking in, because other people may use a customer's pass. */
function WhoSheet({ hit, open, onClose, onCheckIn }: WhoProps) {
  const { holderWord } = usePassTexts();
  // Returns a press handler. `checkIn()` stands for the customer and leaves `attendee_id`
  // undefined, while `checkIn(7)` names the attendee with id 7.
  const checkIn = (attendee_id?: number) => () => {
    // Closes the sheet first, so it is not left over the card that shows the answer.
    onClose();
    onCheckIn({ customer_id: hit.customer_id, attendee_id });
  };
  return (
    <Sheet visible={open} onClose={onClose} maxWidth={460} title="Who is checking in?">
      <RowList>
        <Row
          leading={<Photo member={hit} size={40} />}
          title={verbatim(hit.fullname) || '-'}
          subtitle="The customer"
          onPress={checkIn()}
        />
        {rowsOf(hit.attendees).map(({ id, name }) => (
          <Row key={id} icon="user" title={verbatim(name) || '-'} subtitle={verbatim(holderWord)} onPress={checkIn(id)} />
        ))}
      </RowList>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  field: { marginBottom: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 },
  grow: { flex: 1 },
  none: { marginTop: 10 },
  waiting: { opacity: 0.5 },
});
