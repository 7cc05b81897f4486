/*
 * Lists the products and ingredients that are out of stock or low, with totals, filters and a menu
 * for each row. The chosen branch goes into the query and loads a new summary, while the status
 * chips and the search only narrow the rows that are already loaded. Those rows are sorted,
 * filtered, cut into pages and then drawn. Pressing a row stores it as the chosen alert, which
 * opens the action sheet until it is cleared.
 */
import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useIsOwner } from '@/core/shop/roles';
import { useOwnerBranches } from '@/features/operations/branches/useOwnerBranches';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { withUnit } from '@/lib/numbers/quantity';
import { BentoIconChip, BentoNote, BentoSearch } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow, BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { CrudFab } from '@/ui/crud/PageActions';
import { useLoadMore } from '@/ui/crud/paging';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/stock/stock';
import '@/texts/stock/stockAlerts';
import { isOutOfStock, type StockAlertSummary, useStockAlertsQuery } from '@/features/catalogue/products/stockAlertsApi';
import { type AlertStatus, type AlertWithId, adjustPath, alertTitle, filterAlerts, sortedAlerts } from './alertRows';
import { BranchSelect } from './BranchSelect';

/**
 * Empty parts are dropped before joining, so a row without a variant or unit gets no stray bullet:
 * ('Tea', null) gives "Tea".
 */
const joinWithBullets = (...parts: unknown[]) => parts.filter(Boolean).join(' • ');

export function StockAlertsScreen() {
  const t = useT();
  const router = useRouter();
  const isOwner = useIsOwner();
  const { nameOf } = useOwnerBranches();
  // Null stands for all branches, which is also what clearing the branch field sets.
  const [branchId, setBranchId] = useState<number | null>(null);
  const [status, setStatus] = useState<AlertStatus>('all');
  const [search, setSearch] = useState('');
  // The whole row is kept, not just its id, because the sheet needs its title, its variant and the
  // path for an adjustment.
  const [chosenAlert, setChosenAlert] = useState<AlertWithId>();
  const { data: summary, error, isLoading, isRefetching, refetch } = useStockAlertsQuery(branchId);
  // Sorting depends on the summary alone, so typing in the search does not sort the rows again.
  const rows = useMemo(() => sortedAlerts(summary?.rows ?? []), [summary]);
  // The filters run before the rows are cut for paging, so a search also finds alerts that are not
  // on the screen yet. The list in brackets names everything that changes which rows are shown. A
  // new filter has to be added there too.
  const { visible, button } = useLoadMore(filterAlerts(rows, status, search), 20, [search, status, branchId]);

  // Shared by the floating button and the row menu. It opens the stock-in page without a product,
  // unlike the adjustment action, whose path is built from the row.
  const restock = { icon: 'inbox', label: t('stockAlerts.recordStockIn'), onPress: () => router.push('/stock-in') } as const;
  const rowActions = (row: AlertWithId): CrudAction[] => [
    { key: 'restock', ...restock },
    { key: 'adjust', icon: 'sliders', label: t('stockAdj.adjust'), onPress: () => router.push(adjustPath(row)) },
  ];

  // The counts on the chips come from the summary, so they do not shrink while the user searches.
  // They stay undefined until it has loaded. The empty state looks at `visible` to decide whether
  // to appear but at `rows` to choose its words, which separates "nothing matches" from "no alerts
  // at all". Both ways to press a row open the same sheet, as an alert itself has nothing to edit.
  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch} fab={<CrudFab {...restock} />}>
      <Totals summary={summary} />
      <BranchSelect
        label={t('stockAlerts.branch')}
        noneText={t('stockAlerts.allBranches')}
        value={branchId}
        onChange={setBranchId}
      />
      <BentoSearch value={search} onChangeText={setSearch} placeholder={t('stockAlerts.searchPlaceholder')} />
      <ChipTabs
        scroll
        options={[
          { key: 'all', label: t('stockAlerts.filterAll'), count: summary && summary.totalOut + summary.totalLow },
          { key: 'out', label: t('stockAlerts.filterOut'), count: summary?.totalOut, tone: 'danger' },
          { key: 'low', label: t('stockAlerts.filterLow'), count: summary?.totalLow, tone: 'warning' },
        ]}
        value={status}
        onChange={setStatus}
      />
      <CrudListState
        isLoading={isLoading}
        error={error}
        errorTitle={t('stockAlerts.loadFailed')}
        onRetry={refetch}
        isEmpty={visible.length === 0}
        emptyIcon="archive"
        emptyTitle={t(rows.length > 0 ? 'stockAlerts.noMatchTitle' : 'stockAlerts.emptyTitle')}
        emptyDescription={t(rows.length > 0 ? 'stockAlerts.noMatchDescription' : 'stockAlerts.emptyDescription')}
      >
        <BentoRows rows={visible} Row={AlertRow} branchName={nameOf} onEdit={setChosenAlert} onMenu={setChosenAlert} />
      </CrudListState>
      {button}
      {isOwner ? (
        <BentoList>
          <BentoRow
            leading={<BentoIconChip icon="sliders" />}
            title={t('stockAlerts.setLimit')}
            lines={[t('stockAlerts.thresholdHint')]}
            onPress={() => router.push('/shop-profile')}
          />
        </BentoList>
      ) : (
        <BentoNote>{t('stockAlerts.thresholdHint')}</BentoNote>
      )}

      <CrudActionSheet
        open={!!chosenAlert}
        title={chosenAlert && joinWithBullets(alertTitle(chosenAlert), chosenAlert.variant_name)}
        actions={chosenAlert ? rowActions(chosenAlert) : []}
        onClose={() => setChosenAlert(undefined)}
      />
    </DashboardFrame>
  );
}

/**
 * Products that are out of stock outrank those that are low: 2 out and 3 low give a "danger" tile
 * with the value 5, and 0 out and 3 low give a "warning" tile with 3. Without a summary the counts
 * fall back to 0 for the tone, but the value is a dash and the caption is left out, so loading
 * does not look like "all is well".
 */
function Totals({ summary }: { summary?: StockAlertSummary }) {
  const t = useT();
  const { totalOut: out = 0, totalLow: low = 0 } = summary ?? {};
  return (
    <BentoTile
      tone={out > 0 ? 'danger' : low > 0 ? 'warning' : 'surface'}
      icon={out > 0 ? 'shopping-cart' : 'trending-down'}
      label={t('stockAlerts.needRestock')}
      value={summary ? String(out + low) : '–'}
      unit={t('stockAlerts.unit')}
      caption={summary && (out + low > 0 ? t('stockAlerts.summary', { out, low }) : t('stockAlerts.allAbove'))}
    />
  );
}

/**
 * `branchName` is taken out of the props, and the rest is passed on to `MenuRow` unchanged,
 * including the press handlers.
 */
function AlertRow({ branchName, ...props }: MenuRowProps<AlertWithId> & { branchName: (id?: number | null) => string }) {
  const t = useT();
  const { color } = useUi();
  const { row } = props;
  // An alert is either out or low, so this one flag decides the icon, the colour and the badge
  // together.
  const isOut = isOutOfStock(row);
  const tone = isOut ? 'danger' : 'warning';
  const unit = row.ingredient_unit;
  const qtyText = (value: number) => withUnit(String(num(value)), unit);
  // Only a row with an ingredient unit gets the ingredient label in its first line. The stock line
  // is an element inside an array, so it needs a key.
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon={isOut ? 'shopping-cart' : 'trending-down'} tone={tone} size={36} />}
      title={alertTitle(row)}
      lines={[
        joinWithBullets(unit && `${t('ingredientMode.badge')} (${unit})`, row.variant_name, branchName(row.branch_id)),
        <Txt key="stock" v="small" color={color[tone]} numberOfLines={2}>
          {t('stockAlerts.stockLine', { stock: qtyText(row.stock), threshold: qtyText(row.threshold) })}
        </Txt>,
      ]}
      badge={<StatusChip label={t(isOut ? 'stockAlerts.out' : 'stockAlerts.low')} tone={tone} />}
    />
  );
}
