import { type Dispatch, type SetStateAction, useCallback, useMemo, useState } from 'react';
import { readBeforeWrite } from '@/core/api/client';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { clampMapPosition } from '@/lib/shop/tableLayout';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useToast } from '@/ui/toast/ToastProvider';
import { useFnbTablesQuery, useUpdateManyFnbTablesMutation } from './api';
import { entryOf, type FloorMapEntry, type Moves, movedTo, updatesOf } from './floorMap';

export type MoveTable = (table: FloorMapEntry, x: number, y: number) => void;

/** The page holds this state, because the floor map is closed while the user looks at the list of tables. */
export type MovesState = [Moves, Dispatch<SetStateAction<Moves>>];

/** Returns the tables of the floor map with their unsaved positions, and functions that move and save them. */
export function useFloorMap([moves, setMoves]: MovesState) {
  const toast = useToast();
  const { data, error, isPending, refetch } = useFnbTablesQuery({ page: 1, limit: 200 });
  const updateAll = useUpdateManyFnbTablesMutation();
  const { run, busy } = useOneAtATime();
  const [selectedId, select] = useState<number>();

  const storedEntries = useMemo(() => data?.rows.map(entryOf) ?? [], [data]);
  const entries = useMemo(() => storedEntries.map((entry) => movedTo(entry, moves[entry.id])), [storedEntries, moves]);
  const unsaved = entries.filter(({ dirty }) => dirty).length;

  const move: MoveTable = useCallback(
    ({ id, metadata }, x, y) => setMoves((current) => ({ ...current, [id]: clampMapPosition(x, y, metadata.layout.shape) })),
    [setMoves],
  );

  async function save() {
    let failed = false;
    const showFailure = (failure?: unknown) => {
      if (!failed) toast.error(failureText(failure, 'Failed to save floor map.'));
      failed = true;
    };
    // Without this re-read, the save could overwrite a table status that a till has changed.
    const latest = await readBeforeWrite(() => refetch({ throwOnError: true })).catch(showFailure);
    if (!latest) return;
    const updates = updatesOf(latest.data?.rows ?? [], moves);
    if (updates.length === 0) return showFailure();

    const saved = await updateAll(updates, showFailure);
    setMoves((current) => {
      const unsavedMoves = { ...current };
      for (const id of saved) if (current[id] === moves[id]) delete unsavedMoves[id];
      return unsavedMoves;
    });
    if (!failed) toast.success('Floor map saved.');
  }

  return {
    entries,
    unsaved,
    selected: entries.find(({ id }) => id === selectedId) ?? entries.at(0),
    select,
    move,
    busy,
    saveAll: () => (unsaved ? run(save) : toast.info('No layout changes to save.')),
    error,
    isPending,
    refetch,
  };
}
