import { useState } from 'react';

/** The value, or the last one that there was: a sheet takes a moment to go, and meanwhile shows what it showed. */
export function useKept<Value>(value: Value | null | undefined): Value | undefined {
  const [kept, setKept] = useState(value ?? undefined);
  if (value != null && value !== kept) setKept(value);
  return value ?? kept;
}
