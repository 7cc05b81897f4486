import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopWords } from '@/core/shop/shopWords';
import { CustomerPicker } from '@/features/customers/records/CustomerPicker';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { CrudModal } from '@/ui/crud/CrudModal';
import { RetryLine } from '@/ui/crud/StateBlocks';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { DayField } from '@/ui/fields/TimeFields';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/customers/passes';
import { useGrantPassMutation, usePassPlansQuery } from './api';
import { type GrantValues, grantBody, grantErrors } from './passForms';
import { isOffered } from './passRules';
import { ReasonField } from './ReasonField';

/** Gives a customer a free pass, for example as a prize or an apology. */
export function GrantPassSheet({ form }: { form: CrudForm<GrantValues> }) {
  const t = useT();
  const locale = useLocale();
  const shopWords = useShopWords(locale);
  const plans = usePassPlansQuery(form.modal.open);
  const grant = useGrantPassMutation();
  const { values, fieldErrors } = form;

  const save = () =>
    form.save(() => grant(grantBody(values)), {
      validate: () => grantErrors(values, locale),
      successMessage: t('m1.pass.gr.done'),
    });

  function planChoice() {
    if (plans.isPending) return <SkeletonRows count={1} withIcon={false} />;
    if (!plans.data) return <RetryLine message={r18ErrorMessage(plans.error, locale)} onRetry={() => plans.refetch()} />;
    const offeredPlans = plans.data.filter(isOffered);
    if (offeredPlans.length === 0) return <Txt v="small">{t('m1.pass.gr.noPlans')}</Txt>;
    const options = offeredPlans.map(({ product_id, product_name }) => ({
      key: product_id,
      label: product_name || `#${product_id}`,
    }));
    return <ChipTabs value={values.plan} options={options} onChange={(plan) => form.set({ plan })} />;
  }

  return (
    <CrudModal
      {...form.modal}
      title={joinWithDots(t('m1.pass.gr.title'), shopWords.pass)}
      confirmLabel={t('m1.pass.give')}
      onConfirm={save}
    >
      <CrudField label={t('m1.pass.gr.customer')} error={fieldErrors.customer} required>
        <CustomerPicker
          key={values.request_id}
          value={values.customer}
          onChange={(customer) => form.set({ customer })}
          placeholder={t('m1.pass.gr.customerPh')}
        />
      </CrudField>
      <CrudField label={t('m1.pass.gr.plan')} error={fieldErrors.plan} required>
        {planChoice()}
      </CrudField>
      <DayField {...form.pick('starts_at')} label={t('m1.pass.gr.start')} helperText={t('m1.pass.gr.startHint')} />
      <CrudTextField
        {...form.text('holder')}
        label={t('m1.pass.gr.holder', { holder: shopWords.holder })}
        helperText={t('m1.pass.gr.holderHint')}
        maxLength={100}
      />
      <ReasonField {...form.text('reason')} placeholder={t('m1.pass.gr.reasonPh')} required />
    </CrudModal>
  );
}
