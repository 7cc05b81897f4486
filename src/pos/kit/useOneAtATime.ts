import { useRef, useState } from 'react';

/**
 * Work of which only one runs at a time: a second tap does nothing, even before its button has been drawn as busy.
 * `running` is what the one under way was started for.
 */
export function useOneAtATime<Subject = true>() {
  const [running, setRunning] = useState<Subject | null>(null);
  const underWay = useRef(false);
  async function run(subject: Subject, work: () => Promise<unknown>) {
    if (underWay.current) return;
    underWay.current = true;
    setRunning(subject);
    try {
      await work();
    } finally {
      underWay.current = false;
      setRunning(null);
    }
  }
  return [running, run] as const;
}
