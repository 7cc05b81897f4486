import type { QueryClient, QueryKey } from '@tanstack/react-query';

/** The `meta` of a query that carries rows of other features, for a form to choose from: their writes make it stale too. */
export const madeOf = (...roots: string[]) => ({ madeOf: roots });

/**
 * Makes what stands under a key stale, and ends once what is in sight has been read again. The cache starts a running read
 * anew, except a first one: that may have been answered before the change, so another follows it.
 */
export async function readAgain(cache: QueryClient, queryKey: QueryKey) {
  // Nobody waits for these: they are on other pages.
  if (queryKey.length === 1)
    cache.invalidateQueries({ predicate: ({ meta }) => Array.isArray(meta?.madeOf) && meta.madeOf.includes(queryKey[0]) });
  const firstReads = cache
    .getQueryCache()
    .findAll({ queryKey, fetchStatus: 'fetching', predicate: ({ state }) => state.data === undefined });
  await cache.invalidateQueries({ queryKey });
  if (firstReads.length > 0) await cache.invalidateQueries({ predicate: (query) => firstReads.includes(query) });
}
