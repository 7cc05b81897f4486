import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/common';
import '@/texts/catalogue/resellers';
import { type CustomerName, customerOption } from '@/core/lookups/customerNames';
import type { resellerRecord } from './resellersApi';

type Props = {
  form: RecordForm<typeof resellerRecord>;
  customers?: CustomerName[];
  optionsQuery: OptionsQuery;
};

export function ResellerSheet({ form, customers, optionsQuery }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, customer_id } = form.values;
  const save = () =>
    form.save({
      validate: () => requireFields({ customer_id }, copy('required')),
      successMessage: t(id ? 'resellers.updated' : 'resellers.created'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'resellers.editTitle' : 'resellers.add')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormTile title={t('resellers.details')} hint={t('resellers.detailsHint')}>
        <CrudSelectField
          {...form.pick('customer_id')}
          label={t('resellers.customer')}
          placeholder={t('resellers.chooseCustomer')}
          options={(customers ?? []).map(customerOption)}
          optionsQuery={optionsQuery}
          allowClear
          required
        />
        <SwitchRow {...form.toggle('active')} title={t('common.active')} hint={t('resellers.activeHint')} />
        <CrudTextField {...form.text('notes')} label={t('common.notes')} placeholder={t('common.notes')} multiline />
      </FormTile>
    </CrudModal>
  );
}
