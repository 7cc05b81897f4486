import { useEffect, useState } from 'react';

/** Follows a value once it has stayed the same for a while, so that typing does not send a request for each letter. */
export function useDebouncedValue<T>(value: T, delay = 500): T {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return settled;
}
