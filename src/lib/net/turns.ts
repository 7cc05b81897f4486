/** Runs tasks with the same key one after the other, even if one of them fails. */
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
