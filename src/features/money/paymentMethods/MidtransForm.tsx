import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/money/paymentMethods';
import type { midtransRecord } from './api';
import { midtransBody } from './gatewayForms';
import { KeyField } from './KeyField';
import { KeyTest } from './KeyTest';

export function MidtransForm({ form }: { form: RecordForm<typeof midtransRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, merchant_id, client_key, server_key, client_key_masked, server_key_masked } = form.values;

  const saveMidtrans = () =>
    form.save({
      validate: () => requireFields(id ? { merchant_id } : { merchant_id, client_key, server_key }, copy('required')),
      successMessage: t('paymentMethods.feedback.midtransSaved'),
    });

  const label = t('paymentMethods.midtrans.accountLabel');
  return (
    <CrudModal
      {...form.modal}
      title={t('paymentMethods.midtrans.title')}
      description={t('paymentMethods.midtrans.description')}
      onConfirm={saveMidtrans}
    >
      <FormCanvas>
        <FormTile title={t('paymentMethods.apiKeys')} hint={id ? t('paymentMethods.keepKey') : undefined}>
          <KeyField
            {...form.text('merchant_id')}
            label={t('paymentMethods.midtrans.merchantId')}
            placeholder="G123456789"
            required
          />
          <KeyField
            {...form.text('client_key')}
            label={t('paymentMethods.midtrans.clientKey')}
            placeholder={client_key_masked || 'Mid-client-…'}
            required={!id}
          />
          <KeyField
            {...form.text('server_key')}
            label={t('paymentMethods.midtrans.serverKey')}
            placeholder={server_key_masked || 'Mid-server-…'}
            required={!id}
            secureTextEntry
          />
        </FormTile>
        <FormTile title={t('paymentMethods.options')}>
          <CrudTextField {...form.text('account_label')} label={label} placeholder={label} />
          <SwitchRow {...form.toggle('is_sandbox')} title={t('paymentMethods.midtrans.sandboxMode')} />
          <KeyTest provider="midtrans" body={midtransBody(form.values)} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
