/** `at` is the time of the response, or undefined while the request is running. */
type Entry<Outcome> = { outcome: Promise<Outcome>; at?: number };

/** Lets equal reads share one request, and reuses a good result for a limited time. */
export function createSharedRequests<Outcome extends { ok: boolean }>({ now = () => performance.now() } = {}) {
  const entries = new Map<string, Entry<Outcome>>();
  return {
    /** Forgets all results. Reads that are running still resolve, but later calls send a new request. */
    invalidate: () => entries.clear(),
    size: () => entries.size,
    run(key: string, task: () => Promise<Outcome>, { ttlMs = 0 } = {}): Promise<Outcome> {
      const known = entries.get(key);
      if (known && (known.at === undefined || now() - known.at < ttlMs)) return known.outcome;

      const entry: Entry<Outcome> = { outcome: Promise.resolve().then(task) };
      entries.set(key, entry);
      const settle = (keep: boolean) => {
        if (entries.get(key) !== entry) return;
        if (keep) entry.at = now();
        else entries.delete(key);
      };
      entry.outcome.then(
        ({ ok }) => settle(ok && ttlMs > 0),
        () => settle(false),
      );
      return entry.outcome;
    },
  };
}
