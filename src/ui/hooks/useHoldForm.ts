import { createContext, use, useCallback, useEffect, useState } from 'react';

/** The form provides this function to count its busy fields. Pass 1 when a field becomes busy, and -1 when the field is ready. */
export const HoldContext = createContext<((by: 1 | -1) => void) | null>(null);
/** Whether any field of the form is busy. Disables each `FormButton` in the form. */
export const HeldContext = createContext(false);

/** Returns the values of both contexts for a form. */
export function useHolds() {
  const [busyFields, setBusyFields] = useState(0);
  const hold = useCallback((by: 1 | -1) => setBusyFields((fields) => fields + by), []);
  return { hold, isHeld: busyFields > 0 };
}

/** Tells the form that a field is busy. For example, a save during an upload would not include the picture. */
export function useHoldForm(isBusy: boolean) {
  const hold = use(HoldContext);
  useEffect(() => {
    if (!isBusy || !hold) return;
    hold(1);
    return () => hold(-1);
  }, [isBusy, hold]);
}
