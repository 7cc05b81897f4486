import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconWell, StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Field, Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { useUserStore } from '@/pos/data/session';
import { say, verbatim } from '@/pos/language/current';
import { clearDevice, saveDevice, useDeviceStore, useEnrolment } from '@/pos/signin/device';
import { enrolDevice } from '@/pos/signin/deviceApi';
import { formatEnrolCodeInput, normalizeEnrolCode } from '@/pos/signin/pin';
import { pinFailure } from '@/pos/signin/pinFailure';
import { useLock } from '@/pos/signin/StaffLockButton';
import { Block } from './blocks';
import { NOT_SAVED } from './tillSettingsStore';

const EXAMPLE_CODE = 'AB12-CD34';

/** Enrols this till for sign-in by PIN, with a code from the owner. Also locks an enrolled till, or removes its enrolment. */
export function PinSettingsCard() {
  const { color } = useUi();
  const device = useEnrolment();
  const setDevice = useDeviceStore((store) => store.setDevice);
  const shop = useUserStore(({ user }) => user.shop?.shop_username);
  const { locking, lock } = useLock();
  const [code, setCode] = useState('');
  const [label, setLabel] = useState('');
  const { busy, run: runOnce } = useOneAtATime();
  const [note, setNote] = useState<{ message: string; failed?: boolean }>();
  const wholeCode = normalizeEnrolCode(code);

  async function enrol() {
    if (!wholeCode) return;
    setNote(undefined);
    const { ok, status, body } = await enrolDevice(wholeCode, label.trim());
    let newNote: typeof note = { message: 'Till enrolled. Use Lock to switch staff.' };
    const record = await saveDevice(ok ? body?.data : null, () => {
      newNote = { failed: true, message: 'Till enrolled until the app is closed: this device could not store it.' };
    });
    if (record) {
      setDevice(record);
      setCode('');
    }
    setNote(record ? newNote : { failed: true, message: pinFailure(status, ok ? null : body, say).message });
  }

  async function removeEnrolment() {
    let removed = true;
    await clearDevice(() => {
      removed = false;
    });
    if (!removed) return setNote({ failed: true, message: NOT_SAVED });
    setDevice(null);
    setNote({ message: 'Removed from this till. Ask the owner to revoke the device in the dashboard too.' });
  }

  // Name the other shop, because the lock screen lists the staff of that shop.
  const otherShopName = device?.shopUsername !== shop && device?.shopName;
  const name = [device?.label, otherShopName].filter(Boolean).join(' · ');
  return (
    <Block>
      <View style={styles.head}>
        <IconWell icon="lock" tone={3} />
        <View style={styles.words}>
          <Txt v="heading">PIN sign-in on this till</Txt>
          {!!name && <Txt v="small">{verbatim(name)}</Txt>}
          {device && <StatusPill tone="success" label="This till is enrolled" />}
        </View>
      </View>
      {device ? (
        <View style={styles.buttons}>
          <Button icon="lock" label="Lock" loading={locking} onPress={lock} />
          <Button variant="danger" icon="trash-2" label="Remove from this till" onPress={removeEnrolment} />
        </View>
      ) : (
        <>
          <Txt v="small" style={styles.intro}>
            Enrol this till with a code from the owner, then staff can switch with a PIN, no password.
          </Txt>
          <Field label="Enrolment code">
            <Input
              value={code}
              onChangeText={(text) => setCode(formatEnrolCodeInput(text))}
              placeholder={EXAMPLE_CODE}
              autoCapitalize="characters"
              autoCorrect={false}
              style={styles.code}
            />
          </Field>
          <Field label="Till name (optional)">
            <Input value={label} onChangeText={setLabel} placeholder="Till name (optional)" maxLength={60} />
          </Field>
          <Button
            block
            icon="check"
            label="Enrol this till"
            disabled={!wholeCode}
            loading={busy}
            onPress={() => runOnce(enrol)}
          />
        </>
      )}
      {note && (
        <Txt
          v="smallBold"
          color={note.failed ? color.danger : color.success}
          accessibilityLiveRegion="polite"
          style={styles.note}
        >
          {note.message}
        </Txt>
      )}
    </Block>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 14 },
  words: { flex: 1, gap: 4 },
  buttons: { gap: 8 },
  intro: { marginBottom: 14 },
  code: { letterSpacing: 2 },
  note: { marginTop: 12 },
});
