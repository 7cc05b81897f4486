import { gotNoAnswer } from '@/core/api/send';
import { useT } from '@/core/i18n/translate';
import { newCreditRequestId } from '@/lib/net/requestId';
import { formatIdr, groupedThousands } from '@/lib/numbers/money';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/orders/credit';
import { useDebtAsShown, useIsPaidDownTo, useWriteOffMutation } from './api';
import { useRepeatableFailure } from './useRepeatableFailure';

export const newWriteOff = () => ({
  reason: '',
  amount: '',
  requestId: newCreditRequestId('wo'),
  /** It may be in the books already, and `due` smaller by it: it must go again as the same. */
  isSent: false,
  /** What was owed before that. */
  owed: 0,
});

type Props = { form: CrudForm<ReturnType<typeof newWriteOff>>; receivableId: number; due: number };

export function WriteOffForm({ form, receivableId, due }: Props) {
  const t = useT();
  const writeOff = useWriteOffMutation();
  const debtAsShown = useDebtAsShown({ receivableId });
  const isPaidDownTo = useIsPaidDownTo({ receivableId });
  const { requestId, isSent, owed } = form.values;
  const failureOf = useRepeatableFailure(requestId, form.modal.open);
  const reason = form.values.reason.trim();
  const amount = Number(form.values.amount);

  const validate = () => ({
    reason: reason.length < 3 ? t('credit.writeOff.reasonRequired') : null,
    amount: !isSent && amount > due ? t('credit.writeOff.tooMuch') : null,
  });

  async function send() {
    const opening = form.opening.current;
    // The form may be opened anew meanwhile, for another write-off.
    const note = (isSent: boolean, owed: number) => opening === form.opening.current && form.set({ isSent, owed });
    if (!isSent) {
      await debtAsShown(due);
      note(true, due);
    }
    // Sent again, it could be booked on top of another device's.
    else if (await isPaidDownTo(amount ? owed - amount : 0).catch((error) => Promise.reject(failureOf(error)))) return;
    await writeOff({ id: receivableId, reason, amount, requestId }).catch((error) => {
      if (!gotNoAnswer(error)) note(isSent, owed);
      throw failureOf(error);
    });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t('credit.writeOff.title')}
      description={t('credit.writeOff.description')}
      confirmLabel={t('credit.writeOff.confirm')}
      danger
      onConfirm={() => form.save(send, { validate, successMessage: t('credit.writeOff.done') })}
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
