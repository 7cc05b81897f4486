import { useEffect, useState } from 'react';

/**
 * Returns a new value one render later, so that typing does not wait for a filtered list.
 * Do not use `useDeferredValue`, because a `FlashList` can fail when React drops a deferred render.
 */
export function useTrailing<Value>(value: Value): Value {
  const [trailing, setTrailing] = useState(value);
  useEffect(() => setTrailing(value), [value]);
  return trailing;
}
