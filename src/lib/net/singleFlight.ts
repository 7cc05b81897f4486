/** While a task runs, `run` starts no second task, but returns the result of the running one. */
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
