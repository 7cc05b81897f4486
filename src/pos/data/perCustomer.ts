import { useCallback, useEffect, useState } from 'react';
import { AGAIN_MS } from './request';
import { onIdentityChange } from './session';

type Id = number | string;
export type CustomerAsk = { token?: string; customerId?: Id | null; enabled?: boolean };
/** Calls `done` without a value if the read failed. `again` retries the read: set it if no response arrived. */
type Read<Value> = (ask: { token: string; customerId: Id }, done: (value?: Value, again?: boolean) => void) => void;
type Shown<Value> = { value?: Value; loading: boolean; failed: boolean };
type Watcher<Value> = { key: string; read: () => void; show: (change: Partial<Shown<Value>>) => void };

/**
 * Shares one kind of data about customers between all components: after a payment is entered on the customers page, the checkout
 * shows the new debt too. Each component re-reads the data when it appears, and shows the last known value until the response
 * arrives.
 */
export function perCustomer<Value>(read: Read<Value>) {
  const known = new Map<string, Value>();
  const latestRead = new Map<string, object>();
  const watchers = new Set<Watcher<Value>>();
  const watchersOf = (key: string) => [...watchers].filter((watcher) => watcher.key === key);

  onIdentityChange(() => {
    known.clear();
    latestRead.clear();
  });

  function load(token: string, key: string) {
    const ticket = {};
    latestRead.set(key, ticket);
    for (const { show } of watchersOf(key)) show({ loading: true, failed: false });
    const isLatest = () => latestRead.get(key) === ticket;
    read({ token, customerId: key }, (value, again) => {
      if (!isLatest()) return;
      if (value) known.set(key, value);
      if (again) setTimeout(() => isLatest() && watchersOf(key)[0]?.read(), AGAIN_MS);
      for (const { show } of watchersOf(key)) show({ loading: false, ...(value ? { value } : { failed: true }) });
    });
  }

  /** Re-reads the data. Visible components keep the old value until the response arrives. */
  function invalidate(customerId?: Id | null) {
    const key = String(customerId);
    known.delete(key);
    latestRead.delete(key);
    watchersOf(key)[0]?.read();
  }

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each kind of data, at the top of a module
  function useValue({ token, customerId, enabled = true }: CustomerAsk) {
    const key = enabled && token && customerId ? String(customerId) : '';
    const first = () => ({ key, value: known.get(key), loading: !!key, failed: false });
    const [latest, setLatest] = useState<Shown<Value> & { key: string }>(first);
    const shown = latest.key === key ? latest : first();
    if (shown !== latest) setLatest(shown);

    const reload = useCallback(() => {
      if (key && token) load(token, key);
    }, [key, token]);
    useEffect(() => {
      const watcher: Watcher<Value> = {
        key,
        read: reload,
        show: (change) => setLatest((now) => (now.key === key ? { ...now, ...change } : now)),
      };
      watchers.add(watcher);
      reload();
      return () => void watchers.delete(watcher);
    }, [key, reload]);

    return { value: shown.value, loading: shown.loading, failed: shown.failed, reload };
  }

  return { useValue, invalidate };
}
