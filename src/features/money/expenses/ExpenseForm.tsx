import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { errorsInWords, requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/common';
import '@/texts/money/expenseCategories';
import '@/texts/money/expenses';
import { EXPENSE_CATEGORIES, EXPENSE_NOTES_MAX, useCreateExpenseMutation, useUpdateExpenseMutation } from './api';
import { type ExpenseValues, expenseBody, expenseFaults } from './expenseRules';

export function ExpenseForm({ form }: { form: CrudForm<ExpenseValues> }) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreateExpenseMutation();
  const update = useUpdateExpenseMutation();
  const { id, expense_name, date, amount, notes } = form.values;

  const payload = expenseBody(form.values);
  const save = () =>
    form.save(() => (id ? update({ id, payload }) : create(payload)), {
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
            value={notes}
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
