import { useQueryClient } from '@tanstack/react-query';
import { Redirect, useRouter } from 'expo-router';
import { type ComponentType, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useIsOwner } from '@/core/shop/roles';
import { useTheme } from '@/core/theme/themeColors';
import { loadPos } from '@/pos/loadPos';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { dashboardHost, onLeavingPos } from './dashboardHost';
import '@/texts/common';
import '@/texts/home/posEntry';

/** The till on the owner's own session. Staff sign in at a till of their own. */
export const OwnerPosScreen = () => (useIsOwner() ? <OwnersTill /> : <Redirect href="/" />);

function OwnersTill() {
  const t = useT();
  const { accent, background } = useTheme();
  const cache = useQueryClient();
  const router = useRouter();
  const [load, setLoad] = useState(() => loadPos(dashboardHost));
  const [till, setTill] = useState<{ Page?: ComponentType; failed?: boolean }>({});

  useEffect(() => {
    let open = true;
    load.then(
      (Page) => open && setTill({ Page }),
      () => open && setTill({ failed: true }),
    );
    return () => {
      open = false;
    };
  }, [load]);

  const retry = () => {
    setTill({});
    setLoad(loadPos(dashboardHost));
  };

  useEffect(
    () =>
      onLeavingPos(() => {
        // After a sign-out there is no page to go back to, and nobody to read for.
        if (!useAuthStore.getState().isAuthenticated) return;
        // What was sold at the till shows in the dashboard at once.
        cache.invalidateQueries();
        if (router.canGoBack()) router.back();
        else router.replace('/');
      }),
    [cache, router],
  );

  if (till.Page) return <till.Page />;
  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      {till.failed ? (
        <ErrorState title={t('posEntry.failed')} description={t('posEntry.failedHint')} onRetry={retry} />
      ) : (
        <ActivityIndicator color={accent} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
