import { useRef, useState } from 'react';

/**
 * Returns `run`, which ignores calls while a task runs, because a second tap may come before the page looks busy. During the
 * task, `subject` is the value that was passed to `run`.
 */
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
