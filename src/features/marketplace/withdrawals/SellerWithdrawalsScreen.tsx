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
import { approvalBlock, headline, listedPayouts, primaryFor } from './payoutRows';
import type { SellerWithdrawal } from './records';
import { inStage, STAGES, type Stage, sellerWithdrawalActions } from './rules';

const FILTERS = ['all', ...STAGES] as const;
const MOVES = [
  { key: 'approve', icon: 'check-circle', word: 'sellerWithdrawals.approve' },
  { key: 'pay', icon: 'dollar-sign', word: 'sellerWithdrawals.markPaid' },
  { key: 'reject', icon: 'slash', word: 'sellerWithdrawals.reject' },
] as const;

/** The payout requests of sellers. The money is transferred outside the app. */
export function SellerWithdrawalsScreen() {
  const t = useT();
  const locale = useLocale();
  const { data, error, isLoading, isRefetching } = useSellerWithdrawalsQuery();
  const shopWithdrawals = useWithdrawalsQuery();
  const balances = useSellerBalances();
  const refresh = useRefreshPayouts();
  const form = useCrudForm(payoutValues());
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<Stage | 'all'>('all');
  const [chosen, setChosen] = useState<SellerWithdrawal>();

  const rows = data ?? [];
  const waiting = inStage(rows, 'requested');
  const found = listedPayouts(rows, filter, search, locale, useShopTimezone());
  const { visible, button } = useLoadMore(found, 20, [search, filter]);

  function start(row: SellerWithdrawal) {
    const move = primaryFor(row);
    if (move) form.open(payoutValues(move, row));
    else setChosen(row);
  }

  function actionsFor(row: SellerWithdrawal): CrudAction[] {
    const may = sellerWithdrawalActions(row.status);
    if (!may.reject)
      return [{ key: 'none', icon: 'info', label: t('sellerWithdrawals.noActions'), disabled: true, onPress: () => {} }];
    return MOVES.filter(({ key }) => may[key]).map(({ key, icon, word }) => ({
      key,
      icon,
      label: t(word),
      danger: key === 'reject',
      disabled: key === 'approve' && !!approvalBlock(row),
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
              tone={waiting.length > 0 ? 'warning' : 'surface'}
              icon="clock"
              label={t('sellerWithdrawals.pending')}
              value={data ? String(waiting.length) : '–'}
              caption={data ? formatCurrency(sumOf(waiting, (row) => num(row.amount))) : null}
              onPress={waiting.length > 0 ? () => setFilter('requested') : undefined}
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
            tone: key === 'requested' && waiting.length > 0 ? 'warning' : undefined,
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
        isEmpty: found.length === 0,
        emptyIcon: 'credit-card',
        emptyTitle: t('sellerWithdrawals.emptyTitle'),
        emptyDescription: t(rows.length === 0 ? 'sellerWithdrawals.emptyAll' : 'sellerWithdrawals.emptyDescription'),
      }}
      rows={<BentoRows rows={visible} Row={PayoutRow} balances={balances} onEdit={start} onMenu={setChosen} />}
    >
      {button}

      <CrudActionSheet
        open={!!chosen}
        title={chosen && headline(chosen, locale)}
        actions={chosen ? actionsFor(chosen) : []}
        onClose={() => setChosen(undefined)}
      />
      <PayoutDialog form={form} />
    </ListLayout>
  );
}
