import { useLayoutEffect, useRef } from 'react';

/** Returns a ref to the latest value, for code that runs later, such as a timer or the end of a request. */
export function useLatest<Value>(value: Value) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  }, [value]);
  return latest;
}
