/*
 * Decides what the bundle editor route shows. The id from the route parameters goes through the
 * access gate to the page, which tries its states in a fixed order: closed page, editor, load
 * error, skeleton. Without an id there is nothing to wait for, so an empty editor opens for a new
 * bundle.
 */
import { useLocalSearchParams } from 'expo-router';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { ErrorState, RetryLine } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonForm, SkeletonSection } from '@/ui/skeleton/layouts';
import '@/texts/catalogue/bundles';
import '@/texts/common';
import { useBundleQuery, useBundlesSettingsQuery } from './api';
import { BundlesGate } from './BundlesGate';
import { Editor } from './Editor';
import { bundleErrorMessage } from './errors';

/**
 * The `key` mounts a new page when the id changes, so that form values of one bundle do not carry
 * over to another.
 */
export function BundleEditorScreen() {
  const id = idParam(useLocalSearchParams().id);
  return (
    <BundlesGate>
      <BundlePage key={id} id={id} />
    </BundlesGate>
  );
}

function BundlePage({ id }: { id: number | null }) {
  const t = useT();
  const locale = useLocale();
  const settings = useBundlesSettingsQuery();
  const { data: bundle, error, isRefetching, refetch } = useBundleQuery(id);
  const failure = error && bundleErrorMessage(error, locale);

  // Only an explicit `false` closes the page. While the settings are loading, or if they fail to
  // load, the editor stays usable.
  if (settings.data?.supported === false)
    return <ClosedPage icon="package" title={t('bundles.unsupportedTitle')} description={t('bundles.unsupportedHelp')} />;
  // If the bundle was loaded once and a re-read fails, keep the form and everything that the user has typed.
  if (!id || bundle)
    return (
      <DashboardFrame>
        {!!failure && <RetryLine message={failure} onRetry={refetch} />}
        <Editor bundle={bundle} />
      </DashboardFrame>
    );
  // This point is reached only with an id and no loaded bundle, so replacing the whole page cannot
  // discard typed text.
  if (failure)
    return (
      <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
        <ErrorState title={t('bundles.loadFailed')} description={failure} onRetry={refetch} />
      </DashboardFrame>
    );
  return (
    <DashboardFrame>
      <SkeletonForm fields={4} />
      <SkeletonSection />
    </DashboardFrame>
  );
}
