/*
 * Connects the delete dialog to the removal of an order and to the check for outdated data. `ask`
 * picks the row, the dialog shows its number, and confirming hands `check` to the delete flow.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { CrudDeleteConfirm } from '@/ui/crud/CrudModal';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import '@/texts/stock/purchasing';
import { useDeletePurchaseOrderMutation } from './api';
import { throwTranslated } from './errors';
import type { PurchaseOrderRecord } from './records';
import { usePoStep } from './usePoStep';

/** Returns `ask`, which asks the user to confirm and then deletes an order. Render `dialog` in the page. */
export function usePoDeletion(onDeleted?: () => void) {
  const t = useT();
  const locale = useLocale();
  const remove = useDeletePurchaseOrderMutation();
  const { row, ask, confirm } = useCrudDelete(async ({ id }: PurchaseOrderRecord) => {
    await remove(id).catch(throwTranslated(locale));
    // This runs after the awaited removal, so a page can leave the deleted order here.
    onDeleted?.();
  }, t('po.deleted'));
  const { check } = usePoStep(row, confirm.onClose);
  return {
    ask,
    dialog: <CrudDeleteConfirm {...confirm} onConfirm={() => confirm.onConfirm(check)} itemLabel={row?.po_number} />,
  };
}
