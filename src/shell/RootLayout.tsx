import * as SplashScreen from 'expo-splash-screen';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appEnv } from '@/core/config/appEnv';
import { useAuthStore } from '@/core/session/authStore';
import { installErrorReporter } from '@/lib/net/errorReporter';
import { AppSplash } from './AppSplash';
import { OrderAlerts } from './alerts/OrderAlerts';
import { GuardedStack } from './GuardedStack';
import { Providers } from './Providers';
import { useStartUp } from './useStartUp';

installErrorReporter({ endpoint: `${appEnv.apiBaseUrl}client-errors`, app: 'dashboard-mobile' });
SplashScreen.preventAutoHideAsync();
SplashScreen.setOptions({ duration: 500, fade: true });

export function RootLayout() {
  const ready = useStartUp();
  const signedIn = useAuthStore((state) => state.isAuthenticated);
  const [splash, setSplash] = useState(true);
  return (
    <View style={styles.window}>
      {ready && (
        <Providers>
          {signedIn && <OrderAlerts />}
          <GuardedStack />
        </Providers>
      )}
      {splash && <AppSplash ready={ready} onDone={() => setSplash(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({ window: { flex: 1 } });
