import { type ReactNode, useEffect, useState } from 'react';

const MOMENT_MS = 200;

/** What loads at once needs no placeholder: drawing one would only make it later. */
export function AfterAMoment({ children }: { children: ReactNode }) {
  const [late, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), MOMENT_MS);
    return () => clearTimeout(timer);
  }, []);
  return late ? children : null;
}
