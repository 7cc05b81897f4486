import { useEffect, useState } from 'react';

/** A state that becomes null again after some time, for example to hide a notice. A new value restarts the timer. */
export function useTemporaryState<Value>(milliseconds: number) {
  const [value, setValue] = useState<Value | null>(null);
  useEffect(() => {
    if (value === null) return;
    const timer = setTimeout(() => setValue(null), milliseconds);
    return () => clearTimeout(timer);
  }, [value, milliseconds]);
  return [value, setValue] as const;
}
