import { useState } from 'react';

/** True until the read that a page opens with has ended. A form waits for it: the cache may hand out an old copy meanwhile. */
export function useFirstRead({ isFetching }: { isFetching: boolean }): boolean {
  const [hasEnded, setEnded] = useState(false);
  if (!hasEnded && !isFetching) setEnded(true);
  return !hasEnded && isFetching;
}
