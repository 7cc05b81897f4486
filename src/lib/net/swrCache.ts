type Entry<Data> = { data?: Data; loadedAt: number; promise: Promise<Data | undefined> | null };
type Result<Data> = { ok: boolean; data?: Data };

/** If a load fails, the cache returns the old data. */
export function createSwrCache<Data>({
  ttlMs = 300_000,
  // Unlike `performance.now()`, this clock also runs while the phone sleeps.
  now = Date.now,
} = {}) {
  const entries = new Map<string, Entry<Data>>();

  async function refresh(entry: Entry<Data>, loader: () => Result<Data> | Promise<Result<Data>>) {
    const loaded = await Promise.resolve()
      .then(loader)
      .catch(() => undefined);
    if (loaded?.ok) Object.assign(entry, { data: loaded.data, loadedAt: now() });
    entry.promise = null;
    return entry.data;
  }

  return {
    peek: (key: string): Data | undefined => entries.get(key)?.data,
    load(key: string, loader: () => Result<Data> | Promise<Result<Data>>, { force = false } = {}): Promise<Data | undefined> {
      const entry = entries.get(key) ?? { loadedAt: 0, promise: null };
      entries.set(key, entry);
      const age = now() - entry.loadedAt;
      // If the phone's clock was set back, the age is unknown.
      const isFresh = entry.data !== undefined && age >= 0 && age < ttlMs;
      if (isFresh && !force && !entry.promise) return Promise.resolve(entry.data);
      entry.promise ??= refresh(entry, loader);
      return entry.promise;
    },
  };
}
