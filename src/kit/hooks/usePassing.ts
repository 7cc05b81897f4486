import { useEffect, useState } from 'react';

/** State that goes by itself after a while, such as a notice. A newer value stays its own full time. */
export function usePassing<Value>(milliseconds: number) {
  const [value, setValue] = useState<Value | null>(null);
  useEffect(() => {
    if (value === null) return;
    const timer = setTimeout(() => setValue(null), milliseconds);
    return () => clearTimeout(timer);
  }, [value, milliseconds]);
  return [value, setValue] as const;
}
