import { useEffect, useMemo, useState } from 'react';
import { searchProductsOnServer } from '@/pos/goods/catalogRequests';
import {
  filterCatalog,
  growSearchIndex,
  mergeSearchResults,
  needsServerSearch,
  normalizeSearchText,
} from '@/pos/goods/catalogSearch';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';
import type { PosCatalogProduct } from '@/pos/goods/types';

const SERVER_SEARCH_DELAY_MS = 350;
/** The search index is built after this time. Building the index earlier would delay the first render. */
const INDEX_DELAY_MS = 400;
/** The number of products that one step adds to the search index. Adding all products at once would delay the first tap. */
const INDEX_STEP = 400;

export type Filters = { query: string; categoryId: string; sellerId: string };

/** Returns the results of the search on the server, or undefined until they arrive for this query. */
function useServerHits(query: string): PosCatalogProduct[] | undefined {
  const [serverResult, setServerResult] = useState<{ query: string; items: PosCatalogProduct[] }>();
  useEffect(() => {
    if (!query) return setServerResult(undefined);
    const request = new AbortController();
    const timer = setTimeout(async () => {
      const items = await searchProductsOnServer(query, { signal: request.signal });
      if (!request.signal.aborted) setServerResult({ query, items });
    }, SERVER_SEARCH_DELAY_MS);
    return () => {
      clearTimeout(timer);
      request.abort();
    };
  }, [query]);
  return serverResult?.query === query ? serverResult.items : undefined;
}

/** Returns the products that match the filters, followed by those that only the server has found. */
export function useShownProducts(products: PosCatalogProduct[], { query: typed, categoryId, sellerId }: Filters) {
  const query = normalizeSearchText(typed);
  const asksServer = usePosCatalogStore(({ loaded, complete }) =>
    needsServerSearch({ query, catalogLoaded: loaded, catalogComplete: complete }),
  );
  const serverHits = useServerHits(asksServer ? query : '');

  useEffect(() => {
    let timer = setTimeout(function step() {
      if (growSearchIndex(products, INDEX_STEP)) timer = setTimeout(step);
    }, INDEX_DELAY_MS);
    return () => clearTimeout(timer);
  }, [products]);

  const shown = useMemo(() => {
    const localHits = filterCatalog(products, { query, categoryId, sellerId });
    return serverHits ? mergeSearchResults(localHits, filterCatalog(serverHits, { categoryId, sellerId })) : localHits;
  }, [products, query, categoryId, sellerId, serverHits]);
  return { shown, searching: asksServer && !serverHits };
}
