import { useEffect, useState } from 'react';

/**
 * Returns the value after it has stayed the same for `delay` milliseconds, so that typing does not send a request for each key.
 */
export function useDebouncedValue<T>(value: T, delay = 500): T {
  const [debounced, setDebounced] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setDebounced(value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return debounced;
}
