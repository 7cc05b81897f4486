import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/money/paymentMethods';
import type { stripeRecord } from './api';
import { stripeBody } from './gatewayForms';
import { KeyField } from './KeyField';
import { KeyTest } from './KeyTest';

export function StripeForm({ form }: { form: RecordForm<typeof stripeRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, publishable_key, secret_key, secret_key_masked, webhook_secret_masked } = form.values;

  const saveStripe = () =>
    form.save({
      validate: () => requireFields(id ? { publishable_key } : { publishable_key, secret_key }, copy('required')),
      successMessage: t('paymentMethods.feedback.stripeSaved'),
    });

  const label = t('paymentMethods.stripe.accountLabel');
  return (
    <CrudModal
      {...form.modal}
      title={t('paymentMethods.stripe.title')}
      description={t('paymentMethods.stripe.description')}
      onConfirm={saveStripe}
    >
      <FormCanvas>
        <FormTile title={t('paymentMethods.apiKeys')} hint={id ? t('paymentMethods.keepKey') : undefined}>
          <KeyField
            {...form.text('publishable_key')}
            label={t('paymentMethods.stripe.publishableKey')}
            placeholder="pk_live_…"
            required
          />
          <KeyField
            {...form.text('secret_key')}
            label={t('paymentMethods.stripe.secretKey')}
            placeholder={secret_key_masked || 'sk_live_…'}
            required={!id}
            secureTextEntry
          />
          <KeyField
            {...form.text('webhook_secret')}
            label={t('paymentMethods.stripe.webhookSecret')}
            placeholder={webhook_secret_masked || 'whsec_…'}
            secureTextEntry
          />
        </FormTile>
        <FormTile title={t('paymentMethods.options')}>
          <KeyField {...form.text('account_id')} label={t('paymentMethods.stripe.accountId')} placeholder="acct_…" />
          <CrudTextField {...form.text('account_label')} label={label} placeholder={label} />
          <SwitchRow {...form.toggle('is_sandbox')} title={t('paymentMethods.stripe.sandboxMode')} />
          <SwitchRow {...form.toggle('is_default')} title={t('paymentMethods.stripe.defaultAccount')} />
          <KeyTest provider="stripe" body={stripeBody(form.values)} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
