/*
 * Shows the transfers as a searchable list with status tabs, a tile that counts those in transit,
 * and a menu of actions for each row. The tab, the search text and the choices of the filter sheet
 * are separate states that are combined into one `filters` object, which feeds both the list and
 * the CSV export. Access decides the rest: managers get the filters, the export and the button for
 * a new transfer, while cashiers get fewer tabs and a narrower view of what is in transit.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { readAgain } from '@/core/api/readAgain';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Chip } from '@/kit/Chip';
import { num } from '@/lib/numbers/number';
import { todayInZone } from '@/lib/time/dates';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { useShareCsv } from '@/ui/crud/useShareCsv';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import '@/texts/stock/transfers';
import type { TransferAccess } from '../access';
import { fetchAllStockTransfers, transferKeys, useStockTransfersQuery, useTransferPages } from '../api';
import type { StockTransferRecord } from '../records';
import { allowedActions } from '../status';
import { transfersCsv } from '../transferFiles';
import { useCancelTransfer } from '../useCancelTransfer';
import { useTransferWords } from '../useTransferWords';
import { countChosen, type FilterValues, filtersOf, NO_FILTERS } from './listFilters';
import { TransferFilterSheet } from './TransferFilterSheet';
import { TransferRow } from './TransferRow';

/** The tabs of the list. Each has the statuses that it requests and the key of its label. */
const ALL = ['', 'xfer.tab.all'];
/**
 * One tab can request several statuses, joined by a comma. The whole text is also the key of the
 * tab.
 */
const RECEIVED = ['RECEIVED,PARTIALLY_RECEIVED', 'xfer.tab.received'];
const MANAGER_TABS = [
  ALL,
  ['DRAFT', 'xfer.status.DRAFT'],
  ['IN_TRANSIT', 'xfer.status.IN_TRANSIT'],
  RECEIVED,
  ['CANCELED', 'xfer.status.CANCELED'],
];
/**
 * The order matters, because the first tab is the one selected at the start: cashiers begin with
 * the incoming transfers, managers with all.
 */
const CASHIER_TABS = [['IN_TRANSIT', 'xfer.tab.incoming'], RECEIVED, ALL];

export function TransferList({ access }: { access: TransferAccess }) {
  const { t, failureText } = useTransferWords();
  const cache = useQueryClient();
  const router = useRouter();
  const zone = useShopTimezone();
  const { canManage } = access;
  const tabs = (canManage ? MANAGER_TABS : CASHIER_TABS).map(([key, label]) => ({ key, label: t(label) }));

  // Read only on the first render. If `canManage` changed later, the tabs would change but the
  // selected status would stay.
  const [status, setStatus] = useState(tabs[0].key);
  const [typedSearch, setTypedSearch] = useState('');
  // `NO_FILTERS` leaves out `date_field`, which the type requires, so the starting value is added
  // here.
  const [choices, setChoices] = useState<FilterValues>({ ...NO_FILTERS, date_field: 'created' });
  const [areFiltersOpen, setFiltersOpen] = useState(false);
  // The transfer whose menu is open. Undefined closes the sheet, so no separate flag is needed.
  const [menuTransfer, setMenuTransfer] = useState<StockTransferRecord>();

  // Of the transfers in transit, show cashiers only those to their own branch. Cashiers cannot receive any other transfers.
  const incomingFilter = canManage ? undefined : { to_branch_id: access.cashierBranchId };
  // Later entries win, so for a cashier the own branch replaces any `to_branch_id` from the
  // choices. It applies only to the transit tab; the other tabs are not narrowed here. The search
  // follows 300 ms after the last keystroke, while tabs and choices take effect at once.
  const filters = {
    ...filtersOf(choices),
    status,
    search: useDebouncedValue(typedSearch, 300),
    ...(status === 'IN_TRANSIT' && incomingFilter),
  };
  const list = useTransferPages(filters);
  // A query of its own, so the tile keeps counting the transfers in transit whatever tab, search
  // or filter the list uses. It takes the same branch limit as the transit tab, so for a cashier
  // the two agree on whose transfers count.
  const inTransit = useStockTransfersQuery({ status: 'IN_TRANSIT', ...incomingFilter }, 1, 1);
  // Stays undefined until there is data, and the tile then shows a dash without a caption. A real
  // 0 is kept apart from that: it shows as 0 with the caption for none.
  const count = inTransit.data && num(inTransit.data.meta.item_total ?? inTransit.data.rows.length);
  const cancel = useCancelTransfer(list.toFirstPage);
  const csvExport = useShareCsv();

  // Fetches with the same filters as the list, not just the rows loaded so far. A failure is
  // rethrown as a new Error with the translated text, so that this is the message `share`
  // receives.
  const exportList = () =>
    csvExport.share(async () => ({
      name: `stock-transfers-${todayInZone(zone)}.csv`,
      text: transfersCsv(await fetchAllStockTransfers(filters).catch((error) => Promise.reject(new Error(failureText(error))))),
    }));

  const openForm = () => router.push('/stock-transfer-form');
  const openTransfer = ({ id }: StockTransferRecord) => router.push(`/stock-transfer-detail?id=${id}`);

  // Builds the menu for one transfer. Opening is offered for every transfer, and the other entries
  // depend on what `allowedActions` permits for its status and this user.
  function actionsOf(transfer: StockTransferRecord): CrudAction[] {
    const allowed = allowedActions(transfer, access);
    // Leads to the same page as opening does, with an extra parameter that names the action.
    const receive = () => router.push(`/stock-transfer-detail?id=${transfer.id}&action=receive`);
    const edit = () => router.push(`/stock-transfer-form?id=${transfer.id}`);
    const actions: (CrudAction | false)[] = [
      { key: 'open', icon: 'eye', label: t('xfer.menu.open'), onPress: () => openTransfer(transfer) },
      allowed.receive && { key: 'receive', icon: 'inbox', label: t('xfer.menu.receive'), onPress: receive },
      allowed.editOrSend && { key: 'edit', icon: 'edit', label: t('xfer.menu.edit'), onPress: edit },
      allowed.cancel && {
        key: 'cancel',
        icon: 'x-circle',
        label: t('xfer.action.cancel'),
        danger: true,
        // Only asks. The answer is given in `cancel.dialog`, which therefore has to stay rendered
        // at the end of the page.
        onPress: () => cancel.ask(transfer),
      },
    ];
    // Entries that are not allowed are false at this point, and the sheet must get real actions
    // only.
    return actions.filter((action) => !!action);
  }

  /** Goes to the first page and re-reads it, because new transfers appear there. */
  function refresh() {
    // Going back comes first. `transferKeys.all` is then passed on rather than the key of one
    // query, so the count on the tile is meant to be read again along with the list.
    list.toFirstPage();
    readAgain(cache, transferKeys.all);
  }

  // The tile doubles as a shortcut to the transit tab. Both roles have a tab with that status, so
  // the selection always matches one of the chips.
  return (
    <DashboardFrame
      refreshing={list.isRefetching}
      onRefresh={refresh}
      fab={canManage && <CrudFab label={t('xfer.new')} onPress={openForm} />}
    >
      <BentoTile
        icon="truck"
        tone={count ? 'warning' : 'surface'}
        label={t(canManage ? 'xfer.tile.onTheWay' : 'xfer.tile.toReceive')}
        value={String(count ?? '–')}
        unit={t('xfer.tile.unit')}
        caption={count === undefined ? null : t(count ? 'xfer.tile.some' : 'xfer.tile.none')}
        onPress={() => setStatus('IN_TRANSIT')}
      />
      <BentoSearch value={typedSearch} onChangeText={setTypedSearch} placeholder={t('xfer.searchPlaceholder')} />
      <FilterChips options={tabs} value={status} onChange={setStatus} />
      {canManage && (
        <View style={styles.tools}>
          <Chip
            icon="sliders"
            label={t('xfer.filters')}
            count={countChosen(choices) || null}
            active={countChosen(choices) > 0}
            onPress={() => setFiltersOpen(true)}
          />
          <Chip icon="download" label={t(csvExport.busy ? 'xfer.exporting' : 'xfer.export')} onPress={exportList} />
        </View>
      )}
      <CrudListState
        isLoading={list.isLoading}
        error={list.error}
        errorTitle={t('xfer.loadFailed')}
        onRetry={list.retry}
        isEmpty={list.rows.length === 0}
        emptyIcon="repeat"
        emptyTitle={t(!canManage && status === 'IN_TRANSIT' ? 'xfer.incomingEmpty' : 'xfer.emptyTitle')}
        {...(canManage && {
          emptyDescription: t('xfer.emptyDescription'),
          emptyActionLabel: t('xfer.new'),
          onEmptyAction: openForm,
        })}
      >
        <BentoRows rows={list.rows} Row={TransferRow} onEdit={openTransfer} onMenu={setMenuTransfer} />
      </CrudListState>
      <ShowMoreRows list={list} uncounted />

      <CrudActionSheet
        open={!!menuTransfer}
        title={menuTransfer?.transfer_no}
        actions={menuTransfer ? actionsOf(menuTransfer) : []}
        onClose={() => setMenuTransfer(undefined)}
      />
      <TransferFilterSheet
        open={areFiltersOpen}
        choices={choices}
        branches={access.branchOptions}
        onChange={(changes) => setChoices((current) => ({ ...current, ...changes }))}
        onClose={() => setFiltersOpen(false)}
      />
      {cancel.dialog}
    </DashboardFrame>
  );
}

/**
 * Wrapping lets the export chip move to a second line when the labels are too long for one.
 */
const styles = StyleSheet.create({ tools: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
