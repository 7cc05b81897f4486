import { useEffect, useState } from 'react';

const PATIENCE = 600;

/**
 * Whether the home page can appear. `above` says whether the cards above the figures have loaded: a late card would push the
 * figures down. After `PATIENCE` milliseconds, the page appears anyway.
 */
export function useSettled(above: boolean): boolean {
  const [waited, setWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setWaited(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return above || waited;
}
