import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Returns a press handler that runs `press` after the next render. A slow phone may report the last key of a text and the tap on
 * "Save" together, before React renders that key. Without the render, `press` would save the text without the key.
 */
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
