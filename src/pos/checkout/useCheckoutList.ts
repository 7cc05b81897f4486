import { useCallback, useEffect, useState } from 'react';
import { RETRY_DELAY_MS } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { type CheckoutLists, loadPosCheckoutData, peekPosCheckoutData, wasRefused } from './checkoutData';

const NO_ROWS: never[] = [];

/** Returns one of the checkout's lists: first the cached copy, and then a newer list if the copy is old. */
export function useCheckoutList<Kind extends keyof CheckoutLists>(kind: Kind, enabled = true) {
  const token = useUserStore(({ user }) => user.token);
  const [list, setList] = useState(() => ({ rows: peekPosCheckoutData(kind), failed: false }));
  const [loadOptions, setLoadOptions] = useState({ force: false, quietly: false });
  const [reloading, setReloading] = useState(false);

  useEffect(() => {
    if (!token || !enabled) return;
    let isCurrent = true;
    const auth = { token };
    if (!loadOptions.quietly) setList((current) => (current.failed ? { ...current, failed: false } : current));
    loadPosCheckoutData(kind, { force: loadOptions.force, auth }).then(() => {
      const loaded = peekPosCheckoutData(kind, auth);
      const rows = loaded ?? (wasRefused(kind, auth) ? NO_ROWS : undefined);
      if (!isCurrent) return;
      setReloading(false);
      // `loaded` is missing if the first load with a new token fails. Keep the visible list then.
      setList((current) => (current.rows && (!loaded || loaded === current.rows) ? current : { rows, failed: !rows }));
    });
    return () => {
      isCurrent = false;
    };
  }, [kind, token, enabled, loadOptions]);

  useEffect(() => {
    if (!list.failed || !enabled) return;
    const timer = setTimeout(() => setLoadOptions({ force: true, quietly: true }), RETRY_DELAY_MS);
    return () => clearTimeout(timer);
  }, [list, enabled]);

  return {
    rows: ((enabled && list.rows) || NO_ROWS) as CheckoutLists[Kind],
    loading: !list.rows && !list.failed,
    failed: list.failed,
    reloading,
    /** Shows the cached copy if it is newer than the visible list, and reloads the copy if it is old. */
    look: useCallback(() => setLoadOptions({ force: false, quietly: false }), []),
    reload: useCallback(() => {
      setReloading(true);
      setLoadOptions({ force: true, quietly: false });
    }, []),
  };
}
