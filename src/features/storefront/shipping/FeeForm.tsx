import { useT } from '@/core/i18n/translate';
import { wholeText } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { MoneyField } from '@/ui/fields/NumberField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/shippingOptions';
import { type ShippingOption, useUpdateShippingFeeMutation } from './api';

export const feeValues = (courier?: ShippingOption) => ({
  id: courier?.id,
  delivery_name: courier?.delivery_name,
  fee: wholeText(courier?.fee),
});

export function FeeForm({ form }: { form: CrudForm<ReturnType<typeof feeValues>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const updateFee = useUpdateShippingFeeMutation();
  const { id, delivery_name, fee } = form.values;

  const saveFee = () =>
    id &&
    form.save(() => updateFee(id, Number(fee)), {
      validate: () => (Number(fee) >= 0 ? requireFields({ fee }, copy('required')) : { fee: t('shippingOptions.feeInvalid') }),
      successMessage: t('shippingOptions.feeSaved'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={delivery_name ? `${t('shippingOptions.editFee')} · ${delivery_name}` : t('shippingOptions.modalTitle')}
      onConfirm={saveFee}
    >
      <FormTile title={t('shippingOptions.feeTile')} hint={t('shippingOptions.feeHint')}>
        <MoneyField {...form.pick('fee')} label={t('shippingOptions.feeLabel')} required />
      </FormTile>
    </CrudModal>
  );
}
