import { useT } from '@/core/i18n/translate';
import { formatIdr, groupedThousands } from '@/lib/numbers/money';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/fields';
import '@/texts/orders/credit';
import { useWriteOffMutation } from './api';
import { newDebtWrite, useDebtWrite } from './useDebtWrite';

export const newWriteOff = () => ({
  reason: '',
  amount: '',
  ...newDebtWrite('wo'),
});

type Props = { form: CrudForm<ReturnType<typeof newWriteOff>>; receivableId: number; due: number };

export function WriteOffForm({ form, receivableId, due: currentDue }: Props) {
  const t = useT();
  const writeOff = useWriteOffMutation();
  const { shownDebt: due, save } = useDebtWrite(form, { receivableId }, currentDue);
  const { requestId, sent } = form.values;
  const reason = form.values.reason.trim();
  const amount = Number(form.values.amount);

  const validate = () => ({
    reason: reason.length < 3 ? t('credit.writeOff.reasonRequired') : null,
    amount: form.values.amount && !amount ? t('fields.aboveZero') : !sent && amount > due ? t('credit.writeOff.tooMuch') : null,
  });

  const submitWriteOff = () =>
    save({
      amount,
      details: reason,
      send: () => writeOff({ id: receivableId, reason, amount, requestId }),
      validate,
      successMessage: t('credit.writeOff.done'),
    });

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
