/** Runs one piece of work at a time. A call during the work returns the result of the running work. */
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
