import { type InfiniteData, matchQuery, type Query, type QueryClient, type QueryKey } from '@tanstack/react-query';

/** The `meta` of a query that carries rows of other features, for a form to choose from: their writes make it stale too. */
export const madeOf = (...roots: string[]) => ({ madeOf: roots });

/** The hashes of lists that lie under another page. */
export const covered = new Set<string>();
/** Of several pages, which are read one after the other: they are read again as well, but nobody waits for them. */
const isLongAndCovered = ({ queryHash, state }: Query) =>
  covered.has(queryHash) && ((state.data as InfiniteData<unknown> | undefined)?.pages.length ?? 0) > 1;

/**
 * Makes what stands under these keys stale, and ends once what is in sight has been read again. The cache starts a running read
 * anew, except a first one: that may have been answered before the change, so another follows it.
 */
export async function readAgain(cache: QueryClient, ...keys: readonly QueryKey[]) {
  const isNamed = (query: Query) => keys.some((queryKey) => matchQuery({ queryKey }, query));
  const carriesRows = ({ meta }: Query) => keys.some((key) => key.length === 1 && [meta?.madeOf].flat().includes(key[0]));
  const isAwaited = (query: Query) => isNamed(query) && !isLongAndCovered(query);
  // Nobody waits for these: they are on other pages.
  cache.invalidateQueries({ predicate: (query) => (carriesRows(query) || isNamed(query)) && !isAwaited(query) });
  const firstReads = cache
    .getQueryCache()
    .findAll({ fetchStatus: 'fetching', predicate: (query) => isAwaited(query) && query.state.data === undefined });
  await cache.invalidateQueries({ predicate: isAwaited });
  if (firstReads.length > 0) await cache.invalidateQueries({ predicate: (query) => firstReads.includes(query) });
}
