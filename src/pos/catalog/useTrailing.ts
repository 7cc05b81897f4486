import { useEffect, useState } from 'react';

/**
 * Returns a new value one render later, so that typing does not wait for a filtered list. Do not use `useDeferredValue`:
 * React may drop its render after a `FlashList` has changed its own state, and the list then fails on missing rows.
 */
export function useTrailing<Value>(value: Value): Value {
  const [trailing, setTrailing] = useState(value);
  useEffect(() => setTrailing(value), [value]);
  return trailing;
}
