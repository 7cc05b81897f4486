import { useEffect, useState } from 'react';

const PATIENCE = 600;

/**
 * Whether the page may show itself. What stands above the figures should be there first, or it would push them down while
 * somebody reads them; but nobody looks at an empty page for long because the network is slow.
 */
export function useSettled(above: boolean): boolean {
  const [waited, setWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setWaited(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return above || waited;
}
