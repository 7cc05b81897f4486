import { useRef, useState } from 'react';

/**
 * Runs work one at a time, however often it is asked to: a second tap may come before the page is drawn busy.
 * `subject` is what the work under way was started for, where `run` was told.
 */
export function useOneAtATime<Subject = never>() {
  const running = useRef(false);
  const [underWay, setUnderWay] = useState<{ subject?: Subject }>();

  async function run<Result>(work: () => Promise<Result>, subject?: Subject): Promise<Result | undefined> {
    if (running.current) return undefined;
    running.current = true;
    setUnderWay({ subject });
    try {
      return await work();
    } finally {
      running.current = false;
      setUnderWay(undefined);
    }
  }

  return { busy: !!underWay, subject: underWay?.subject ?? null, run };
}
