import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { errorsInWords } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/stock/suppliers';
import type { SupplierRecord } from '../records';
import { termsLabel } from '../supplierTerms';
import type { supplierRecord } from './api';
import { USUAL_TERMS, validateSupplier } from './supplierForm';

type Props = {
  form: RecordForm<typeof supplierRecord>;
  onCreated?: (id: number) => void;
};

export function SupplierFormModal({ form, onCreated }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { id } = form.values;

  async function write() {
    const openedAs = form.opening.current;
    const stored = (await form.write()) as Partial<SupplierRecord> | null;
    // Check the id, because the response may lack the id of the new supplier.
    // If the user has closed the form during the save, another supplier may be chosen by now.
    if (!id && stored?.id && openedAs === form.opening.current) onCreated?.(stored.id);
  }

  const save = () =>
    form.save(
      {
        validate: () => errorsInWords(validateSupplier(form.values), t),
        successMessage: t(id ? 'suppliers.updated' : 'suppliers.created'),
      },
      write,
    );

  const labelProps = (key: string) => ({ label: t(key), placeholder: t(key) });
  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'suppliers.editTitle' : 'suppliers.create')}
      description={t('suppliers.modalDescription')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('suppliers.tile.supplier')}>
          <CrudTextField {...form.text('name')} {...labelProps('suppliers.fieldName')} maxLength={50} required />
          <CrudTextField {...form.text('description')} {...labelProps('suppliers.field.description')} required />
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
          <CrudTextField {...form.text('address')} {...labelProps('suppliers.field.address')} maxLength={500} multiline />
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
      <CrudField
        label={t('suppliers.field.terms')}
        helperText={t('suppliers.field.termsHint')}
        error={form.fieldErrors.termsChip}
      >
        <ChipTabs options={tabs} value={termsChip} onChange={choose} scroll />
      </CrudField>
      {termsChip === 'custom' && (
        <NumberField {...form.pick('days')} label={t('suppliers.field.days')} placeholder="45" maxDigits={3} />
      )}
    </>
  );
}
