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
import { useDebtAsShown, useWriteOffMutation } from './api';
import { useRepeatableFailure } from './useRepeatableFailure';

export const newWriteOff = () => ({
  reason: '',
  amount: '',
  requestId: newCreditRequestId('wo'),
  /** It may be in the books already, and `due` smaller by it: it must go again as the same. */
  isSent: false,
});

type Props = { form: CrudForm<ReturnType<typeof newWriteOff>>; receivableId: number; due: number };

export function WriteOffForm({ form, receivableId, due }: Props) {
  const t = useT();
  const writeOff = useWriteOffMutation();
  const debtAsShown = useDebtAsShown({ receivableId });
  const { requestId, isSent } = form.values;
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
    const note = (isSent: boolean) => opening === form.opening.current && form.set({ isSent });
    if (!isSent) await debtAsShown(due);
    note(true);
    await writeOff({ id: receivableId, reason, amount, requestId }).catch((error) => {
      if (!gotNoAnswer(error)) note(isSent);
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
