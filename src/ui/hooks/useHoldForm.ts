import { createContext, use, useEffect } from 'react';

/** The form provides this function to count its busy fields. Pass 1 when a field becomes busy, and -1 when the field is ready. */
export const HoldContext = createContext<((by: 1 | -1) => void) | null>(null);
/** Whether any field of the form is busy. Disables each `FormButton` in the form. */
export const HeldContext = createContext(false);

/** Disables the save button of a form while a field is busy. During an upload, for example, a save would lack the picture. */
export function useHoldForm(isBusy: boolean) {
  const hold = use(HoldContext);
  useEffect(() => {
    if (!isBusy || !hold) return;
    hold(1);
    return () => hold(-1);
  }, [isBusy, hold]);
}
