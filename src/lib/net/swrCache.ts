type Entry<Data> = { data?: Data; at: number; promise: Promise<Data | undefined> | null };
type Loaded<Data> = { ok: boolean; data?: Data };

/** Keeps what was loaded for a while, and beyond that for as long as nothing newer can be had. */
export function createSwrCache<Data>({ ttlMs = 300_000, now = () => performance.now() } = {}) {
  const entries = new Map<string, Entry<Data>>();

  async function refresh(entry: Entry<Data>, loader: () => Loaded<Data> | Promise<Loaded<Data>>) {
    const loaded = await Promise.resolve()
      .then(loader)
      .catch(() => undefined);
    if (loaded?.ok) Object.assign(entry, { data: loaded.data, at: now() });
    entry.promise = null;
    return entry.data;
  }

  return {
    peek: (key: string): Data | undefined => entries.get(key)?.data,
    load(key: string, loader: () => Loaded<Data> | Promise<Loaded<Data>>, { force = false } = {}): Promise<Data | undefined> {
      const entry = entries.get(key) ?? { at: 0, promise: null };
      entries.set(key, entry);
      // A newer one that is under way is waited for.
      if (!force && !entry.promise && entry.data !== undefined && now() - entry.at < ttlMs) return Promise.resolve(entry.data);
      entry.promise ??= refresh(entry, loader);
      return entry.promise;
    },
  };
}
