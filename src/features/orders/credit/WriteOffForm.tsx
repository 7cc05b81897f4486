import { isWriteUnconfirmed } from '@/core/api/send';
import { useT } from '@/core/i18n/translate';
import { newCreditRequestId } from '@/lib/net/requestId';
import { formatIdr, groupedThousands } from '@/lib/numbers/money';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/fields';
import '@/texts/orders/credit';
import { useDebtCheck, useIsPaidDownTo, useWriteOffMutation } from './api';
import { useCreditFailure } from './useCreditFailure';

export const newWriteOff = () => ({
  reason: '',
  amount: '',
  requestId: newCreditRequestId('wo'),
  /** The reason of a write-off that was sent and may already be recorded. */
  sentReason: '',
  /** The debt before that write-off. */
  debtBefore: 0,
});

type Props = { form: CrudForm<ReturnType<typeof newWriteOff>>; receivableId: number; due: number };

export function WriteOffForm({ form, receivableId, due: currentDue }: Props) {
  const t = useT();
  const writeOff = useWriteOffMutation();
  const { shown: due, check } = useDebtCheck({ receivableId }, currentDue, form.modal.open);
  const isPaidDownTo = useIsPaidDownTo({ receivableId });
  const { requestId, sentReason, debtBefore } = form.values;
  const failureOf = useCreditFailure(requestId, form.modal.open);
  const reason = form.values.reason.trim();
  const amount = Number(form.values.amount);

  const validate = () => ({
    reason: reason.length < 3 ? t('credit.writeOff.reasonRequired') : null,
    amount:
      form.values.amount && !amount ? t('fields.aboveZero') : !sentReason && amount > due ? t('credit.writeOff.tooMuch') : null,
  });

  function submitWriteOff() {
    const opening = form.opening.current;
    const isRepeat = sentReason === reason;
    let isRecorded = false;
    async function checkIfRecorded() {
      // The response to an earlier attempt was lost. If the debt has fallen by the amount of the write-off, assume that the
      // write-off is recorded, and do not send it again.
      isRecorded = await isPaidDownTo(amount ? debtBefore - amount : 0).catch((error) => Promise.reject(failureOf(error)));
    }
    async function write() {
      if (isRecorded) return;
      if (!isRepeat) form.set({ sentReason: reason, debtBefore: due });
      await writeOff({ id: receivableId, reason, amount, requestId }).catch((error) => {
        // The user may have reopened the form for another write-off in the meantime.
        if (!isWriteUnconfirmed(error) && opening === form.opening.current) form.set({ sentReason, debtBefore });
        throw failureOf(error);
      });
    }
    return form.save(write, { check: isRepeat ? checkIfRecorded : check, validate, successMessage: t('credit.writeOff.done') });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t('credit.writeOff.title')}
      description={t('credit.writeOff.description')}
      confirmLabel={t('credit.writeOff.confirm')}
      danger
      onConfirm={submitWriteOff}
    >
      <FormTile title={t('credit.writeOff.why')}>
        <CrudTextField
          {...form.text('reason')}
          label={t('credit.writeOff.reason')}
          placeholder={t('credit.writeOff.reasonPlaceholder')}
          maxLength={200}
          required
        />
        <MoneyField
          {...form.pick('amount')}
          label={t('credit.writeOff.amount')}
          helperText={t('credit.writeOff.amountHelp', { amount: formatIdr(due) })}
          placeholder={groupedThousands(due)}
        />
      </FormTile>
    </CrudModal>
  );
}
