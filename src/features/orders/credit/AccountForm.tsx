import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/orders/credit';
import type { accountRecord } from './api';
import { accountFaults } from './rules';

export function AccountForm({ form }: { form: RecordForm<ReturnType<typeof accountRecord>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, status } = form.values;

  function validate() {
    const { limitMissing, limitInvalid, termsInvalid } = accountFaults(form.values);
    return {
      limit: limitMissing ? copy('required') : limitInvalid ? t('credit.account.limitInvalid') : null,
      terms: termsInvalid ? t('credit.account.termsInvalid') : null,
    };
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'credit.account.editTitle' : 'credit.account.open')}
      onConfirm={() => form.save({ validate, successMessage: t('credit.account.saved') })}
    >
      <FormCanvas>
        <FormTile title={t('credit.account.limitAndTerms')}>
          <MoneyField
            {...form.pick('limit')}
            label={t('credit.account.limit')}
            helperText={t('credit.account.limitHelp')}
            required
          />
          <NumberField
            {...form.pick('terms')}
            label={t('credit.account.terms')}
            helperText={t('credit.account.termsHelp')}
            placeholder="30"
            required
          />
        </FormTile>
        <FormTile title={t('credit.account.statusAndNotes')}>
          {!!id && (
            <CrudField label={t('credit.account.status')} error={form.fieldErrors.status}>
              <ChipTabs
                {...form.pick('status')}
                options={[
                  { key: 'ACTIVE', label: t('credit.account.active') },
                  { key: 'BLOCKED', label: t('credit.account.blocked') },
                ]}
              />
            </CrudField>
          )}
          {status === 'BLOCKED' && (
            <CrudTextField {...form.text('reason')} label={t('credit.account.blockedReason')} maxLength={200} />
          )}
          <CrudTextField
            {...form.text('notes')}
            label={t('credit.account.notes')}
            helperText={t('credit.account.notesHelp')}
            maxLength={300}
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
