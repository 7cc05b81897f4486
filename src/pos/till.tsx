import { registerRootComponent } from 'expo';
import * as SplashScreen from 'expo-splash-screen';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { installErrorReporter } from '@/lib/net/errorReporter';
import apiRoot from './data/apiRoot';
import { Page } from './root/Page';

installErrorReporter({ endpoint: `${apiRoot.API_URL}api/client-errors`, app: 'pos' });
// The system's splash stays until the till's own is drawn.
SplashScreen.preventAutoHideAsync().catch(() => {});

// A till on a counter keeps no diary.
if (!__DEV__) console.log = console.debug = console.info = () => {};

/** The till alone, on a device of its own. */
const Till = () => (
  <SafeAreaProvider>
    <Page />
  </SafeAreaProvider>
);

registerRootComponent(Till);
