/*
 * Provides the handlers, busy flags and dialogs for working on seller documents. Viewing and
 * approving start at once, while rejecting and deleting store the document and open a dialog that
 * finishes the work. Reviews send the revision that the user saw, so a file that was replaced in
 * the meantime is not reviewed by mistake. The caller connects the handlers to its buttons and
 * renders `sheets` once.
 */
import { useRef, useState } from 'react';
import { r18ErrorCode, r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { CrudDeleteConfirm, CrudModal } from '@/ui/crud/CrudModal';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useOneTap } from '@/ui/crud/useOneTap';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/marketplace/sellerDocuments';
import { type SellerDocument, useDeleteDocumentMutation, useReviewDocumentMutation, viewSellerDocument } from './api';
import { documentName } from './rules';

/** The error codes that mean that the document was replaced or reviewed after the user opened the dialog. */
const OUTDATED_CODES = ['STALE_REVISION', 'INVALID_STATE'];

/** The actions for a document, in `DocumentQueue` and on the page of its seller. Render `sheets` in the page. */
export function useDocumentActions(nameOf = documentName) {
  const t = useT();
  const locale = useLocale();
  const toast = useToast();
  const review = useReviewDocumentMutation();
  const deleteDocument = useDeleteDocumentMutation();
  const approval = useOneTap();
  // The form keeps the id and revision from the moment the dialog opened. A refresh of the list
  // while the user types does not change what gets rejected.
  const rejection = useCrudForm({ id: 0, revision: 0, name: '', note: '' });
  const removal = useCrudDelete(({ id }: SellerDocument) => deleteDocument(id), t('r18.ver.deleted'));
  const viewing = useOneAtATime();
  const [viewed, setViewed] = useState<number>();
  // A ref, because the error handler of a running request still sees the values of an older
  // render. The ref gives it the document opened last.
  const lastOpened = useRef(0);

  // The id is set inside the run, so it belongs to the opening that has really started.
  const view = ({ id }: SellerDocument) =>
    viewing.run(async () => {
      setViewed(id);
      // The error ends in a toast here, so a link that fails does not reject the run.
      await viewSellerDocument(id).catch((error) => toast.error(r18ErrorMessage(error, locale, t('r18.ver.viewFailed'))));
    });

  function askToReject(document: SellerDocument) {
    lastOpened.current = document.id;
    rejection.open({ id: document.id, revision: document.revision, name: nameOf(document), note: '' });
  }

  function reject() {
    const { id, revision, note } = rejection.values;
    // An outdated document cannot be rejected by trying again, so the form closes. It closes only
    // if it still belongs to this request: if document 5 fails after the user opened document 8,
    // the form for 8 stays open.
    const write = () =>
      review({ id, action: 'reject', revision, note }).catch((error: Error) => {
        // The form closes here, so its error is shown in a toast.
        if (OUTDATED_CODES.includes(r18ErrorCode(error.cause)) && lastOpened.current === id) rejection.close();
        // Thrown again so that `save` sees the failure and does not treat the rejection as done.
        throw error;
      });
    return rejection.save(write, {
      // A note of only spaces counts as empty, because it is trimmed before the check.
      validate: () => ({ note: note.trim() ? null : t('r18.ver.noteRequired') }),
      successMessage: t('r18.ver.rejected'),
      title: '',
    });
  }

  return {
    view,
    // Sends the revision of the given document and no note. The id marks which approval is
    // running.
    approve: ({ id, revision }: SellerDocument) =>
      approval.run(id, () => review({ id, action: 'approve', revision }), t('r18.ver.approved')),
    askToReject,
    askToDelete: removal.ask,
    /** The id of the document whose file is being opened. */
    opening: viewing.busy ? viewed : undefined,
    isReviewing: approval.busy.length > 0 || rejection.busy,
    sheets: (
      <>
        <CrudModal
          {...rejection.modal}
          title={t('r18.ver.rejectTitle')}
          description={rejection.values.name}
          confirmLabel={t('r18.ver.reject')}
          onConfirm={reject}
        >
          <CrudTextField
            {...rejection.text('note')}
            label={t('r18.ver.noteLabel')}
            helperText={t('r18.ver.noteHint')}
            required
            multiline
            maxLength={255}
          />
        </CrudModal>
        <CrudDeleteConfirm {...removal.confirm} itemLabel={removal.row && documentName(removal.row)} />
      </>
    ),
  };
}

/**
 * Derived from the hook, so a component that receives the actions follows each change to the
 * returned object.
 */
export type DocumentActions = ReturnType<typeof useDocumentActions>;
