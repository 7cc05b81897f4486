/*
 * Lays out the sign-in page and chooses between the PIN panel and the password form. The choice
 * depends on the enrolment of the till, which arrives after the first render, and on the method
 * that the user picked. The state of the password form is held here, so the page can also put an
 * error into it when the PIN panel reports that the device is no longer valid.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import Constants from 'expo-constants';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Card } from '@/kit/Card';
import { Screen } from '@/kit/Screen';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { BrandHero } from './BrandHero';
import { completePinLogin } from './completeLogin';
import { clearDevice, useDeviceStore, useEnrolment } from './device';
import { PasswordForm } from './PasswordForm';
import { PinLoginPanel } from './PinLoginPanel';
import { usePasswordSignIn } from './usePasswordSignIn';

/**
 * `as const` keeps the keys as the literals 'pin' and 'password', so that they fit the type of the
 * `method` state.
 */
const SIGN_IN_METHODS = [
  { key: 'pin', label: 'PIN', icon: 'grid' },
  { key: 'password', label: 'Password', icon: 'lock' },
] as const;

const APP_NAME = 'Korvanta POS';

/** The sign-in page of a till that runs without the dashboard. At an enrolled till, staff can also sign in with a PIN. */
export function LoginPage() {
  const { params } = useRoute<RouteProp<RootStackParams, 'LoginPage'>>();
  const wide = useWindowDimensions().width >= 768;
  // Null until the stored enrolment has been read, so an enrolled till can show the password form
  // for a moment first.
  const device = useEnrolment();
  // Called here and not in `PasswordForm`, which is unmounted while the PIN panel is shown. What
  // the hook holds therefore outlasts a switch between the methods.
  const form = usePasswordSignIn(params);
  const [method, setMethod] = useState<'pin' | 'password'>('pin');
  // 'pin' is the initial method on every till, but it has an effect only with an enrolment.
  // Without one, the password form is shown whatever `method` says.
  const byPin = !!device && method === 'pin';
  const version = Constants.expoConfig?.version;

  // Both copies of the enrolment must go: the stored one, or the next start would load it again,
  // and the one in the store, which makes `device` null and so brings up the password form.
  // `clearDevice` catches a failed delete, so the later steps still run. The error is set on the
  // form, because the PIN panel disappears.
  async function pinDeviceInvalid(message: string) {
    await clearDevice();
    useDeviceStore.getState().setDevice(null);
    form.setError({ title: 'Sign in failed', message });
  }

  // Keep the card at the same position in the React tree. Otherwise, a typed PIN is lost when the device is rotated.
  return (
    <View style={styles.page}>
      {wide && <BrandHero wide style={styles.heroBeside} />}
      <Screen contentStyle={wide ? styles.centred : styles.toEdges}>
        {!wide && <BrandHero wide={false} brief={byPin} style={styles.heroOver} />}
        <View style={[styles.column, wide ? styles.beside : styles.under]}>
          <Card>
            {device && <Segmented options={SIGN_IN_METHODS} value={method} onChange={setMethod} style={styles.ways} />}
            {byPin ? (
              <PinLoginPanel
                device={device}
                onSuccess={completePinLogin}
                onUsePassword={() => setMethod('password')}
                onDeviceInvalid={pinDeviceInvalid}
              />
            ) : (
              <PasswordForm form={form} />
            )}
          </Card>
          <Txt v="tiny" style={styles.footer}>
            {version ? `${APP_NAME} v${version}` : APP_NAME}
          </Txt>
        </View>
      </Screen>
    </View>
  );
}

/**
 * On narrow screens the card overlaps the coloured area by 28, which its bottom padding of 36
 * allows for. `toEdges` removes the side padding so that this area can span the screen, and
 * `under` gives 16 back to the card: 512 + 2 * 16 = 544 leaves 512 for the content.
 */
const styles = StyleSheet.create({
  page: { flex: 1, flexDirection: 'row' },
  heroBeside: { width: '45%', maxWidth: 560, padding: 40 },
  heroOver: { paddingHorizontal: 20, paddingTop: 14, paddingBottom: 36 },
  centred: { flexGrow: 1, justifyContent: 'center', paddingTop: 24 },
  toEdges: { paddingHorizontal: 0 },
  column: { width: '100%', alignSelf: 'center' },
  beside: { maxWidth: 440 },
  under: { maxWidth: 512 + 2 * 16, paddingHorizontal: 16, marginTop: -28 },
  ways: { marginBottom: 14 },
  footer: { textAlign: 'center', marginTop: 16 },
});
