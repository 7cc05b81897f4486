/*
 * Shows a full-page error message with two ways out: leave the page, or try it again. The router's
 * error boundary supplies the error and the `retry` function.
 */
import { type ErrorBoundaryProps, router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { DashboardKit } from '@/core/theme/DashboardKit';
import { useTheme } from '@/core/theme/themeColors';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { reloadIfFileMissing } from '@/platform/net/reloadIfFileMissing';
import '@/texts/common';
import '@/texts/shell';

/** Replaces a page that threw an error. `CrashedPage` provides its own theme, because the usual provider may have failed. */
export function CrashedPage({ error, retry }: Pick<ErrorBoundaryProps, 'retry'> & { error: unknown }) {
  const t = useT();
  const { background } = useTheme();
  // A page opened directly from a link may have no page before it, so the home page replaces it in
  // that case.
  const leavePage = () => (router.canGoBack() ? router.back() : router.replace('/'));
  // A true result from `reloadIfFileMissing` skips `retry`; otherwise `retry` renders the page
  // again. `background` is read above `DashboardKit`, so it does not come from the kit rendered
  // here.
  return (
    <DashboardKit>
      <View style={[styles.page, { backgroundColor: background }]}>
        <EmptyState
          icon="alert-triangle"
          title={t('shell.crashed')}
          subtitle={t('shell.crashedHint')}
          action={
            <View style={styles.actions}>
              <Button label={t('common.back')} variant="soft" onPress={leavePage} />
              <Button label={t('common.retry')} onPress={() => reloadIfFileMissing(error) || retry()} />
            </View>
          }
        />
      </View>
    </DashboardKit>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center' },
  actions: { flexDirection: 'row', gap: 10 },
});
