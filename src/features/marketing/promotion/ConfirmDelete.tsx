/*
 * Asks the user to confirm a deletion in a danger-styled modal, runs the given write through the
 * shared toast helper, and closes only when that helper reports success.
 */
import { CrudModal } from '@/ui/crud/CrudModal';
import { Note } from '../CardContent';
import { useWriteWithToast } from './useWriteWithToast';

type Props = {
  modal: { open: boolean; onClose: () => void };
  title: string;
  description: string;
  body: string;
  write: () => Promise<unknown>;
  successText: string;
  errorText: string;
};

export function ConfirmDelete({ modal, body, write, successText, errorText, ...texts }: Props) {
  const { saveWithToast, busy } = useWriteWithToast();
  // A falsy result from saveWithToast skips onClose, so the modal stays open and the user can try
  // again.
  const confirm = async () => (await saveWithToast(write, successText, errorText)) && modal.onClose();
  return (
    <CrudModal {...modal} {...texts} danger confirmLabel="Delete" isSaving={busy} onConfirm={confirm}>
      <Note>{body}</Note>
    </CrudModal>
  );
}
