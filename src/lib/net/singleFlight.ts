/**
 * Returns `run`, which runs one task at a time. A call during a running task starts nothing and returns the result of that task.
 */
export function createSingleFlight<Result = void>() {
  let runningTask: Promise<Result> | null = null;
  return {
    run(task: () => Result | Promise<Result>): Promise<Result> {
      runningTask ??= Promise.resolve()
        .then(task)
        .finally(() => {
          runningTask = null;
        });
      return runningTask;
    },
    isBusy: () => runningTask !== null,
  };
}
