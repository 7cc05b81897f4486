import { useEffect, useState } from 'react';

/**
 * The value, one drawing behind: typing never waits for the list that it filters. Not `useDeferredValue`, whose drawing React
 * may drop half way: a `FlashList` has by then changed its own records, and fails on rows that it no longer has.
 */
export function useTrailing<Value>(value: Value): Value {
  const [trailing, follow] = useState(value);
  useEffect(() => follow(value), [value]);
  return trailing;
}
