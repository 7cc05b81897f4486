import { useCallback, useEffect, useState } from 'react';
import { RETRY_DELAY_MS } from './request';
import { onIdentityChange } from './session';

type Id = number | string;
export type CustomerDataOptions = { token?: string; customerId?: Id | null; enabled?: boolean };
/** Calls `done` without a value if the read failed, and sets `canRetry` if a later read may succeed. */
type Read<Value> = (request: { token: string; customerId: Id }, done: (value?: Value, canRetry?: boolean) => void) => void;
type ShownData<Value> = { value?: Value; loading: boolean; failed: boolean };
type Watcher<Value> = {
  key: string;
  read: () => void;
  show: (change: (now: ShownData<Value>) => Partial<ShownData<Value>>) => void;
};

/** Shares data about customers, such as their debts, between the components that show the data. */
export function perCustomer<Value>(read: Read<Value>) {
  const lastValues = new Map<string, Value>();
  const latestRead = new Map<string, object>();
  const watchers = new Set<Watcher<Value>>();
  const watchersOf = (key: string) => [...watchers].filter((watcher) => watcher.key === key);

  onIdentityChange(() => {
    lastValues.clear();
    latestRead.clear();
  });

  function load(token: string, key: string) {
    const thisRead = {};
    latestRead.set(key, thisRead);
    for (const { show } of watchersOf(key)) show(() => ({ loading: true, failed: false }));
    const isLatest = () => latestRead.get(key) === thisRead;
    read({ token, customerId: key }, (value, canRetry) => {
      if (!isLatest()) return;
      if (value) lastValues.set(key, value);
      if (canRetry) setTimeout(() => isLatest() && watchersOf(key)[0]?.read(), RETRY_DELAY_MS);
      for (const { show } of watchersOf(key)) show(() => ({ loading: false, ...(value ? { value } : { failed: true }) }));
    });
  }

  /** Re-reads the data. Visible components keep the old value until the response arrives. */
  function invalidate(customerId?: Id | null) {
    const key = String(customerId);
    lastValues.delete(key);
    latestRead.delete(key);
    watchersOf(key)[0]?.read();
  }

  /** Changes the visible data until the next response arrives. */
  function change(customerId: Id, compute: (value: Value) => Value) {
    for (const { show } of watchersOf(String(customerId))) show(({ value }) => ({ value: value && compute(value) }));
  }

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each kind of data, at the top of a module
  function useValue({ token, customerId, enabled = true }: CustomerDataOptions) {
    const key = enabled && token && customerId ? String(customerId) : '';
    const initial = () => ({ key, value: lastValues.get(key), loading: !!key, failed: false });
    const [latest, setLatest] = useState<ShownData<Value> & { key: string }>(initial);
    const shown = latest.key === key ? latest : initial();
    if (shown !== latest) setLatest(shown);

    const reload = useCallback(() => {
      if (key && token) load(token, key);
    }, [key, token]);
    useEffect(() => {
      const watcher: Watcher<Value> = {
        key,
        read: reload,
        show: (change) => setLatest((now) => (now.key === key ? { ...now, ...change(now) } : now)),
      };
      watchers.add(watcher);
      reload();
      return () => void watchers.delete(watcher);
    }, [key, reload]);

    return { value: shown.value, loading: shown.loading, failed: shown.failed, reload };
  }

  return { useValue, invalidate, change };
}
