import { useRef, useState } from 'react';

/** `run` ignores calls while a task runs, because the user may tap twice before the page looks busy. */
export function useOneAtATime<Subject = never>() {
  const isRunning = useRef(false);
  const [runningTask, setRunningTask] = useState<{ subject?: Subject }>();

  async function run<Result>(task: () => Promise<Result>, subject?: Subject): Promise<Result | undefined> {
    if (isRunning.current) return undefined;
    isRunning.current = true;
    setRunningTask({ subject });
    try {
      return await task();
    } finally {
      isRunning.current = false;
      setRunningTask(undefined);
    }
  }

  return { busy: !!runningTask, subject: runningTask?.subject ?? null, run };
}
