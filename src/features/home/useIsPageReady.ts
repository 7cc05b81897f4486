import { useEffect, useState } from 'react';

const MAX_WAIT_MS = 600;

/** Waits for the cards above the figures, because a late card would push the figures down. */
export function useIsPageReady(areCardsLoaded: boolean): boolean {
  const [waited, setWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setWaited(true), MAX_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);
  return areCardsLoaded || waited;
}
