import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import { type StoredForm, writeRecord } from '@/ui/crud/useStoredForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/customers';
import { type CustomerRecord, fetchCustomerNow, useCreateCustomerMutation, useUpdateCustomerMutation } from './api';

export const customerValues = (customer?: CustomerRecord) => ({
  id: customer?.id,
  fullname: customer?.fullname ?? '',
  phone: customer?.phone ?? '',
  email: customer?.email ?? '',
  profile_picture: customer?.profile_picture ?? '',
});

const payloadOf = ({ fullname, email, phone, profile_picture }: ReturnType<typeof customerValues>) => ({
  fullname: fullname.trim(),
  email: email.trim(),
  phone: phone.trim(),
  profile_picture: profile_picture.trim() || null,
});

const readNow = (id: number) => fetchCustomerNow(id).then(customerValues);

export function CustomerForm({ form }: { form: StoredForm<ReturnType<typeof customerValues>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreateCustomerMutation();
  const update = useUpdateCustomerMutation();
  const { id, fullname } = form.values;

  function save() {
    return form.save(() => writeRecord(form, { readNow, payloadOf, create, update }), {
      validate: () => requireFields({ fullname }, t('customers.validationNameRequired')),
      successMessage: t(id ? 'customers.updated' : 'customers.created'),
    });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'customers.editTitle' : 'customers.create')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('customers.contact')}>
          <CrudTextField
            {...form.text('fullname')}
            label={t('customers.fullname')}
            placeholder={t('customers.nameExample')}
            autoCapitalize="words"
            required
          />
          <CrudTextField
            {...form.text('phone')}
            label={t('customers.phone')}
            placeholder="08xxxxxxxxxx"
            keyboardType="phone-pad"
          />
          <CrudTextField
            {...form.text('email')}
            label={t('customers.email')}
            placeholder={t('customers.emailExample')}
            keyboardType="email-address"
            autoCapitalize="none"
          />
        </FormTile>
        <FormTile title={t('customers.photo')}>
          <CrudImageUploadField
            {...form.text('profile_picture')}
            label={t('customers.picture')}
            onClear={() => form.set({ profile_picture: '' })}
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
