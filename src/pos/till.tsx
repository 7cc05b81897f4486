import { registerRootComponent } from 'expo';
import * as SplashScreen from 'expo-splash-screen';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { installErrorReporter } from '@/lib/net/errorReporter';
import apiRoot from './data/apiRoot';
import { Page } from './root/Page';

installErrorReporter({ endpoint: `${apiRoot.API_URL}api/client-errors`, app: 'pos' });
// Keep the system's splash screen until the till shows its own.
SplashScreen.preventAutoHideAsync().catch(() => {});

// A release build logs only warnings and errors.
if (!__DEV__) console.log = console.debug = console.info = () => {};

/** The till as an app of its own, without the dashboard. */
const Till = () => (
  <SafeAreaProvider>
    <Page />
  </SafeAreaProvider>
);

registerRootComponent(Till);
