import { useEffect, useState } from 'react';

/** State that returns to null after some time, such as a notice. A new value starts the time again. */
export function usePassing<Value>(milliseconds: number) {
  const [value, setValue] = useState<Value | null>(null);
  useEffect(() => {
    if (value === null) return;
    const timer = setTimeout(() => setValue(null), milliseconds);
    return () => clearTimeout(timer);
  }, [value, milliseconds]);
  return [value, setValue] as const;
}
