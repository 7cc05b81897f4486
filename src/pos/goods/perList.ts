const NO_ROWS: never[] = [];

/** Returns a function that calculates its result only once for each list. The result is forgotten together with the list. */
export function perList<Row, Result>(work: (rows: readonly Row[]) => Result) {
  const done = new WeakMap<readonly Row[], Result>();
  return (list: readonly Row[] | null | undefined): Result => {
    const rows: readonly Row[] = Array.isArray(list) ? list : NO_ROWS;
    if (!done.has(rows)) done.set(rows, work(rows));
    return done.get(rows) as Result;
  };
}
