import { useEffect, useRef, useState } from 'react';

/** No thumb types on within this time, and a scanner does, on a slow phone too. */
const KEY_GAP_MS = 120;
const SHORTEST_CODE = 6;

type Burst = { at: number; keys: number; typed: string; countBefore: string; from: number };

/**
 * After a scan the cursor stands in the count field, so the next scan is typed there. That is no count: at its Enter the line
 * gets back what it had, and the code is searched for.
 */
export function useScanInCount(count: string, setCount: (count: string) => void, onScan: (code: string) => void) {
  const burst = useRef<Burst>(undefined);
  // The field keeps a burst whole: as a count it is cut to the largest there is.
  const [held, setHeld] = useState<string>();
  useEffect(() => {
    if (held === undefined) return;
    const timer = setTimeout(() => setHeld(undefined), 2 * KEY_GAP_MS);
    return () => clearTimeout(timer);
  }, [held]);

  const underWay = () => (burst.current && performance.now() - burst.current.at < KEY_GAP_MS ? burst.current : undefined);

  function onTyped(typed: string) {
    const start = {
      keys: 0,
      countBefore: count,
      from: typed.length > count.length && typed.startsWith(count) ? count.length : 0,
    };
    const soFar = underWay() ?? start;
    burst.current = { ...soFar, at: performance.now(), keys: soFar.keys + 1, typed };
    setHeld(soFar.keys > 0 ? typed : undefined);
  }

  function onSubmitEditing() {
    const scan = underWay();
    burst.current = undefined;
    setHeld(undefined);
    if (!scan || scan.keys < SHORTEST_CODE) return;
    setCount(scan.countBefore);
    onScan(scan.typed.slice(scan.from));
  }

  return { value: held ?? count, onTyped, onSubmitEditing };
}
