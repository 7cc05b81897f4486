const NO_ROWS: never[] = [];

/** Returns a function that calculates its result only once for each list. The result is forgotten together with the list. */
export function perList<Row, Result>(calculate: (rows: readonly Row[]) => Result) {
  const results = new WeakMap<readonly Row[], Result>();
  return (list: readonly Row[] | null | undefined): Result => {
    const rows: readonly Row[] = Array.isArray(list) ? list : NO_ROWS;
    if (!results.has(rows)) results.set(rows, calculate(rows));
    return results.get(rows) as Result;
  };
}
