/*
 * Lists the bundles with tabs, a search, pages and a button that refreshes stale prices. One view
 * state holds the tab, search and page, and the list query is derived from it, with the search
 * text delayed. The settings query decides whether bundles are supported; if they are not, an
 * explanation replaces the filters and the list. Rows and the create buttons lead to the same
 * editor route, with or without an id.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Txt } from '@/kit/Txt';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { Pager, useIsOutdated } from '@/ui/crud/paging';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/bundles';
import { useBundlesQuery, useBundlesSettingsQuery, useRepriceMutation } from './api';
import { BundleRow } from './BundleRow';
import { BundlesGate } from './BundlesGate';
import { STOCK_MODES } from './bundleRecord';
import { bundleErrorMessage } from './errors';

/**
 * Each pair is a tab key and its text key. The keys VIRTUAL and ASSEMBLED must equal the stock
 * modes, because the query finds its mode by comparing the two.
 */
const TABS = [
  ['all', 'bundles.tab.all'],
  ['VIRTUAL', 'bundles.mode.VIRTUAL'],
  ['ASSEMBLED', 'bundles.mode.ASSEMBLED'],
  ['unavailable', 'bundles.tab.unavailable'],
];

export const BundlesScreen = () => (
  <BundlesGate>
    <Bundles />
  </BundlesGate>
);

function Bundles() {
  const t = useT();
  const toast = useToast();
  const router = useRouter();
  const locale = useLocale();
  const translateError = useErrorTranslator(bundleErrorMessage);
  const reprice = useRepriceMutation();
  const repricing = useOneAtATime();
  // The three values are set together because a new tab or search must also return to page 1: page
  // 3 of the old result may not exist in the new one.
  const [{ tab, search, page }, setView] = useState({ tab: 'all', search: '', page: 1 });

  const settings = useBundlesSettingsQuery();
  // Counts as supported until the settings say otherwise, so the list query need not wait for
  // them.
  const supported = settings.data?.supported !== false;
  // The field shows `search` at once, while the query and the empty state use the text that has
  // been stable for 400 ms.
  const searchTerm = useDebouncedValue(search, 400);
  // The tab 'VIRTUAL' gives that mode. The tabs 'all' and 'unavailable' match no mode and give an
  // empty filter; 'unavailable' is passed as a separate flag instead.
  const stockMode = STOCK_MODES.find((mode) => mode === tab) ?? '';
  const list = useBundlesQuery({ page, limit: 20, search: searchTerm, stockMode, unavailable: tab === 'unavailable' }, supported);
  const isOutdated = useIsOutdated(list, { tab });
  // The defaults cover the time before the first answer: no rows, no summary and a single page.
  const { rows = [], summary, totalPages = 1 } = list.data ?? {};
  // Waiting for the settings as well keeps the skeleton in place until it is known whether the
  // list or the explanation belongs here.
  const isLoading = list.isLoading || settings.isLoading;

  // The missing id makes the editor start a new bundle.
  const openNew = () => router.push('/bundle-editor');
  const showPage = (page: number) => setView({ tab, search, page });
  // The result of `reprice` fills the placeholders of the success text, so the toast can appear
  // only after the back end has answered. `repricing.busy` disables the button in the meantime.
  const refreshPrices = () =>
    repricing
      .run(async () => toast.success(t('bundles.repriced', await reprice())))
      .catch((error) => toast.error(bundleErrorMessage(error, locale)));

  // Without support, pull-to-refresh and the create button are switched off. The price button
  // appears only if the summary counts at least one stale price, and its label carries that count.
  return (
    <DashboardFrame
      refreshing={list.isRefetching}
      onRefresh={supported ? list.refetch : undefined}
      fab={<CrudFab label={t('bundles.new')} disabled={!supported} onPress={openNew} />}
    >
      <SectionCard title={getRouteText('/bundles', locale)?.label ?? 'Bundles'} subtitle={t('bundles.subtitle')}>
        {supported && !!summary && <Txt v="small">{t('bundles.summary', { ...summary, out: summary.out_of_stock })}</Txt>}
        {!!summary && summary.price_stale > 0 && (
          <Button
            size="sm"
            variant="soft"
            label={t('bundles.refreshPrices', { count: summary.price_stale })}
            disabled={repricing.busy}
            onPress={refreshPrices}
          />
        )}
      </SectionCard>

      {supported ? (
        <>
          <SectionCard title={t('bundles.list')}>
            <FilterChips
              options={TABS.map(([key, label]) => ({ key, label: t(label) }))}
              value={tab}
              onChange={(tab) => setView({ tab, search, page: 1 })}
            />
            <BentoSearch
              value={search}
              onChangeText={(search) => setView({ tab, search, page: 1 })}
              placeholder={t('bundles.search')}
            />
          </SectionCard>
          <CrudListState
            isLoading={isLoading}
            isOutdated={isOutdated}
            skeletonCount={4}
            error={translateError(list.error)}
            errorTitle={t('bundles.loadFailed')}
            onRetry={list.refetch}
            isEmpty={rows.length === 0}
            search={searchTerm}
            emptyIcon="gift"
            emptyTitle={t('bundles.emptyTitle')}
            emptyDescription={t('bundles.emptyHelp')}
            emptyActionLabel={t('bundles.new')}
            onEmptyAction={openNew}
          >
            <BentoRows rows={rows} Row={BundleRow} onOpen={(id) => router.push(`/bundle-editor?id=${id}`)} />
          </CrudListState>
          {/* Show the page buttons even if the current page is empty or failed, so that the user can go back. */}
          {!isLoading && (rows.length > 0 || page > 1) && <Pager page={page} pages={totalPages} onPage={showPage} />}
        </>
      ) : (
        <SectionCard title={t('bundles.unsupportedTitle')}>
          <EmptyState icon="package" title={t('bundles.unsupportedTitle')} description={t('bundles.unsupportedHelp')} />
        </SectionCard>
      )}
    </DashboardFrame>
  );
}
