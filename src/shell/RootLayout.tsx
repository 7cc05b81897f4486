/*
 * Sets up error reports and the native splash on import, and then draws two layers: the pages, as
 * soon as `useStartUp` is ready, and `AppSplash` above them until it calls `onDone`. Work that
 * would slow down the start, such as notifications and order alerts, waits for the end of the
 * splash.
 */
import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appEnv } from '@/core/config/appEnv';
import { useAuthStore } from '@/core/session/authStore';
import { discardRecoveryFile } from '@/features/settings/security/recoveryFile';
import { late } from '@/kit/late';
import { installErrorReporter } from '@/lib/net/errorReporter';
import { AppSplash } from './AppSplash';
import { NotificationTaps } from './alerts/NotificationTaps';
import { GuardedStack } from './GuardedStack';
import { Providers } from './Providers';
import { useStartUp } from './useStartUp';

// These calls stand outside the component, so they run before the first render. Later, the native
// splash could already have hidden itself before `AppSplash` is drawn.
installErrorReporter({ endpoint: `${appEnv.apiBaseUrl}client-errors`, app: 'dashboard-mobile' });
SplashScreen.preventAutoHideAsync();
SplashScreen.setOptions({ duration: 500, fade: true });

/** Loads after the splash, because the code for notifications and live events is large. */
const OrderAlerts = late(
  async () => (await import('./alerts/OrderAlerts')).OrderAlerts,
  () => null,
);

export function RootLayout() {
  const ready = useStartUp();
  const signedIn = useAuthStore((state) => state.isAuthenticated);
  const [splash, setSplash] = useState(true);
  const hideSplash = () => {
    setSplash(false);
    discardRecoveryFile();
    import('@/platform/notifications').then(
      ({ showNotificationsWhileOpen }) => showNotificationsWhileOpen(),
      () => {},
    );
  };
  useEffect(() => {
    // Goes on if the splash is gone and nobody is signed in, so after a start without a session
    // and after each sign-out. A failure is ignored, and the sign-in page works without this step.
    if (splash || signedIn) return;
    import('./alerts/pushRegistration').then(({ unregisterFromPush }) => unregisterFromPush()).catch(() => {});
  }, [splash, signedIn]);
  return (
    <View style={styles.window}>
      {ready && (
        <Providers>
          {signedIn && !splash && <OrderAlerts />}
          <GuardedStack />
          {/* After a sign-in, `GuardedStack` must open the home page before `NotificationTaps` opens another page. */}
          {signedIn && <NotificationTaps />}
        </Providers>
      )}
      {splash && <AppSplash ready={ready} onDone={hideSplash} />}
    </View>
  );
}

const styles = StyleSheet.create({ window: { flex: 1 } });
