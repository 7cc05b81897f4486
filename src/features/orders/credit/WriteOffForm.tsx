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
  /** The amount and the reason of a write-off that was sent and may already be recorded. */
  sentDetails: '',
  /** The debt before that write-off. */
  debtBefore: 0,
});

type Props = { form: CrudForm<ReturnType<typeof newWriteOff>>; receivableId: number; due: number };

export function WriteOffForm({ form, receivableId, due: currentDue }: Props) {
  const t = useT();
  const writeOff = useWriteOffMutation();
  const { shown: due, check } = useDebtCheck({ receivableId }, currentDue, form.modal.open);
  const isPaidDownTo = useIsPaidDownTo({ receivableId });
  const { requestId, sentDetails, debtBefore } = form.values;
  const failureOf = useCreditFailure(requestId, form.modal.open);
  const reason = form.values.reason.trim();
  const amount = Number(form.values.amount);

  const validate = () => ({
    reason: reason.length < 3 ? t('credit.writeOff.reasonRequired') : null,
    amount:
      form.values.amount && !amount ? t('fields.aboveZero') : !sentDetails && amount > due ? t('credit.writeOff.tooMuch') : null,
  });

  function submitWriteOff() {
    const opening = form.opening.current;
    const details = `${amount} ${reason}`;
    const isRepeat = sentDetails === details;
    let isRecorded = false;
    async function checkIfRecorded() {
      // If the debt has fallen by the amount of the write-off, assume that the earlier attempt was recorded.
      isRecorded = await isPaidDownTo(amount ? debtBefore - amount : 0).catch((error) => Promise.reject(failureOf(error)));
    }
    async function write() {
      if (isRecorded) return;
      if (!isRepeat) form.set({ sentDetails: details, debtBefore: due });
      await writeOff({ id: receivableId, reason, amount, requestId }).catch((error) => {
        // The user may have reopened the form for another write-off in the meantime.
        if (!isWriteUnconfirmed(error) && opening === form.opening.current) form.set({ sentDetails, debtBefore });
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
