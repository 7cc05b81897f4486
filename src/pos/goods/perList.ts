const NO_ROWS: never[] = [];

/** Work on a whole list is done once for as long as it is the same list, and is forgotten with it. */
export function perList<Row, Result>(work: (rows: readonly Row[]) => Result) {
  const done = new WeakMap<readonly Row[], Result>();
  return (list: readonly Row[] | null | undefined): Result => {
    const rows: readonly Row[] = Array.isArray(list) ? list : NO_ROWS;
    if (!done.has(rows)) done.set(rows, work(rows));
    return done.get(rows) as Result;
  };
}
