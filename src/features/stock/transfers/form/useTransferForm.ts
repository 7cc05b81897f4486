import { useRef, useState } from 'react';
import { isResultUnknown } from '@/core/api/send';
import { storedRecord } from '@/core/api/storedRecord';
import { useLocale } from '@/core/i18n/localeStore';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { newRequestId } from '@/lib/net/requestId';
import { itemName } from '@/lib/numbers/quantity';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useIsStillOpen } from '@/ui/hooks/useIsStillOpen';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/transfers';
import { useNextPage } from '@/ui/hooks/useNextPage';
import { fetchTransfer } from '../api';
import { isTransferError, TransferApiError } from '../errors';
import type { StockTransferRecord, TransferWithLines } from '../records';
import { useTransferWords } from '../useTransferWords';
import { createTransfer, STALE_WITH_TRANSFERS, updateTransfer, useSendTransferMutation } from '../writes';
import { draftOf, requestOf, validateDraft } from './transferDraft';

const transferRecord = (request_id: string) =>
  storedRecord({
    values: draftOf,
    payload: requestOf,
    fieldGroups: [['from', 'to']],
    rows: {
      lines: { identify: ({ id }) => id, describeRow: ({ name, variantName, qty }) => `${itemName(name, variantName)}: ${qty}` },
    },
    displayOnly: ['name', 'variantName', 'sku', 'unit', 'fromStock', 'toStock'],
    read: fetchTransfer,
    create: (draft) => createTransfer({ ...draft, request_id }),
    update: updateTransfer,
    stale: STALE_WITH_TRANSFERS,
  });

/** "draft" saves only the draft. "send" also sends the goods. */
type Step = 'draft' | 'send';

/** Holds the form of a transfer, saves a draft and can send the goods. Repeated attempts never create a second transfer. */
export function useTransferForm(existing?: TransferWithLines) {
  const { t, failureText } = useTransferWords();
  const locale = useLocale();
  const copy = useCrudCopy();
  const toast = useToast();
  const { setNextPage } = useNextPage();
  const send = useSendTransferMutation();
  const { busy, run } = useOneAtATime();
  const [request_id] = useState(newRequestId);
  const form = useRecordForm(transferRecord(request_id), { row: existing });
  /** The message after a failed attempt. Each failure sets a new object, even if the text is the same. */
  const [lastFailure, setLastFailure] = useState<{ notice: string }>();
  const savedId = useRef(existing?.id);
  const wasAttempted = useRef(false);
  const isOpen = useIsStillOpen(request_id, true);

  function check(step: Step): boolean {
    const fields = validateDraft(form.values, step === 'send' || !existing, locale);
    const isValid = Object.keys(fields).length === 0;
    form.setFieldErrors(fields);
    setLastFailure(isValid ? undefined : { notice: copy('fixFields') });
    return isValid;
  }

  async function writeDraft(isSending: boolean): Promise<number> {
    if (!savedId.current) {
      const isRepeat = wasAttempted.current;
      wasAttempted.current = true;
      savedId.current = ((await form.write()) as StockTransferRecord).id;
      // If an earlier attempt was saved, the back end has returned that version. Continue, to save the user's later edits too.
      if (!isRepeat) return savedId.current;
    }
    await form.write(savedId.current, isSending);
    return savedId.current;
  }

  function openDetail() {
    setNextPage(`/stock-transfer-detail?id=${savedId.current}`);
  }

  function showFailure(error: unknown, wasSaved: boolean) {
    const message = failureText(error);
    const notice = wasSaved ? t(isResultUnknown(error) ? 'xfer.maybeSent' : 'xfer.savedNotSent', { message }) : message;
    if (!isOpen()) return toast.error(notice);
    setLastFailure({ notice });
    const line = error instanceof TransferApiError && error.line !== null && form.values.lines[error.line];
    if (line) form.setFieldErrors({ [line.id]: message });
  }

  const save = (step: Step) =>
    run(async () => {
      if (!check(step)) return;
      const isSending = step === 'send';
      let wasSaved = false;
      try {
        const id = await writeDraft(isSending);
        wasSaved = true;
        if (isSending) await send(id, newRequestId());
        toast.success(t(isSending ? 'xfer.sent' : 'xfer.draftSaved'));
        openDetail();
      } catch (thrown) {
        // After a lost response, `useWrite` tells the user to check first. Here, a retry is safe, so use the original error.
        const { cause } = thrown as Error;
        const error = isResultUnknown(cause) ? cause : thrown;
        // The transfer is no longer a draft, perhaps because an earlier attempt has sent it. Its page shows the status.
        if (savedId.current && isTransferError(error, 'INVALID_STATUS')) openDetail();
        else showFailure(error, wasSaved);
      }
    });

  // Hide the message "complete the marked fields" as soon as no field is marked.
  const isMessageOutdated = lastFailure?.notice === copy('fixFields') && !Object.values(form.fieldErrors).some(Boolean);
  return { form, lastFailure: isMessageOutdated ? undefined : lastFailure, busy, check, save };
}
