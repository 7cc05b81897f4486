import { useState } from 'react';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { type CrudAction, CrudActionSheet } from './CrudActionSheet';
import { CrudDeleteConfirm } from './CrudModal';
import { useCrudDelete } from './useCrudDelete';

type Options<Row> = {
  nameOf: (row: Row) => string | null | undefined;
  /** Of the menu, where it says more than the name. */
  titleOf?: (row: Row) => string;
  /** With its id, what the question before a delete calls a row without a name: "tag #7". */
  kind?: string;
  /** The same in words of the page's own. */
  unnamed?: (id: number) => string;
  onEdit: (row: Row) => void;
  onDelete: (id: number) => Promise<unknown>;
  deleteTitle?: string;
  /** Stands in the question's banner until a failure takes its place. It does not stop the delete. */
  deleteWarning?: (row: Row) => string | undefined;
  deletedMessage?: string;
  /** What stands before edit. */
  first?: (row: Row) => CrudAction[];
  /** What stands between edit and delete. */
  more?: (row: Row) => CrudAction[];
  /** For a user who may neither edit nor delete: only `more` is offered. */
  readOnly?: boolean;
};

/** The menu of a list whose rows are edited and deleted, with the question before a delete. `sheets` belongs in the page. */
export function useRowMenu<Row extends { id: number }>(options: Options<Row>) {
  const { nameOf, titleOf = nameOf, kind = '', onEdit, onDelete, more, readOnly } = options;
  const copy = useCrudCopy();
  const [row, setRow] = useState<Row>();
  const removal = useCrudDelete(({ id }: Row) => onDelete(id), options.deletedMessage);

  const actionsOf = (chosen: Row): CrudAction[] => [
    ...(options.first?.(chosen) ?? []),
    { key: 'edit', icon: 'edit', label: copy('edit'), onPress: () => onEdit(chosen) },
    ...(more?.(chosen) ?? []),
    { key: 'delete', icon: 'trash-2', label: copy('delete'), danger: true, onPress: () => removal.ask(chosen) },
  ];

  const sheets = (
    <>
      <CrudActionSheet
        open={!!row}
        title={(row && titleOf(row)) ?? undefined}
        actions={(row && (readOnly ? more?.(row) : actionsOf(row))) ?? []}
        onClose={() => setRow(undefined)}
      />
      <CrudDeleteConfirm
        {...removal.confirm}
        title={options.deleteTitle}
        errorMessage={removal.confirm.errorMessage ?? (removal.row && options.deleteWarning?.(removal.row))}
        itemLabel={
          removal.row && (nameOf(removal.row) || options.unnamed?.(removal.row.id) || `${kind} #${removal.row.id}`.trim())
        }
      />
    </>
  );
  return { open: (chosen: Row) => setRow(chosen), sheets };
}
