import { createContext, use, useCallback, useEffect, useState } from 'react';

/** A function that changes the number of busy fields in the form. */
export const CountBusyFieldContext = createContext<((change: 1 | -1) => void) | null>(null);
/** Whether any field of the form is busy. Disables each `FormButton` in the form. */
export const HasBusyFieldContext = createContext(false);

/** Returns the values of both contexts for a form. */
export function useBusyFields() {
  const [busyFields, setBusyFields] = useState(0);
  const countBusyField = useCallback((change: 1 | -1) => setBusyFields((fields) => fields + change), []);
  return { countBusyField, hasBusyField: busyFields > 0 };
}

/** Tells the form that a field is busy, so that the user cannot save yet: during an upload, the picture would be missing. */
export function useReportBusy(isBusy: boolean) {
  const countBusyField = use(CountBusyFieldContext);
  useEffect(() => {
    if (!isBusy || !countBusyField) return;
    countBusyField(1);
    return () => countBusyField(-1);
  }, [isBusy, countBusyField]);
}
