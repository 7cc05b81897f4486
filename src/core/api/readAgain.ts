import type { QueryClient, QueryKey } from '@tanstack/react-query';

/**
 * Makes what stands under a key stale, and ends once what is in sight has been read again. The cache starts a running read
 * anew, except a first one: that may have been answered before the change, so another follows it.
 */
export async function readAgain(cache: QueryClient, queryKey: QueryKey) {
  const firstReads = cache
    .getQueryCache()
    .findAll({ queryKey, fetchStatus: 'fetching', predicate: ({ state }) => state.data === undefined });
  await cache.invalidateQueries({ queryKey });
  if (firstReads.length > 0) await cache.invalidateQueries({ predicate: (query) => firstReads.includes(query) });
}
