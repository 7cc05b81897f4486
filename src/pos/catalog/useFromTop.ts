import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';

/** The ref of a list that goes back to its top whenever it is filtered anew. */
export function useFromTop<Row>(filters: unknown) {
  const list = useRef<FlashListRef<Row>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the filters are only the occasion
  useEffect(() => {
    list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [filters]);
  return list;
}
