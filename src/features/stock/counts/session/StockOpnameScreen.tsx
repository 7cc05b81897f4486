import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import { FormButton, StickyActionBar } from '@/ui/crud/PageActions';
import { ErrorState, RetryLine } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonList, SkeletonRows, SkeletonSection } from '@/ui/skeleton/layouts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/counts';
import '@/texts/crud';
import { StockClosed } from '../../StockClosed';
import { useOpnameReviewQuery, useStockOpnameQuery } from '../api';
import { isOpnameOpen, type StockOpnameLine, type StockOpnameRecord } from '../records';
import { CountTab } from './CountTab';
import { NotIncluded } from './NotIncluded';
import { ReviewTab } from './ReviewTab';
import { SaveButton } from './SaveBar';
import { SessionHeader } from './SessionHeader';
import { useCountSaver } from './useCountSaver';
import { useSessionActions } from './useSessionActions';

const TABS = ['count', 'review'] as const;
type Tab = (typeof TABS)[number];

export function StockOpnameScreen() {
  const t = useT();
  const id = idParam(useLocalSearchParams().id);
  if (useIsCashier()) return <StockClosed />;
  if (!id)
    return <ClosedPage heading={t('opname.detailTitle')} icon="check-square" title={t('opname.notFound')} description="" />;
  return <StockOpnameContent key={id} id={id} />;
}

function StockOpnameContent({ id }: { id: number }) {
  const t = useT();
  const query = useStockOpnameQuery(id);
  if (query.data) return <Session opname={query.data} query={query} />;
  return (
    <DashboardFrame>
      {query.error ? (
        <ErrorState title={t('opname.loadOneFailed')} description={query.error.message} onRetry={query.refetch} />
      ) : (
        <>
          <SkeletonSection>
            <SkeletonRows count={2} withIcon={false} />
          </SkeletonSection>
          <SkeletonList count={4} withMedia={false} />
        </>
      )}
    </DashboardFrame>
  );
}

function Session({ opname, query }: { opname: StockOpnameRecord; query: ReturnType<typeof useStockOpnameQuery> }) {
  const t = useT();
  const toast = useToast();
  const { id, status } = opname;
  const isOpen = isOpnameOpen(status);
  const saver = useCountSaver(id, status);
  const [view, setView] = useState<{ tab: Tab; recount?: string }>();
  const tab = view?.tab ?? (isOpen ? 'count' : 'review');
  const review = useOpnameReviewQuery(id, { filter: 'changes' }, tab === 'review').data?.pages[0];
  const actions = useSessionActions(opname, saver, tab === 'review' ? review : undefined);

  async function switchTab(next: Tab) {
    const { edits } = saver.store.getState();
    if (next === 'review' && !(await saver.flushCounts())) return toast.error(t('opname.save.error'));
    // If the user has gone on counting during the save, the review would replace a field with a half-typed count.
    if (edits === saver.store.getState().edits) setView({ tab: next });
  }
  const recount = ({ barcode, sku, product_name }: StockOpnameLine) =>
    setView({ tab: 'count', recount: barcode || sku || product_name });

  function footer() {
    if (tab === 'count')
      return (
        isOpen && (
          <>
            <SaveButton saver={saver} />
            <FormButton label={t('opname.toReview')} onPress={() => switchTab('review')} style={styles.filling} />
          </>
        )
      );
    if (status === 'FINALIZED')
      return <Button label={t('opname.viewAdjustments')} onPress={actions.viewAdjustments} style={styles.filling} />;
    return (
      status === 'COUNTING' && (
        <>
          <Button variant="surface" label={t('opname.keepCounting')} onPress={() => switchTab('count')} />
          <Button
            label={t('opname.finalize')}
            disabled={!actions.canFinalize}
            onPress={actions.askToFinalize}
            style={styles.filling}
          />
        </>
      )
    );
  }
  const buttons = footer();

  return (
    <DashboardFrame
      refreshing={query.isRefetching}
      onRefresh={query.refetch}
      footer={buttons && <StickyActionBar>{buttons}</StickyActionBar>}
    >
      {!!query.error && <RetryLine message={t('crud.notRefreshed')} onRetry={query.refetch} />}
      <SessionHeader opname={opname} />
      <NotIncluded id={id} saver={saver} />
      <View style={styles.tabs}>
        <ChipTabs options={TABS.map((key) => ({ key, label: t(`opname.tab.${key}`) }))} value={tab} onChange={switchTab} />
        <CrudRowMenuButton onPress={actions.openMenu} />
      </View>
      {isOpen && <Txt v="small">{t(`opname.step.${tab}`)}</Txt>}
      {tab === 'count' ? (
        <CountTab id={id} saver={saver} isWritable={isOpen} initialSearch={view?.recount ?? ''} />
      ) : (
        <ReviewTab key={status} opname={opname} onRecount={recount} />
      )}
      {actions.sheets}
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  filling: { flex: 1 },
});
