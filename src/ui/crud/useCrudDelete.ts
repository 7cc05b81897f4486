import { useState } from 'react';
import { useCrudSubmit } from './useCrudSubmit';

/**
 * Deleting with a question before it.
 *
 *     const removal = useCrudDelete(useDeleteFaq());
 *     <CrudDeleteConfirm {...removal.confirm} itemLabel={removal.row?.question} />
 */
export function useCrudDelete<Row>(write: (row: Row) => Promise<unknown>, successMessage?: string) {
  const { remove, reset, busy, error } = useCrudSubmit();
  const [row, setRow] = useState<Row>();

  return {
    /** The row in question. */
    row,
    ask: (asked: Row) => {
      reset();
      setRow(asked);
    },
    confirm: {
      open: row !== undefined,
      isDeleting: busy,
      errorMessage: error,
      onClose: () => {
        reset();
        setRow(undefined);
      },
      /** `check` goes before it, see `useStep`. */
      onConfirm: async (check?: () => Promise<unknown>) => {
        if (row !== undefined && (await remove(() => write(row), successMessage, check)))
          setRow((current) => (current === row ? undefined : current));
      },
    },
  };
}
