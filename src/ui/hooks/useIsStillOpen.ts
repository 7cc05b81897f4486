import { useEffect, useRef } from 'react';

/**
 * For a write that ends later: is the form that sent it still open? Only there is a second press safe after a lost reply;
 * the next form goes under another request id and would count twice.
 */
export function useIsStillOpen(requestId: string, isOpen: boolean): () => boolean {
  const openUnder = useRef<string>(undefined);
  useEffect(() => {
    if (!isOpen) return;
    openUnder.current = requestId;
    return () => {
      openUnder.current = undefined;
    };
  }, [requestId, isOpen]);
  return () => openUnder.current === requestId;
}
