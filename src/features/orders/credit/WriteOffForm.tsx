import { useT } from '@/core/i18n/translate';
import { newCreditRequestId } from '@/lib/net/requestId';
import { formatIdr, groupedThousands } from '@/lib/numbers/money';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/orders/credit';
import { useWriteOffMutation } from './api';
import { useRepeatableFailure } from './useRepeatableFailure';

/** `due` stays as it was at the opening: after a lost answer it may have shrunk by this very write-off, which must go again. */
export const newWriteOff = (due = 0) => ({ reason: '', amount: '', due, requestId: newCreditRequestId('wo') });

export function WriteOffForm({ form, receivableId }: { form: CrudForm<ReturnType<typeof newWriteOff>>; receivableId: number }) {
  const t = useT();
  const writeOff = useWriteOffMutation();
  const { due, requestId } = form.values;
  const failureOf = useRepeatableFailure(requestId, form.modal.open);
  const reason = form.values.reason.trim();
  const amount = Number(form.values.amount);

  const validate = () => ({
    reason: reason.length < 3 ? t('credit.writeOff.reasonRequired') : null,
    amount: amount > due ? t('credit.writeOff.tooMuch') : null,
  });

  const send = () =>
    writeOff({ id: receivableId, reason, amount, requestId }).catch((error) => {
      throw failureOf(error);
    });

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
