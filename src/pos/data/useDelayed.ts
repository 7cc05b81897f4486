import { useCallback, useEffect, useRef } from 'react';

/** Returns a function that runs `action` after a pause. Each call restarts the pause. */
export function useDelayed(action: () => void, ms: number): () => void {
  const latestAction = useRef(action);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    latestAction.current = action;
  });
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      latestAction.current = () => {};
    },
    [],
  );
  return useCallback(() => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => latestAction.current(), ms);
  }, [ms]);
}
