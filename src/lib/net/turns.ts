/** Work on one key runs in the order in which it was asked for, each piece after the last has ended, well or not. */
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
