import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { errorsInWords, requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/common';
import '@/texts/money/expenseCategories';
import '@/texts/money/expenses';
import type { expenseRecord } from './api';
import { EXPENSE_CATEGORIES, EXPENSE_NOTES_MAX, expenseFaults } from './expenseRules';

export function ExpenseForm({ form }: { form: RecordForm<typeof expenseRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, expense_name, date, amount } = form.values;

  const save = () =>
    form.save({
      validate: () => ({
        ...requireFields({ expense_name, date, amount }, copy('required')),
        ...errorsInWords(expenseFaults(form.values), t),
      }),
      successMessage: t(id ? 'expenses.updated' : 'expenses.created'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'expenses.editTitle' : 'expenses.create')}
      description={t('expenses.modalDescription')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('expenses.tileMain')}>
          <CrudTextField
            {...form.text('expense_name')}
            label={t('expenses.fieldName')}
            placeholder={t('expenses.namePlaceholder')}
            required
          />
          <MoneyField {...form.pick('amount')} label={t('expenses.fieldAmount')} required />
          <DayField {...form.pick('date')} label={t('expenses.fieldDate')} required />
        </FormTile>
        <FormTile title={t('expenses.tileMore')}>
          <CrudSelectField
            {...form.pick('category')}
            label={t('expenses.fieldCategory')}
            options={EXPENSE_CATEGORIES.map((value) => ({ value, label: t(`expenses.category.${value}`) }))}
          />
          <CrudTextField
            {...form.text('notes')}
            onChangeText={(text) => form.set({ notes: text.slice(0, EXPENSE_NOTES_MAX) })}
            label={t('common.notes')}
            placeholder={t('common.notes')}
            helperText={t('expenses.notesHint', { max: EXPENSE_NOTES_MAX })}
            maxLength={EXPENSE_NOTES_MAX}
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
