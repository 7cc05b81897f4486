import { useCallback } from 'react';
import { shopperContext, shopUsername } from '@/pos/data/shopperSession';
import { useRows } from '@/pos/data/useRead';
import type { ListCall } from './shopperCalls';

/** One of the shopper's own lists. With a null query it is not asked for. */
export function useShopperList<Row>(list: ListCall, query: string | null = '') {
  const read = useCallback(
    (done: Parameters<ListCall>[0]) => list(done, shopperContext(), {}, { query: query ?? '' }),
    [list, query],
  );
  return useRows<Row>(query === null ? null : read);
}

/** A list that anybody may read. */
export const usePublicList = <Row>(list: ListCall, query: string) =>
  useRows<Row>(useCallback((done) => list(done, { token: '', shop_username: shopUsername() }, {}, { query }), [list, query]));
