import { type ReactNode, useEffect, useState } from 'react';

const MOMENT_MS = 200;

/** Shows its children after a short delay, because quickly loaded content needs no placeholder. */
export function AfterAMoment({ children }: { children: ReactNode }) {
  const [waited, setWaited] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setWaited(true), MOMENT_MS);
    return () => clearTimeout(timer);
  }, []);
  return waited ? children : null;
}
