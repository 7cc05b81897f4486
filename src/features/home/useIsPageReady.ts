import { useEffect, useState } from 'react';

const MAX_WAIT_MS = 600;

/**
 * Whether the home page can appear. `areCardsLoaded` is about the cards above the figures: a late card would push the
 * figures down. After `MAX_WAIT_MS`, the page appears anyway.
 */
export function useIsPageReady(areCardsLoaded: boolean): boolean {
  const [waited, setWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setWaited(true), MAX_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);
  return areCardsLoaded || waited;
}
