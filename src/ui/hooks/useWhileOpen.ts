import { useRef } from 'react';

/** What a sheet shows stays as it was while it slides away: by then its page has often let go of the record. */
export function useWhileOpen<T>(open: boolean, value: T): T {
  const shown = useRef(value);
  if (open) shown.current = value;
  return shown.current;
}
