import { createContext, use, useCallback, useEffect, useState } from 'react';

/** The form provides this function to count its busy fields. Pass 1 when a field becomes busy, and -1 when the field is ready. */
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
