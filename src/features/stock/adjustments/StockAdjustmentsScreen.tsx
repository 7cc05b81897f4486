import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getCurrentRoute, getLocalizedRoute } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { useOwnerBranches } from '@/features/operations/branches/useOwnerBranches';
import { idParam } from '@/lib/links/routeParams';
import { itemName } from '@/lib/numbers/quantity';
import { formatDay } from '@/lib/time/dates';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { type CrudAction, CrudActionSheet, CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useIsOutdated } from '@/ui/crud/paging';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useShareCsv } from '@/ui/crud/useShareCsv';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { periodOf } from '@/ui/PeriodPicker';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/periods';
import '@/texts/stock/stock';
import '@/texts/stock/stockAdjustments';
import type { StockAdjustmentRecord } from '../adjustmentRecords';
import { fetchAllAdjustments, useStockAdjustmentsQuery, useStockReasonsQuery } from '../api';
import { StockClosed } from '../StockClosed';
import { AdjustmentDetailModal } from './AdjustmentDetailModal';
import { AdjustmentFilterBar, type FilterValues, filtersOf } from './AdjustmentFilterBar';
import { AdjustmentRow } from './AdjustmentRow';
import { adjustmentValues } from './adjustmentForm';
import { BulkAdjustmentModal } from './BulkAdjustmentModal';
import { bulkValues } from './bulkLines';
import { adjustmentsFile } from './files';
import { NewAdjustmentModal } from './NewAdjustmentModal';
import { useLinkedItem } from './useLinkedItem';

export const StockAdjustmentsScreen = () => (useIsCashier() ? <StockClosed /> : <StockAdjustmentsContent />);

function StockAdjustmentsContent() {
  const t = useT();
  const locale = useLocale();
  const toast = useToast();
  const router = useRouter();
  const params = useLocalSearchParams();
  const [choices, setChoices] = useState<FilterValues>(() => ({
    period: periodOf('thisMonth'),
    search: '',
    branch_id: null,
    opname_id: idParam(params.opname_id),
    transfer_id: idParam(params.transfer_id),
  }));
  const filters = filtersOf(choices);
  const list = useStockAdjustmentsQuery(filters);
  const isOutdated = useIsOutdated(list, filters);
  const reasons = useStockReasonsQuery();
  // If the reasons fail to load, the rows show their codes.
  const names = { reasons: reasons.isLoadingError ? [] : reasons.data, branchName: useOwnerBranches().nameOf };
  const [detail, setDetail] = useState<StockAdjustmentRecord>();
  const [menuRow, setMenuRow] = useState<StockAdjustmentRecord>();
  const [toolsOpen, setToolsOpen] = useState(false);
  const singleForm = useCrudForm(adjustmentValues());
  const bulkForm = useCrudForm(bulkValues());
  const csv = useShareCsv();

  const linkedItem = useLinkedItem();
  const adjust = () =>
    singleForm.open(adjustmentValues(choices.branch_id ?? idParam(params.branch_id), linkedItem.product, linkedItem.variantId));
  const onItemFound = useEffectEvent(() => {
    if (!singleForm.modal.open) return adjust();
    // The user has opened the form while the item was loading, so keep what is typed.
    const { product = null, variantId: variant } = linkedItem;
    if (!singleForm.values.product) singleForm.set({ product, variant });
  });
  const isItemFound = linkedItem.product !== undefined;
  useEffect(() => {
    if (isItemFound) onItemFound();
  }, [isItemFound]);

  function refresh() {
    list.toFirstPage();
    return list.refetch();
  }

  function onSend() {
    // New adjustments are on the first page.
    list.toFirstPage();
    const { key } = choices.period;
    // Recalculate a period such as "this month", because the screen may have been opened before midnight.
    if (key !== 'custom') setChoices((current) => ({ ...current, period: periodOf(key) }));
  }

  async function handleExport() {
    let count = 0;
    const isShared = await csv.share(async () => {
      const rows = await fetchAllAdjustments(filters);
      count = rows.length;
      return adjustmentsFile(rows, filters, names.branchName);
    });
    if (isShared) toast.success(t('stockAdj.exported', { count }));
  }

  const tools: CrudAction[] = [
    { key: 'bulk', icon: 'list', label: t('stockAdj.bulk'), onPress: () => bulkForm.open(bulkValues(choices.branch_id)) },
    { key: 'loss', icon: 'trending-down', label: t('stockAdj.lossReport'), onPress: () => router.push('/stock-loss-report') },
    {
      key: 'export',
      icon: 'download',
      label: t(csv.busy ? 'stockAdj.exporting' : 'stockAdj.exportCsv'),
      disabled: csv.busy || list.rows.length === 0,
      onPress: handleExport,
    },
  ];

  function rowActions(row: StockAdjustmentRecord) {
    const actions: CrudAction[] = [
      { key: 'detail', icon: 'file-text', label: t('stockAdj.viewDetails'), onPress: () => setDetail(row) },
    ];
    const addLink = (key: string, icon: CrudAction['icon'], path: string) =>
      actions.push({ key, icon, label: t(key), onPress: () => router.push(path) });
    if (row.opname_id) addLink('stockAdj.openOpname', 'check-square', `/stock-opname-session?id=${row.opname_id}`);
    if (row.transfer_id) addLink('stockAdj.openTransfer', 'repeat', `/stock-transfer-detail?id=${row.transfer_id}`);
    return actions;
  }

  return (
    <DashboardFrame
      refreshing={list.isRefetching && !list.isPlaceholderData}
      onRefresh={refresh}
      fab={<CrudFab icon="sliders" label={t('stockAdj.adjust')} onPress={adjust} />}
    >
      <BentoTile
        icon="sliders"
        label={getLocalizedRoute(getCurrentRoute('/stock-adjustments'), locale).label}
        value={list.data && !isOutdated ? String(list.total) : '–'}
        unit={t('stockAdj.unit')}
        caption={filters.date_from && `${formatDay(filters.date_from, locale)} → ${formatDay(filters.date_to, locale)}`}
        trailing={<CrudRowMenuButton label={t('stockAdj.moreTools')} onPress={() => setToolsOpen(true)} />}
      />
      <AdjustmentFilterBar value={choices} onChange={(changes) => setChoices((current) => ({ ...current, ...changes }))} />
      <CrudListState
        isLoading={list.isLoading}
        isOutdated={isOutdated}
        error={list.error}
        onRetry={list.retry}
        isEmpty={list.rows.length === 0}
        errorTitle={t('stockAdj.loadFailed')}
        emptyIcon="archive"
        emptyTitle={t('stockAdj.emptyTitle')}
        emptyDescription={t('stockAdj.emptyDescription')}
        emptyActionLabel={t('stockAdj.adjust')}
        onEmptyAction={adjust}
      >
        <BentoRows rows={list.rows} Row={AdjustmentRow} {...names} onEdit={setDetail} onMenu={setMenuRow} />
      </CrudListState>
      <ShowMoreRows list={list} />

      <CrudActionSheet open={toolsOpen} title={t('stockAdj.moreTools')} actions={tools} onClose={() => setToolsOpen(false)} />
      <CrudActionSheet
        open={!!menuRow}
        title={itemName(menuRow?.product_name, menuRow?.variant_name)}
        actions={menuRow ? rowActions(menuRow) : []}
        onClose={() => setMenuRow(undefined)}
      />
      <AdjustmentDetailModal {...names} row={detail} onClose={() => setDetail(undefined)} />
      <NewAdjustmentModal form={singleForm} onSend={onSend} />
      <BulkAdjustmentModal form={bulkForm} onSend={onSend} />
    </DashboardFrame>
  );
}
