import { CrudModal } from '@/ui/crud/CrudModal';
import { Note } from '../CardContent';
import { useReported } from './useReported';

type Props = {
  modal: { open: boolean; onClose: () => void };
  title: string;
  description: string;
  body: string;
  write: () => Promise<unknown>;
  done: string;
  failed: string;
};

export function ConfirmDelete({ modal, body, write, done, failed, ...words }: Props) {
  const { report, busy } = useReported();
  const confirm = async () => (await report(write, done, failed)) && modal.onClose();
  return (
    <CrudModal {...modal} {...words} danger confirmLabel="Delete" isSaving={busy} onConfirm={confirm}>
      <Note>{body}</Note>
    </CrudModal>
  );
}
