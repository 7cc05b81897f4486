import { useRef } from 'react';

/** A row that was added meanwhile pushes the last of one page onto the next: it keeps its first place. */
function withoutRepeats<Row>(rows: Row[]): Row[] {
  const seen = new Set<unknown>();
  return rows.filter((row) => {
    const { id } = row as { id?: unknown };
    return id === undefined || (!seen.has(id) && seen.add(id));
  });
}

/**
 * Gathers the pages that the server sends one by one into one growing list. `pageRows` is undefined until the rows of this
 * very page are here. `setPage` must be a setter of the component that calls this: it may be called while drawing.
 */
export function useAppendPages<Row>(
  pageRows: readonly Row[] | undefined,
  page: number,
  resetKeys: readonly unknown[],
  setPage: (page: number) => void,
) {
  const keys = JSON.stringify(resetKeys);
  const gathered = useRef({ keys, pages: new Map<number, readonly Row[]>() });

  const isNew = gathered.current.keys !== keys;
  if (isNew) gathered.current = { keys, pages: new Map() };
  const { pages } = gathered.current;
  if (isNew && page !== 1) setPage(1);
  else if (pageRows) pages.set(page, pageRows);

  return {
    rows: withoutRepeats(Array.from({ length: page }, (_, i) => pages.get(i + 1) ?? []).flat()),
    reset: () => {
      pages.clear();
      setPage(1);
    },
  };
}
