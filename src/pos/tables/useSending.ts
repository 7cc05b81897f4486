import { useRef, useState } from 'react';

/** One write at a time: a second tap does nothing, even before the button has been drawn as busy. */
export function useSending() {
  const [sending, setSending] = useState(false);
  const busy = useRef(false);
  async function whileSending(write: () => Promise<void>) {
    if (busy.current) return;
    busy.current = true;
    setSending(true);
    await write();
    busy.current = false;
    setSending(false);
  }
  return [sending, whileSending] as const;
}
