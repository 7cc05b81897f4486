import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useKept } from '@/kit/hooks/useKept';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { presetRange } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudChoiceGroup } from '@/ui/fields/CrudChoiceGroup';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { DayField } from '@/ui/fields/TimeFields';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/operations/commission';
import { useCommissionSummaryQuery, usePayoutsQuery, useRecordPayoutMutation } from '../api';
import { commissionErrorMessage } from '../errors';
import { nameOf, type StaffRef } from '../records';
import { formatRange, type PayoutChoice, payoutDays, payoutsWithin } from './periods';

const CHOICES: Record<PayoutChoice, string> = {
  lastMonth: 'commission.preset.lastMonth',
  last7: 'commission.payout.last7',
  custom: 'commission.payout.custom',
};

export function PayoutSheet({ staff, onClose }: { staff: StaffRef; onClose: () => void }) {
  const t = useT();
  const locale = useLocale();
  const zone = useShopTimezone();
  const recordPayout = useRecordPayoutMutation();
  const form = useCrudForm({ choice: 'lastMonth' as PayoutChoice, ...presetRange('lastMonth', zone), note: '' });
  const { choice, note } = form.values;

  const days = payoutDays(choice, form.values, zone);
  const summary = useCommissionSummaryQuery(days && { ...days, group: 'month', staffId: staff.staff_id });
  // Load 100 payouts, because some shops pay out daily. The owner must see which of the chosen days are already paid.
  const payouts = usePayoutsQuery(staff.staff_id, 1, 100);
  const paidWithin = days && payouts.data ? payoutsWithin(days, payouts.data.rows) : [];
  // Before the sheet closes, the re-read list already contains the payout that the user is recording.
  const earlierPayouts = useKept(paidWithin, !form.busy);
  // While another period loads, the summary still has the amount of the previous period, so do not show it.
  const isKnown = days && payouts.data && summary.data && !summary.isPlaceholderData;
  const amount = isKnown ? num(summary.data.totals.net) : undefined;
  const payout = days && amount && amount > 0 ? { staff_id: staff.staff_id, ...days, amount, note: note.trim() } : null;

  async function confirm() {
    if (!payout) return;
    const successMessage = t('commission.payout.done', { amount: formatIdr(payout.amount) });
    if (await form.save(() => recordPayout(payout), { successMessage })) onClose();
  }

  function amountDue() {
    if (!days) return <Txt v="small">{t('commission.payout.closedOnly')}</Txt>;
    if (amount !== undefined) return <Txt v="title">{t('commission.payout.amount', { amount: formatIdr(amount) })}</Txt>;
    const failed = [summary, payouts].find(({ error }) => error);
    if (failed) return <RetryLine message={commissionErrorMessage(failed.error, locale)} onRetry={failed.refetch} />;
    return <SkeletonRows count={1} withIcon={false} />;
  }

  const shownDays = days && formatRange(days, locale);
  return (
    <CrudModal
      {...form.modal}
      open
      title={t('commission.payout.title', { name: nameOf(staff) })}
      description={t('commission.payout.help')}
      confirmLabel={t('commission.payout.confirm')}
      confirmDisabled={!payout}
      onConfirm={confirm}
      onClose={onClose}
    >
      <CrudChoiceGroup
        {...form.pick('choice')}
        options={Object.entries(CHOICES).map(([value, key]) => ({ value: value as PayoutChoice, label: t(key) }))}
      />
      {choice === 'custom' ? (
        <FieldRow>
          <DayField {...form.pick('from')} label={t('commission.payout.from')} />
          <DayField {...form.pick('to')} label={t('commission.payout.to')} />
        </FieldRow>
      ) : (
        <Txt v="small">{`${shownDays?.from} → ${shownDays?.to}`}</Txt>
      )}
      {amountDue()}
      {earlierPayouts.length > 0 && (
        <Notice tone="warning" icon="alert-triangle">
          <Txt v="smallBold">{t('commission.payout.paidAlready')}</Txt>
          {earlierPayouts.map(({ id, amount, period_from: from, period_to: to }) => (
            <Txt key={id} v="small">
              {t('commission.payout.paidLine', { ...formatRange({ from, to }, locale), amount: formatIdr(amount) })}
            </Txt>
          ))}
        </Notice>
      )}
      <CrudTextField {...form.text('note')} label={t('commission.payout.note')} maxLength={200} />
    </CrudModal>
  );
}
