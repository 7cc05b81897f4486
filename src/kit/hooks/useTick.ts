import { useEffect, useState } from 'react';

const steadyClock = () => performance.now();

/** Reads a clock every `ms` milliseconds and returns its latest value. */
export function useTick(ms: number, clock = steadyClock): number {
  const [now, setNow] = useState(clock);
  useEffect(() => {
    const timer = setInterval(() => setNow(clock()), ms);
    return () => clearInterval(timer);
  }, [ms, clock]);
  return now;
}
