import { storedRecord } from '@/core/api/storedRecord';
import { useT } from '@/core/i18n/translate';
import { isIsoDay } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { DayField } from '@/ui/fields/TimeFields';
import '@/texts/stock/purchasing';
import { fetchPurchaseOrder, poKeys, updatePurchaseOrder } from '../api';
import { poErrorMessage } from '../errors';
import type { PurchaseOrderRecord } from '../records';

/** The expected date and the notes of an order. After the order is placed, no other field of the order form can change. */
export const openPoRecord = storedRecord({
  values: (po?: PurchaseOrderRecord) => ({
    id: po?.id,
    expected: po?.expected_date?.slice(0, 10) ?? '',
    notes: po?.notes ?? '',
  }),
  payload: ({ expected, notes }) => ({ expected_date: expected || null, notes: notes.trim() || null }),
  read: fetchPurchaseOrder,
  update: updatePurchaseOrder,
  stale: [poKeys.all],
  errorText: poErrorMessage,
});

export function EditOpenPoModal({ po, form }: { po: PurchaseOrderRecord; form: RecordForm<typeof openPoRecord> }) {
  const t = useT();
  const { expected } = form.values;

  function validate() {
    if (expected === '') return null;
    if (!isIsoDay(expected)) return { expected: t('po.validation.expectedDate') };
    return expected < po.order_date.slice(0, 10) ? { expected: t('po.validation.expectedBefore') } : null;
  }

  return (
    <CrudModal
      {...form.modal}
      title={t('po.editOpenTitle')}
      description={t('po.editOpenDescription')}
      onConfirm={() => form.save({ validate, successMessage: t('po.saved') })}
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
