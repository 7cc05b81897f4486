import { useCallback, useEffect, useState } from 'react';
import { AGAIN_MS } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { type CheckoutLists, loadPosCheckoutData, peekPosCheckoutData, wasRefused } from './checkoutData';

const NONE: never[] = [];

/** Returns one of the checkout's lists: first the cached copy, and then a newer list if the copy is old. */
export function useCheckoutList<Kind extends keyof CheckoutLists>(kind: Kind, wanted = true) {
  const token = useUserStore(({ user }) => user.token);
  const [list, setList] = useState(() => ({ rows: peekPosCheckoutData(kind), failed: false }));
  const [asked, setAsked] = useState({ force: false, quietly: false });
  const [reloading, setReloading] = useState(false);

  useEffect(() => {
    if (!token || !wanted) return;
    let open = true;
    const auth = { token };
    if (!asked.quietly) setList((now) => (now.failed ? { ...now, failed: false } : now));
    loadPosCheckoutData(kind, { force: asked.force, auth }).then(() => {
      const loaded = peekPosCheckoutData(kind, auth);
      const rows = loaded ?? (wasRefused(kind, auth) ? NONE : undefined);
      if (!open) return;
      setReloading(false);
      // The lists are cached by token. If the load fails after the token was renewed, there is no copy: keep the visible list.
      setList((now) => (now.rows && (!loaded || loaded === now.rows) ? now : { rows, failed: !rows }));
    });
    return () => {
      open = false;
    };
  }, [kind, token, wanted, asked]);

  useEffect(() => {
    if (!list.failed || !wanted) return;
    const timer = setTimeout(() => setAsked({ force: true, quietly: true }), AGAIN_MS);
    return () => clearTimeout(timer);
  }, [list, wanted]);

  return {
    rows: ((wanted && list.rows) || NONE) as CheckoutLists[Kind],
    loading: !list.rows && !list.failed,
    failed: list.failed,
    reloading,
    /** Shows the cached copy if it is newer than the visible list, and reloads the copy if it is old. */
    look: useCallback(() => setAsked({ force: false, quietly: false }), []),
    reload: useCallback(() => {
      setReloading(true);
      setAsked({ force: true, quietly: false });
    }, []),
  };
}
