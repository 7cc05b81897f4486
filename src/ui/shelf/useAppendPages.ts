import { useRef } from 'react';

/** Lists each row once. If a row was added between two reads, the last row of a page appears again on the next page. */
function withoutRepeats<Row>(rows: Row[]): Row[] {
  const seen = new Set<unknown>();
  return rows.filter((row) => {
    const { id } = row as { id?: unknown };
    return id === undefined || (!seen.has(id) && seen.add(id));
  });
}

/** Joins the rows of the pages 1 to `page` into one list. */
export function useAppendPages<Row>(
  /** Undefined until the rows of `page` have loaded. */
  pageRows: readonly Row[] | undefined,
  page: number,
  resetKeys: readonly unknown[],
  /** Must be a state setter of the calling component, because this hook may call `setPage` during the render. */
  setPage: (page: number) => void,
) {
  const keys = JSON.stringify(resetKeys);
  const loaded = useRef({ keys, pages: new Map<number, readonly Row[]>() });

  const isNew = loaded.current.keys !== keys;
  if (isNew) loaded.current = { keys, pages: new Map() };
  const { pages } = loaded.current;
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
