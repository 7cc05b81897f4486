import { useQueryClient } from '@tanstack/react-query';
import { Redirect, useIsFocused, useNavigation, useRouter } from 'expo-router';
import { type ComponentType, useEffect, useLayoutEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useIsOwner } from '@/core/shop/roles';
import { useTheme } from '@/core/theme/themeColors';
import { onBackButton } from '@/platform/input/backButton';
import { loadPos } from '@/pos/loadPos';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { dashboardHost, onLeavingPos } from './dashboardHost';
import '@/texts/common';
import '@/texts/home/posEntry';

/** Opens the till with the owner's session. Staff sign in at their own till. */
export function OwnerPosScreen() {
  const isOwner = useIsOwner();
  const isTillOpen = useReturnToOpenTill();
  if (isTillOpen) return null;
  return isOwner ? <OwnersTill /> : <Redirect href="/" />;
}

/** If a till is already open, closes the pages above that till, such as the page of a tapped notification. */
function useReturnToOpenTill(): boolean {
  const router = useRouter();
  const navigation = useNavigation();
  const [pagesAbove] = useState(() => {
    const { routes, index } = navigation.getState() ?? { routes: [], index: 0 };
    return index - routes.findIndex(({ name }) => name === 'pos');
  });
  useLayoutEffect(() => {
    if (pagesAbove > 0) router.dismiss(pagesAbove);
  }, [pagesAbove, router]);
  return pagesAbove > 0;
}

function OwnersTill() {
  const t = useT();
  const { accent, background } = useTheme();
  const cache = useQueryClient();
  const router = useRouter();
  const navigation = useNavigation();
  const [pagePromise, setPagePromise] = useState(() => loadPos(dashboardHost));
  const [till, setTill] = useState<{ Page?: ComponentType; failed?: boolean }>({});

  useEffect(() => {
    let isMounted = true;
    pagePromise.then(
      (Page) => isMounted && setTill({ Page }),
      () => isMounted && setTill({ failed: true }),
    );
    return () => {
      isMounted = false;
    };
  }, [pagePromise]);

  const retry = () => {
    setTill({});
    setPagePromise(loadPos(dashboardHost));
  };

  useEffect(
    () =>
      onLeavingPos(() => {
        // After a sign-out, there is no page to go back to and nothing to re-read.
        if (!useAuthStore.getState().isAuthenticated) return;
        // Re-read everything, so that the dashboard shows the till's sales at once.
        cache.invalidateQueries();
        // Close this page, even if another page is above it.
        if (router.canGoBack()) navigation.dispatch({ type: 'GO_BACK', target: navigation.getState()?.key });
        else router.replace('/');
      }),
    [cache, navigation, router],
  );

  if (till.Page)
    return (
      <>
        <till.Page />
        <CoveredTillBackButton />
      </>
    );
  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      {till.failed ? (
        <ErrorState
          title={t('posEntry.failed')}
          description={t('posEntry.failedHint')}
          retryLabel={t('common.retry')}
          onRetry={retry}
        />
      ) : (
        <ActivityIndicator color={accent} />
      )}
    </View>
  );
}

/** While another page is above the till, the back button closes that page. Without this, the till would handle the button. */
function CoveredTillBackButton() {
  const router = useRouter();
  const isCovered = !useIsFocused();
  useEffect(() => {
    if (!isCovered) return;
    return onBackButton(() => {
      router.back();
      return true;
    });
  }, [isCovered, router]);
  return null;
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
