import { useEffect, useRef } from 'react';

/**
 * Returns a function that tells whether the form that sent a write is still open. After a lost response, only this form may send
 * the write again. A new form has another request id, so the write would be saved twice.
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
