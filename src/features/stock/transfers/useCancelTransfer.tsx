import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/stock/purchasing';
import '@/texts/stock/stock';
import '@/texts/stock/transfers';
import { routeOf, type StockTransferRecord } from './records';
import { useCancelTransferMutation } from './writes';

/** The question before a transfer is canceled. `dialog` belongs in the page. */
export function useCancelTransfer(onCanceled?: () => void) {
  const t = useT();
  const cancel = useCancelTransferMutation();
  const form = useCrudForm({ id: 0, inTransit: false, branch: '', reason: '' });
  const { id, inTransit, branch, reason } = form.values;

  async function confirm() {
    const successMessage = t(inTransit ? 'xfer.canceledReturned' : 'xfer.canceled', { branch });
    if (await form.save(() => cancel(id, reason.trim()), { successMessage })) onCanceled?.();
  }

  return {
    ask: (transfer: StockTransferRecord) =>
      form.open({ id: transfer.id, inTransit: transfer.status === 'IN_TRANSIT', branch: routeOf(transfer).from, reason: '' }),
    dialog: (
      <CrudModal
        {...form.modal}
        title={t('xfer.cancelTitle')}
        description={t(inTransit ? 'xfer.cancelInTransitBody' : 'xfer.cancelDraftBody', { branch })}
        confirmLabel={t('xfer.action.cancel')}
        danger
        cancelLabel={t('stockAdj.close')}
        onConfirm={confirm}
      >
        <CrudTextField
          {...form.text('reason')}
          label={t('po.reason')}
          placeholder={t('xfer.cancelReasonPlaceholder')}
          maxLength={255}
        />
      </CrudModal>
    ),
  };
}
