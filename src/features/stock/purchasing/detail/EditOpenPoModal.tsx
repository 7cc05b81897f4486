import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { isIsoDay } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { DayField } from '@/ui/fields/TimeFields';
import '@/texts/stock/purchasing';
import { useUpdatePurchaseOrderMutation } from '../api';
import { inWords } from '../errors';
import type { PurchaseOrderRecord } from '../records';

export const openPoValues = (po: PurchaseOrderRecord) => ({
  expected: po.expected_date?.slice(0, 10) ?? '',
  notes: po.notes ?? '',
});

/** The little that can change once an order has been placed. */
export function EditOpenPoModal({ po, form }: { po: PurchaseOrderRecord; form: CrudForm<ReturnType<typeof openPoValues>> }) {
  const t = useT();
  const locale = useLocale();
  const updateOrder = useUpdatePurchaseOrderMutation();
  const { expected, notes } = form.values;

  function validate() {
    if (expected === '') return null;
    if (!isIsoDay(expected)) return { expected: t('po.validation.expectedDate') };
    return expected < po.order_date.slice(0, 10) ? { expected: t('po.validation.expectedBefore') } : null;
  }
  const payload = { expected_date: expected || null, notes: notes.trim() || null };
  const save = () => updateOrder({ id: po.id, payload }).catch(inWords(locale));

  return (
    <CrudModal
      {...form.modal}
      title={t('po.editOpenTitle')}
      description={t('po.editOpenDescription')}
      onConfirm={() => form.save(save, { validate, successMessage: t('po.saved') })}
    >
      <DayField {...form.pick('expected')} label={t('po.field.expectedDate')} />
      <CrudTextField
        {...form.text('notes')}
        label={t('po.field.notes')}
        placeholder={t('po.notesPlaceholder')}
        maxLength={1000}
        multiline
      />
    </CrudModal>
  );
}
