import { useCallback } from 'react';
import { shopperContext, shopUsername } from '@/pos/data/shopperSession';
import { useRows } from '@/pos/data/useRead';
import type { ListCall } from './shopperCalls';

/** Reads a list with the shopper's token. Sends no request if the query is null. */
export function useShopperList<Row>(list: ListCall, query: string | null = '') {
  const read = useCallback(
    (done: Parameters<ListCall>[0]) => list(done, shopperContext(), {}, { query: query ?? '' }),
    [list, query],
  );
  return useRows<Row>(query === null ? null : read);
}

/** Reads a list that needs no signed-in shopper. */
export const usePublicList = <Row>(list: ListCall, query: string) =>
  useRows<Row>(useCallback((done) => list(done, { token: '', shop_username: shopUsername() }, {}, { query }), [list, query]));
