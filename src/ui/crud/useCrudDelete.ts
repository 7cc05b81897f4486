import { useState } from 'react';
import { useCrudSubmit } from './useCrudSubmit';

/**
 * Deletes a record after the user has confirmed the deletion.
 *
 *     const deletion = useCrudDelete(useDeleteDomainMutation());
 *     <CrudDeleteConfirm {...deletion.confirm} itemLabel={deletion.row?.domain} />
 */
export function useCrudDelete<Row>(write: (row: Row) => Promise<unknown>, successMessage?: string) {
  const { remove, reset, busy, error } = useCrudSubmit();
  const [row, setRow] = useState<Row>();

  return {
    /** The row that is deleted if the user confirms. */
    row,
    ask: (chosen: Row) => {
      reset();
      setRow(chosen);
    },
    confirm: {
      open: row !== undefined,
      isDeleting: busy,
      errorMessage: error,
      onClose: () => {
        reset();
        setRow(undefined);
      },
      /** `check` runs before the delete: see `useStaleRecordCheck`. */
      onConfirm: async (check?: () => Promise<unknown>) => {
        if (row !== undefined && (await remove(() => write(row), successMessage, check)))
          setRow((current) => (current === row ? undefined : current));
      },
    },
  };
}
