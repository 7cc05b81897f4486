import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { errorsInWords } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/stock/suppliers';
import { inWords } from '../errors';
import type { SupplierRecord } from '../records';
import { termsLabel } from '../supplierTerms';
import { useCreateSupplierMutation, useUpdateSupplierMutation } from './api';
import { type SupplierValues, supplierPayload, USUAL_TERMS, validateSupplier } from './supplierForm';

type Props = {
  form: CrudForm<SupplierValues>;
  /** Gets null where the reply did not name the new supplier. */
  onSaved?: (supplier: SupplierRecord | null) => void;
};

export function SupplierFormModal({ form, onSaved }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const locale = useLocale();
  const create = useCreateSupplierMutation();
  const update = useUpdateSupplierMutation();
  const { supplier } = form.values;

  async function write() {
    const payload = supplierPayload(form.values);
    const stored = await (supplier ? update({ id: supplier.id, payload }) : create(payload)).catch(inWords(locale));
    const id = supplier?.id ?? stored?.id;
    onSaved?.(id ? { ...payload, ...stored, id } : null);
  }

  const save = () =>
    form.save(write, {
      validate: () => errorsInWords(validateSupplier(form.values), t),
      successMessage: t(supplier ? 'suppliers.updated' : 'suppliers.created'),
    });

  const named = (key: string) => ({ label: t(key), placeholder: t(key) });
  return (
    <CrudModal
      {...form.modal}
      title={t(supplier ? 'suppliers.editTitle' : 'suppliers.create')}
      description={t('suppliers.modalDescription')}
      confirmLabel={copy(supplier ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('suppliers.tile.supplier')}>
          <CrudTextField {...form.text('name')} {...named('suppliers.fieldName')} maxLength={50} required />
          <CrudTextField {...form.text('description')} {...named('suppliers.field.description')} required />
        </FormTile>
        <FormTile title={t('suppliers.tile.contact')}>
          <CrudTextField
            {...form.text('contact')}
            label={t('suppliers.field.contact')}
            placeholder={t('suppliers.field.contactPlaceholder')}
            maxLength={100}
          />
          <CrudTextField
            {...form.text('phone')}
            label={t('suppliers.field.phone')}
            helperText={t('suppliers.field.phoneHint')}
            placeholder="0812 3456 7890"
            keyboardType="phone-pad"
            maxLength={30}
          />
          <CrudTextField
            {...form.text('email')}
            label={t('suppliers.field.email')}
            placeholder="order@example.com"
            keyboardType="email-address"
            autoCapitalize="none"
            autoCorrect={false}
            maxLength={100}
          />
          <CrudTextField {...form.text('address')} {...named('suppliers.field.address')} maxLength={500} multiline />
        </FormTile>
        <FormTile title={t('suppliers.tile.payment')}>
          <TermsPicker form={form} />
          <CrudTextField
            {...form.text('notes')}
            label={t('suppliers.field.notes')}
            placeholder={t('suppliers.field.notesPlaceholder')}
            maxLength={50}
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}

function TermsPicker({ form }: Pick<Props, 'form'>) {
  const t = useT();
  const locale = useLocale();
  const { termsChip, days } = form.values;
  const tabs = [
    { key: 'none', label: t('suppliers.terms.unknown') },
    ...USUAL_TERMS.map((key) => ({ key, label: termsLabel(Number(key), locale) ?? key })),
    { key: 'custom', label: t('suppliers.terms.custom') },
  ];
  const choose = (chip: string) => form.set({ termsChip: chip, days: { none: '', custom: days }[chip] ?? chip });
  return (
    <>
      <CrudField label={t('suppliers.field.terms')} helperText={t('suppliers.field.termsHint')}>
        <ChipTabs tabs={tabs} value={termsChip} onChange={choose} scroll />
      </CrudField>
      {termsChip === 'custom' && (
        <NumberField {...form.pick('days')} label={t('suppliers.field.days')} placeholder="45" maxDigits={3} />
      )}
    </>
  );
}
