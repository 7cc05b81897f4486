import { useCallback, useEffect, useRef } from 'react';

/** Returns a function that runs `action` after a pause. Each call restarts the pause, so many quick events cause only one run. */
export function useDelayed(action: () => void, ms: number): () => void {
  const latest = useRef(action);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    latest.current = action;
  });
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      latest.current = () => {};
    },
    [],
  );
  return useCallback(() => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => latest.current(), ms);
  }, [ms]);
}
