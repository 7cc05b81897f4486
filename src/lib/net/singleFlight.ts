/** Lets one piece of work run at a time: whoever asks meanwhile gets the outcome of the running one. */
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
