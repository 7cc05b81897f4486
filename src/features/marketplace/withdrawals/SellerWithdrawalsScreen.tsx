/*
 * Lists the payout requests of sellers and lets the owner approve, pay or reject them. The rows
 * pass through the stage filter and the search, then through `useLoadMore`, which yields the
 * visible part. Pressing a row opens the dialog for its main move, or the menu if it has none. The
 * menu opens the same dialog, so both paths end in `PayoutDialog` and share one form.
 */
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { num, sumOf } from '@/lib/numbers/number';
import '@/texts/marketplace/withdrawals';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { ListLayout } from '@/ui/crud/ListLayout';
import { useLoadMore } from '@/ui/crud/paging';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { useSellerBalances } from '../sellers/api';
import { useRefreshPayouts, useSellerWithdrawalsQuery, useWithdrawalsQuery } from './api';
import { PayoutDialog, payoutValues } from './PayoutDialog';
import { PayoutRow } from './PayoutRow';
import { approvalBlock, filterPayouts, headline, primaryFor } from './payoutRows';
import type { SellerWithdrawal } from './records';
import { inStage, STAGES, type Stage, sellerWithdrawalActions } from './rules';

/**
 * The same list supplies the chips and the filter values, so a stage added to `STAGES` gets a chip
 * here. It also needs a status text, because the label key is built from the stage.
 */
const FILTERS = ['all', ...STAGES] as const;
/**
 * The order here is the order in the menu. `as const` keeps the keys as literals, which lets them
 * index the allowed actions and serve as the dialog's move.
 */
const MOVES = [
  { key: 'approve', icon: 'check-circle', labelKey: 'sellerWithdrawals.approve' },
  { key: 'pay', icon: 'dollar-sign', labelKey: 'sellerWithdrawals.markPaid' },
  { key: 'reject', icon: 'slash', labelKey: 'sellerWithdrawals.reject' },
] as const;

/** The payout requests of sellers. The money is transferred outside the app. */
export function SellerWithdrawalsScreen() {
  const t = useT();
  const locale = useLocale();
  const { data, error, isLoading, isRefetching } = useSellerWithdrawalsQuery();
  // Supplies just the owner's available balance for the second tile. If it fails, that tile shows
  // a dash and the list still works.
  const shopWithdrawals = useWithdrawalsQuery();
  const balances = useSellerBalances();
  const refresh = useRefreshPayouts();
  const form = useCrudForm(payoutValues());
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<Stage | 'all'>('all');
  // Also decides whether the menu is open: a row opens it, undefined closes it.
  const [menuRow, setMenuRow] = useState<SellerWithdrawal>();

  const rows = data ?? [];
  // Taken from the unfiltered rows, so the tile keeps its count and sum while the user searches.
  const pendingPayouts = inStage(rows, 'requested');
  const foundPayouts = filterPayouts(rows, filter, search, locale, useShopTimezone());
  // The chips count `rows` and the empty state looks at `foundPayouts`, so neither depends on how
  // many rows are visible.
  const { visible, button } = useLoadMore(foundPayouts, 20, [search, filter]);

  // A row without a main move must still react to a press, so it opens the menu, which explains or
  // offers what is possible.
  function startAction(row: SellerWithdrawal) {
    const move = primaryFor(row);
    if (move) form.open(payoutValues(move, row));
    else setMenuRow(row);
  }

  function actionsFor(row: SellerWithdrawal): CrudAction[] {
    // The right to reject decides whether there is a menu at all. A status that allowed another
    // move but no rejection would still show just the disabled hint, so keep this in mind when the
    // rules in `sellerWithdrawalActions` change.
    const allowed = sellerWithdrawalActions(row.status);
    if (!allowed.reject)
      return [{ key: 'none', icon: 'info', label: t('sellerWithdrawals.noActions'), disabled: true, onPress: () => {} }];
    // Moves that the status forbids are left out. An approval that the status allows but
    // `approvalBlock` holds back stays visible and disabled.
    return MOVES.filter(({ key }) => allowed[key]).map(({ key, icon, labelKey }) => ({
      key,
      icon,
      label: t(labelKey),
      danger: key === 'reject',
      disabled: key === 'approve' && !!approvalBlock(row),
      // Opens the dialog and writes nothing yet; the request is sent after the confirmation there.
      onPress: () => form.open(payoutValues(key, row)),
    }));
  }

  return (
    <ListLayout
      pull={{ refreshing: isRefetching, onRefresh: refresh }}
      summary={
        <BentoGrid>
          <BentoCell>
            <BentoTile
              tone={pendingPayouts.length > 0 ? 'warning' : 'surface'}
              icon="clock"
              label={t('sellerWithdrawals.pending')}
              value={data ? String(pendingPayouts.length) : '–'}
              caption={data ? formatCurrency(sumOf(pendingPayouts, (row) => num(row.amount))) : null}
              onPress={pendingPayouts.length > 0 ? () => setFilter('requested') : undefined}
            />
          </BentoCell>
          <BentoCell>
            <BentoTile icon="credit-card" label={t('sellerWithdrawals.balance')}>
              {/* The text is smaller than in other tiles, because tens of millions must fit into half the width of a phone. */}
              <Txt v="heading" numberOfLines={1} adjustsFontSizeToFit>
                {shopWithdrawals.isSuccess ? formatCurrency(shopWithdrawals.data.ownerAvailable) : '–'}
              </Txt>
              <Txt v="small">{t('sellerWithdrawals.balanceHint')}</Txt>
            </BentoTile>
          </BentoCell>
        </BentoGrid>
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('sellerWithdrawals.search') }}
      belowSearch={
        <FilterChips
          options={FILTERS.map((key) => ({
            key,
            label: t(key === 'all' ? 'sellerWithdrawals.all' : `sellerWithdrawals.status.${key}`),
            count: (key === 'all' ? rows : inStage(rows, key)).length,
            tone: key === 'requested' && pendingPayouts.length > 0 ? 'warning' : undefined,
          }))}
          value={filter}
          onChange={setFilter}
        />
      }
      state={{
        isLoading,
        error,
        errorTitle: t('sellerWithdrawals.loadFailed'),
        onRetry: refresh,
        isEmpty: foundPayouts.length === 0,
        emptyIcon: 'credit-card',
        emptyTitle: t('sellerWithdrawals.emptyTitle'),
        emptyDescription: t(rows.length === 0 ? 'sellerWithdrawals.emptyAll' : 'sellerWithdrawals.emptyDescription'),
      }}
      rows={<BentoRows rows={visible} Row={PayoutRow} balances={balances} onEdit={startAction} onMenu={setMenuRow} />}
    >
      {button}

      <CrudActionSheet
        open={!!menuRow}
        title={menuRow && headline(menuRow, locale)}
        actions={menuRow ? actionsFor(menuRow) : []}
        onClose={() => setMenuRow(undefined)}
      />
      <PayoutDialog form={form} />
    </ListLayout>
  );
}
