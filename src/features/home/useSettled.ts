import { useEffect, useState } from 'react';

const PATIENCE = 500;

/**
 * Whether the page may show itself. What stands above the figures should be there first, or it would push them down while
 * somebody reads them; but figures that have come do not wait for it long.
 */
export function useSettled(above: boolean, figures: boolean): boolean {
  const [waited, setWaited] = useState(false);
  useEffect(() => {
    if (!figures) return;
    const timer = setTimeout(() => setWaited(true), PATIENCE);
    return () => clearTimeout(timer);
  }, [figures]);
  return above || waited;
}
