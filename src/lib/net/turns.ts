/**
 * Returns a function that runs all tasks with the same key one after the other, in the order of the calls. If a task fails, the
 * next one still runs.
 */
export function createTurns() {
  const lastTasks = new Map<string, Promise<unknown>>();
  return <Result>(key: string, task: () => Promise<Result>): Promise<Result> => {
    const result = (lastTasks.get(key) ?? Promise.resolve()).then(task);
    lastTasks.set(
      key,
      result.catch(() => {}),
    );
    return result;
  };
}
