import { useState } from 'react';
import { useCrudSubmit } from './useCrudSubmit';

/**
 * Deleting with a question before it.
 *
 *     const removal = useCrudDelete((faq: Faq) => deleteFaq(faq.id));
 *     <CrudDeleteConfirm {...removal.confirm} itemLabel={removal.row?.question} />
 */
export function useCrudDelete<Row>(write: (row: Row) => Promise<unknown>, successMessage?: string) {
  const { remove, reset, busy, error } = useCrudSubmit();
  const [asked, setAsked] = useState<{ row: Row; open: boolean }>();

  const closed = (current: typeof asked) => current && { ...current, open: false };

  return {
    /** The row in question. It stays while the confirmation slides away. */
    row: asked?.row,
    ask: (row: Row) => {
      reset();
      setAsked({ row, open: true });
    },
    confirm: {
      open: !!asked?.open,
      isDeleting: busy,
      errorMessage: error,
      onClose: () => setAsked(closed),
      onConfirm: async () => {
        if (asked && (await remove(() => write(asked.row), successMessage)))
          setAsked((current) => (current?.row === asked.row ? closed(current) : current));
      },
    },
  };
}
