import { useEffect, useRef } from 'react';

/** Returns a function that tells, after an `await`, whether the form or page with this id is still open. */
export function useIsStillOpen(id: string, isOpen: boolean): () => boolean {
  const openId = useRef<string>(undefined);
  useEffect(() => {
    if (!isOpen) return;
    openId.current = id;
    return () => {
      openId.current = undefined;
    };
  }, [id, isOpen]);
  return () => openId.current === id;
}
