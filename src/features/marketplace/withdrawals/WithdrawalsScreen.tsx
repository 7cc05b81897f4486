/*
 * Shows a shop its balance and its withdrawal requests, and lets it approve, pay or reject them.
 * One query delivers both balance and requests; the rows are narrowed by stage tab, then by search
 * text, then paged. A press on a row stores it in `menuRow`, which opens a sheet whose actions
 * depend on the status of the request. Approve and pay are written straight from that sheet, while
 * reject goes through a form that asks for a reason and compares the status with the server first.
 * The stage rules come from `./rules` and the writes from `./api`, so the screen itself holds just
 * the search text, the tab, the open menu and the form.
 */
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { formatRupiah, groupedThousands } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import '@/texts/marketplace/withdrawals';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudModal } from '@/ui/crud/CrudModal';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useLoadMore } from '@/ui/crud/paging';
import { requireFields } from '@/ui/crud/requireFields';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import { useApproveWithdrawalMutation, usePayWithdrawalMutation, useRejectWithdrawalMutation, useWithdrawalsQuery } from './api';
import type { ShopWithdrawal } from './records';
import {
  bankLine,
  inStage,
  requestTime,
  STAGE_TONES,
  STAGES,
  type Stage,
  searchWithdrawals,
  sellerWithdrawalActions,
  statusOf,
} from './rules';

/**
 * Keyed by the result of `statusOf`, not by the raw status. That is why "pending" has no entry: it
 * arrives here as "requested".
 */
const STAGE_KEYS: Record<string, string> = {
  requested: 'withdrawals.tabPending',
  approved: 'withdrawals.tabApproved',
  paid: 'withdrawals.tabPaid',
  rejected: 'withdrawals.tabRejected',
};

/**
 * Returns a formatter instead of a text, so that one hook call serves many rows. `num` comes first
 * because an amount can be a string such as "750.00" or be missing.
 */
function useAmountText() {
  const t = useT();
  return (row: ShopWithdrawal) => t('withdrawals.currencyPrefix', { amount: groupedThousands(num(row.amount)) });
}

/**
 * Binds the user's locale and the shop's time zone once. The row display and the search both use
 * this function, so a search matches the time exactly as it is shown.
 */
function useRequestTime() {
  const locale = useLocale();
  const zone = useShopTimezone();
  return (row: ShopWithdrawal) => requestTime(row, locale, zone);
}

/** The shop's own withdrawal requests and its balance. */
export function WithdrawalsScreen() {
  const t = useT();
  const copy = useCrudCopy();
  const amountText = useAmountText();
  const timeText = useRequestTime();
  const { data, error, isLoading, isFetching, refetch } = useWithdrawalsQuery();
  const approve = useApproveWithdrawalMutation();
  const markPaid = usePayWithdrawalMutation();
  const moveWrite = useCrudSubmit();
  // The modal below is rendered while it is closed too, and its description reads the row. The
  // placeholder with id 0 keeps `rejected` an object until a real request is opened.
  const rejection = useCrudForm({ row: { id: 0 } as ShopWithdrawal, reason: '' });
  const { row: rejected, reason } = rejection.values;
  // `check` belongs to the row in the form, so the hook must get the current form values on each
  // render. It compares the status shown here with a fresh one.
  const { reject, check } = useRejectWithdrawalMutation({ open: rejection.modal.open, row: rejected });
  const [search, setSearch] = useState('');
  const [tab, setTab] = useState<Stage>('requested');
  // Undefined means that the action sheet is closed. The sheet needs no open flag of its own.
  const [menuRow, setMenuRow] = useState<ShopWithdrawal>();

  const rows = data?.withdrawals ?? [];
  // Counts over all rows, so neither the selected tab nor the search text changes the number of
  // waiting requests.
  const pendingCount = inStage(rows, 'requested').length;
  // The tab filter runs before the search, so a match in another stage does not appear. The
  // formatted request time is searched in addition to the amount and bank fields.
  const foundWithdrawals = searchWithdrawals(inStage(rows, tab), search, (row) => [timeText(row)]);
  // Paging comes last, so the search covers the whole tab and not just the rows that are visible
  // so far.
  const { visible, button } = useLoadMore(foundWithdrawals, 20, [search, tab]);

  // Derives the menu from the status. `reject` is true exactly when `approve` or `pay` is true, so
  // testing it alone finds the requests that offer no action. For example, "PAID" gives one
  // disabled info entry, "APPROVED" gives pay and reject, and "pending" gives approve and reject.
  function menuActions(row: ShopWithdrawal): CrudAction[] {
    const allowed = sellerWithdrawalActions(row.status);
    if (!allowed.reject)
      return [{ key: 'none', icon: 'info', label: t('withdrawals.noAction'), disabled: true, onPress: () => {} }];
    return [
      {
        key: 'onward',
        icon: allowed.approve ? 'check-circle' : 'credit-card',
        label: t(allowed.approve ? 'withdrawals.approve' : 'withdrawals.markPaid'),
        disabled: moveWrite.busy,
        // `remove` is used here to run an approval or a payment, together with its success
        // message. `moveWrite.busy` disables this entry while such a write runs.
        onPress: () =>
          allowed.approve
            ? moveWrite.remove(() => approve(row.id), t('withdrawals.approved'))
            : moveWrite.remove(() => markPaid(row.id), t('withdrawals.markedPaid')),
      },
      {
        key: 'reject',
        icon: 'slash',
        label: t('withdrawals.reject'),
        danger: true,
        // Fills in a default reason, so the form can be confirmed without typing. The row travels
        // in the form values because the action sheet and the form have separate state.
        onPress: () => rejection.open({ row, reason: t('withdrawals.defaultRejectReason') }),
      },
    ];
  }

  // Hands the form the write along with its two guards: the comparison with the server and the
  // required reason. The reason is trimmed when it is sent, so " Salah rekening " is stored as
  // "Salah rekening".
  const confirmRejection = () =>
    rejection.save(() => reject({ id: rejected.id, rejected_reason: reason.trim() }), {
      check,
      // A reason that consists of spaces counts as missing too, so the trimmed text that is sent
      // is not empty.
      validate: () => requireFields({ reason }, copy('required')),
      successMessage: t('withdrawals.rejected'),
    });

  // A missing `data` must not look like a zero. Until it arrives, the balance shows a dash and the
  // tabs get no count; if loading ends without data, the caption disappears as well. The requested
  // tab gets the warning tone just while another tab is selected and something is waiting.
  // `onEdit` and `onMenu` both set `menuRow`, so either way of choosing a row opens the same
  // sheet.
  return (
    <ListLayout
      pull={{ refreshing: isFetching, onRefresh: refetch }}
      summary={
        <BentoTile
          tone="accent"
          icon="credit-card"
          label={t('withdrawals.currentBalance')}
          value={data ? formatRupiah(data.currentBalance) : '–'}
          caption={data || isLoading ? t('withdrawals.waiting', { count: data ? pendingCount : '–' }) : null}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('withdrawals.search') }}
      belowSearch={
        <ChipTabs
          scroll
          options={STAGES.map((stage) => ({
            key: stage,
            label: t(STAGE_KEYS[stage]),
            count: data && inStage(rows, stage).length,
            tone: stage === 'requested' && stage !== tab && pendingCount > 0 ? 'warning' : undefined,
          }))}
          value={tab}
          onChange={setTab}
        />
      }
      state={{
        isLoading,
        error,
        errorTitle: t('withdrawals.loadFailed'),
        onRetry: refetch,
        isEmpty: foundWithdrawals.length === 0,
        emptyIcon: 'credit-card',
        emptyTitle: t('withdrawals.emptyTitle'),
        emptyDescription: t('withdrawals.emptyDescription'),
      }}
      rows={<BentoRows rows={visible} Row={WithdrawalRow} onEdit={setMenuRow} onMenu={setMenuRow} />}
    >
      {button}

      <CrudActionSheet
        open={!!menuRow}
        title={menuRow && amountText(menuRow)}
        actions={menuRow ? menuActions(menuRow) : []}
        onClose={() => setMenuRow(undefined)}
      />
      <CrudModal
        {...rejection.modal}
        title={t('withdrawals.rejectTitle')}
        description={`${amountText(rejected)} · ${rejected.bank_name ?? ''}`}
        confirmLabel={t('withdrawals.rejectConfirm')}
        danger
        onConfirm={confirmRejection}
      >
        <FormTile title={t('withdrawals.reason')} hint={t('withdrawals.reasonHint')}>
          <CrudTextField
            {...rejection.text('reason')}
            label={t('withdrawals.rejectedReason')}
            placeholder={t('withdrawals.rejectedReason')}
            required
            multiline
          />
        </FormTile>
      </CrudModal>
    </ListLayout>
  );
}

/**
 * A component of its own because it calls hooks, which cannot run inside a loop over rows. The
 * handlers from the list pass through to `MenuRow` with the other props.
 */
function WithdrawalRow(props: MenuRowProps<ShopWithdrawal>) {
  const t = useT();
  const amountText = useAmountText();
  const timeText = useRequestTime();
  const { row } = props;
  // The normalised stage drives the icon tone, the label and the chip tone together, so "PENDING"
  // and "requested" look the same.
  const stage = statusOf(row);
  return (
    <MenuRow
      {...props}
      wrap
      leading={<BentoIconChip icon="briefcase" tone={stage === 'requested' ? 'warning' : 'soft'} />}
      title={amountText(row)}
      // The chip is on the last line. Next to the texts, it would leave no room for the account number.
      lines={[bankLine(row), timeText(row), <StatusChip key="stage" label={t(STAGE_KEYS[stage])} tone={STAGE_TONES[stage]} />]}
    />
  );
}
