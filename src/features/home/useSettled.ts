import { useEffect, useState } from 'react';

const PATIENCE = 600;

/**
 * Whether the home page can appear. It waits for the cards above the figures, which would push them down later, but at most for
 * `PATIENCE`.
 */
export function useSettled(above: boolean): boolean {
  const [waited, setWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setWaited(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return above || waited;
}
