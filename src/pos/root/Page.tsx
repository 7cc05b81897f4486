/*
 * Chooses what the till shows while it starts and runs: a skeleton until the session, the shop's
 * look and any left order are known, then either the closed notice or the navigator with the
 * pages. The session's state feeds `useShopLook`, the user's identity feeds `useLeftOrder`, and
 * their results meet in `isReady`. The splash is a separate layer beside this content, so the
 * pages can already mount underneath it while it waits for the same state plus the fonts.
 */
import { NavigationContainer, useNavigationContainerRef } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useMemo, useState } from 'react';
import { onPrimary } from '@/lib/look/colour';
import { useGlobalStore } from '@/pos/data/globalState';
import { identityOf, useUserStore } from '@/pos/data/session';
import { useShopLook } from '@/pos/data/shopLook';
import { isHosted } from '@/pos/host/bridge';
import { PosKit } from '@/pos/kit/PosKit';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { StartupSkeleton } from '@/pos/styles/placeholders/CatalogSkeletons';
import { useThemeLook } from '@/pos/theme/active';
import { T } from '@/pos/theme/mapping';
import { navigationThemeFor } from '@/pos/theme/navigationTheme';
import { BusyLayer } from '@/pos/ui/Loader';
import { ClosedShop } from './ClosedShop';
import { InsetFrame } from './InsetFrame';
import { useNewOrderNotices } from './newOrderNotices';
import { AppSplash, SPLASH_BRAND } from './PosSplash';
import { App, useFontsReady } from './RootStack';
import { useTillSession } from './tillSession';
import { useHardwareBack } from './useHardwareBack';
import { useLeftOrder } from './useLeftOrder';

/** The till. Fills the whole screen, both in the dashboard and as a separate app. */
export function Page() {
  const isSessionKnown = useTillSession();
  const { response, retry } = useShopLook(isSessionKnown);
  const identity = useUserStore(({ user }) => identityOf(user));
  const leftOrder = useLeftOrder(identity);
  const fontsReady = useFontsReady();
  const navigation = useNavigationContainerRef<RootStackParams>();
  // The function form asks `isHosted` once, at the first render. After `onFinish` has set this to
  // false, nothing here sets it back, so the splash shows once per mount.
  const [splash, setSplash] = useState(() => !isHosted());
  useNewOrderNotices();
  useHardwareBack(navigation);

  const shopColor = useGlobalStore(({ state }) => state.color.primary);
  const { theme, primary, faces } = useThemeLook();
  const classic = theme.id === 'classic';
  const pageColor = T('pageBg');
  // The first match wins: the splash's colour while it covers the screen, then the shop's colour
  // while there is no identity, then the theme's page colour. The status bar style is derived from
  // the same value, so both change together.
  const topColor = splash ? SPLASH_BRAND : !identity ? shopColor : classic ? '#EEF2F4' : pageColor;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `navigationThemeFor` also reads the typefaces, from the same store as `useThemeLook`
  const navigationTheme = useMemo(
    () => navigationThemeFor(theme, primary, pageColor) ?? undefined,
    [theme, primary, pageColor, faces],
  );

  // A shop whose response has no truthy status still counts as ready. Otherwise the splash would
  // stay and hide the closed notice with its retry.
  const isReady = isSessionKnown && !!response && !leftOrder.isSearching;
  return (
    <PosKit>
      <StatusBar animated style={onPrimary(topColor) === '#000000' ? 'dark' : 'light'} />
      <InsetFrame topColor={topColor} bottomColor={classic ? '#FCFCFB' : pageColor}>
        {!isReady ? (
          <StartupSkeleton />
        ) : !response.status ? (
          <ClosedShop reason={response.message} onRetry={retry} />
        ) : (
          // A new key after each sign-in closes all open pages.
          <NavigationContainer
            key={leftOrder.key}
            ref={navigation}
            initialState={leftOrder.initialState}
            onReady={leftOrder.markOpened}
            theme={navigationTheme}
            documentTitle={{ enabled: false }}
          >
            <App />
          </NavigationContainer>
        )}
        <BusyLayer />
      </InsetFrame>
      {splash && <AppSplash ready={isReady && fontsReady} onFinish={() => setSplash(false)} />}
    </PosKit>
  );
}
