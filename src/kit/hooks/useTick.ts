import { useEffect, useState } from 'react';

const steadyClock = () => performance.now();

export function useTick(ms: number, clock = steadyClock): number {
  const [now, setNow] = useState(clock);
  useEffect(() => {
    const timer = setInterval(() => setNow(clock()), ms);
    return () => clearInterval(timer);
  }, [ms, clock]);
  return now;
}
