/** `respondedAt` is the time of the response, or undefined while the request is running. */
type Entry<Outcome> = { outcome: Promise<Outcome>; respondedAt?: number };

/** Lets equal reads share one request, and reuses a good result for a limited time. */
export function createSharedRequests<Outcome extends { ok: boolean }>({ now = () => performance.now() } = {}) {
  const entries = new Map<string, Entry<Outcome>>();
  return {
    /** Forgets all results. Reads that are running still resolve, but later calls send a new request. */
    invalidate: () => entries.clear(),
    size: () => entries.size,
    run(key: string, task: () => Promise<Outcome>, { ttlMs = 0 } = {}): Promise<Outcome> {
      const earlier = entries.get(key);
      if (earlier && (earlier.respondedAt === undefined || now() - earlier.respondedAt < ttlMs)) return earlier.outcome;

      const entry: Entry<Outcome> = { outcome: Promise.resolve().then(task) };
      entries.set(key, entry);
      const finish = (isReusable: boolean) => {
        if (entries.get(key) !== entry) return;
        if (isReusable) entry.respondedAt = now();
        else entries.delete(key);
      };
      entry.outcome.then(
        ({ ok }) => finish(ok && ttlMs > 0),
        () => finish(false),
      );
      return entry.outcome;
    },
  };
}
