import { useState } from 'react';

/**
 * Whether the first read since the page opened is still running. A form must wait for this read, because the cache may hold an
 * old copy of the record.
 */
export function useFirstRead({ isFetching }: { isFetching: boolean }): boolean {
  const [hasEnded, setEnded] = useState(false);
  if (!hasEnded && !isFetching) setEnded(true);
  return !hasEnded && isFetching;
}
