import { useRef, useState } from 'react';

/**
 * Returns `run`, which ignores calls while a task runs, because a second tap may come before the page looks busy. During the
 * task, `subject` is the value that was passed to `run`.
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
