import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';

/** Returns a ref for a list. The list scrolls to its top when `filters` changes. */
export function useFromTop<Row>(filters: unknown) {
  const list = useRef<FlashListRef<Row>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the filters change
  useEffect(() => {
    list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [filters]);
  return list;
}
