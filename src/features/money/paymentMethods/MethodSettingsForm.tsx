import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/money/paymentMethods';
import { useUpdatePaymentMethodConfigMutation } from './api';
import { feeOf, type PaymentMethod } from './records';

export const toMethodConfigForm = (method?: PaymentMethod) => ({
  method,
  fee: String(method?.fee ?? 0),
  notes: method?.notes ?? '',
  ...(method?.payment_account ?? { account_no: '', account_name: '', link_url: '', image_url: '' }),
});

type MethodConfigForm = ReturnType<typeof toMethodConfigForm>;

const ADDRESS = { placeholder: 'https://', autoCapitalize: 'none', autoCorrect: false, keyboardType: 'url' } as const;

export function MethodSettingsForm({ form }: { form: CrudForm<MethodConfigForm> }) {
  const t = useT();
  const updateConfig = useUpdatePaymentMethodConfigMutation();
  const { method, fee: typedFee, notes, ...payment_account } = form.values;
  if (!method) return null;

  const { id, payment_name: name, provider_code: provider } = method;
  // A stored 2.125 that nobody touched is not two thousand.
  const fee = typedFee === String(method.fee) ? method.fee : feeOf(typedFee);
  const saveConfig = () =>
    form.save(() => updateConfig({ id, payload: { fee: Number(fee), notes, payment_account } }), {
      validate: () => ({ fee: fee === undefined ? t('paymentMethods.numbersOnly') : null }),
      successMessage: t('paymentMethods.feedback.configUpdated', { name }),
    });

  const named = (key: string) => ({ label: t(key), placeholder: t(key) });
  return (
    <CrudModal
      {...form.modal}
      title={t('paymentMethods.modal.editNamed', { name })}
      description={
        provider ? t('paymentMethods.modal.gatewayDescription', { provider }) : t('paymentMethods.modal.manualDescription')
      }
      onConfirm={saveConfig}
    >
      <FormCanvas>
        <FormTile title={t('paymentMethods.feeAndNotes')}>
          <CrudTextField
            {...form.text('fee')}
            label={t('paymentMethods.field.fee')}
            helperText={t('paymentMethods.field.feeHint')}
            placeholder="0"
            keyboardType="decimal-pad"
            left={<Txt v="muted">Rp</Txt>}
          />
          <CrudTextField {...form.text('notes')} {...named('paymentMethods.field.notes')} />
        </FormTile>
        {!provider && (
          <FormTile title={t('paymentMethods.wherePaid')} hint={t('paymentMethods.wherePaidHint')}>
            <CrudTextField {...form.text('account_no')} {...named('paymentMethods.field.accountNumber')} />
            <CrudTextField {...form.text('account_name')} {...named('paymentMethods.field.accountName')} />
            <CrudTextField {...form.text('link_url')} {...ADDRESS} label={t('paymentMethods.field.paymentLinkUrl')} />
            <CrudTextField {...form.text('image_url')} {...ADDRESS} label={t('paymentMethods.field.imageUrl')} />
          </FormTile>
        )}
      </FormCanvas>
    </CrudModal>
  );
}
