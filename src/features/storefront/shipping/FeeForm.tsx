/*
 * Shows the dialog that edits the delivery fee of one courier. The values, the open state and the
 * saving come from `form`, which the parent owns, so this component only adds the field, the check
 * and the texts.
 */
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { MoneyField } from '@/ui/fields/NumberField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/shippingOptions';
import type { feeRecord } from './api';

export function FeeForm({ form }: { form: RecordForm<typeof feeRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { delivery_name, fee } = form.values;

  const saveFee = () =>
    form.save({
      // `Number('')` is 0, so an empty fee passes the first test and is left to `requireFields`. A
      // negative fee such as -5, or a text that gives NaN, gets the error `feeInvalid`.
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
