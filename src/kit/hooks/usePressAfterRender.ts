import { useEffect, useEffectEvent, useState } from 'react';

/** Runs `press` after the next render. Otherwise, on a slow phone, "Save" could miss the last typed character. */
export function usePressAfterRender(press: () => unknown): () => void {
  const [isPressed, setPressed] = useState(false);
  // This function is async, because an error thrown in an effect would unmount the page.
  const run = useEffectEvent(async () => press());
  useEffect(() => {
    if (!isPressed) return;
    setPressed(false);
    run();
  }, [isPressed]);
  return () => setPressed(true);
}
