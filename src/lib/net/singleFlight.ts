/**
 * Returns `run`, which runs one task at a time. A call during a running task starts nothing and returns the result of that task.
 */
export function createSingleFlight<Result = void>() {
  let flight: Promise<Result> | null = null;
  return {
    run(work: () => Result | Promise<Result>): Promise<Result> {
      flight ??= Promise.resolve()
        .then(work)
        .finally(() => {
          flight = null;
        });
      return flight;
    },
    isBusy: () => flight !== null,
  };
}
