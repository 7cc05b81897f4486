import { createContext, use, useEffect } from 'react';

/** Counts the fields that are not ready yet. Given by a form to what is in it. */
export const HoldContext = createContext<((by: 1 | -1) => void) | null>(null);

/** Keeps the form around a field from being saved while, say, a picture is on its way: it would be saved without it. */
export function useHoldForm(isBusy: boolean) {
  const hold = use(HoldContext);
  useEffect(() => {
    if (!isBusy || !hold) return;
    hold(1);
    return () => hold(-1);
  }, [isBusy, hold]);
}
