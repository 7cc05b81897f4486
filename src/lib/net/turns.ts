/**
 * Returns a function that runs all tasks with the same key one after the other, in the order of the calls. If a task fails, the
 * next one still runs.
 */
export function createTurns() {
  const last = new Map<string, Promise<unknown>>();
  return <Result>(key: string, work: () => Promise<Result>): Promise<Result> => {
    const result = (last.get(key) ?? Promise.resolve()).then(work);
    last.set(
      key,
      result.catch(() => {}),
    );
    return result;
  };
}
