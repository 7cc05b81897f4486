import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { isUnanswered } from '@/core/api/send';
import { useLocale } from '@/core/i18n/localeStore';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { newRequestId } from '@/lib/net/requestId';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useIsStillOpen } from '@/ui/hooks/useIsStillOpen';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/transfers';
import { isTransferError, TransferApiError } from '../errors';
import { useTransferWords } from '../useTransferWords';
import { useCreateTransferMutation, useSendTransferMutation, useUpdateTransferMutation } from '../writes';
import { requestOf, type TransferDraft, validateDraft } from './transferDraft';

type Trouble = { notice?: string; fields: FieldErrors };

/** Saves a form's draft, sends it if asked to, and ends on its page. However often that is tried, it is one transfer. */
export function useSaveTransfer(draft: TransferDraft, existingId?: number) {
  const { t, failure } = useTransferWords();
  const locale = useLocale();
  const copy = useCrudCopy();
  const toast = useToast();
  const router = useRouter();
  const create = useCreateTransferMutation();
  const update = useUpdateTransferMutation();
  const send = useSendTransferMutation();
  const { busy, run } = useOneAtATime();
  const [trouble, setTrouble] = useState<Trouble>({ fields: {} });
  const [request_id] = useState(newRequestId);
  const savedId = useRef(existingId);
  const mayExist = useRef(false);
  const isOpen = useIsStillOpen(request_id, true);

  function check(sending: boolean): boolean {
    const fields = validateDraft(draft, sending || !existingId, locale);
    const isFine = Object.keys(fields).length === 0;
    setTrouble({ fields, notice: isFine ? undefined : copy('fixFields') });
    return isFine;
  }

  async function writeDraft(): Promise<number> {
    const body = requestOf(draft);
    if (!savedId.current) {
      const made = await create({ ...body, request_id }).catch((error) => {
        mayExist.current ||= isUnanswered(error);
        throw error;
      });
      savedId.current = made.id;
      // A repeat is answered with the draft as it first arrived, without what was changed since.
      if (!mayExist.current) return made.id;
    }
    await update(savedId.current, body);
    return savedId.current;
  }

  function openDetail() {
    // A draft that was edited from its page goes back to that page, not to a second copy of it.
    if (isOpen()) router.dismissTo(`/stock-transfer-detail?id=${savedId.current}`);
  }

  function tell(error: unknown, wasSaved: boolean) {
    const message = failure(error);
    const notice = wasSaved ? t(isUnanswered(error) ? 'xfer.maybeSent' : 'xfer.savedNotSent', { message }) : message;
    const line = error instanceof TransferApiError && error.line !== null && draft.lines[error.line];
    if (isOpen()) setTrouble({ notice, fields: line ? { [line.id]: message } : {} });
    else toast.error(notice);
  }

  const save = (sending: boolean) =>
    run(async () => {
      if (!check(sending)) return;
      let wasSaved = false;
      try {
        const id = await writeDraft();
        wasSaved = true;
        if (sending) await send(id, newRequestId());
        toast.success(t(sending ? 'xfer.sent' : 'xfer.draftSaved'));
        openDetail();
      } catch (error) {
        // It has been sent meanwhile, perhaps by a try whose answer was lost: its page says how things stand.
        if (savedId.current && isTransferError(error, 'INVALID_STATUS')) openDetail();
        else tell(error, wasSaved);
      }
    });

  return { ...trouble, busy, check, save };
}
