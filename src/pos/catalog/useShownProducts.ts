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
/** The search index is built after this time, so that it does not delay the first render. */
const INDEX_DELAY_MS = 400;
/** The number of products that one step adds to the search index. Adding all products at once would delay the first tap. */
const INDEX_STEP = 400;

export type Filters = { query: string; categoryId: string; sellerId: string };

/** Returns the results of the search on the server, or undefined until they arrive for this query. */
function useServerHits(query: string): PosCatalogProduct[] | undefined {
  const [found, setFound] = useState<{ query: string; items: PosCatalogProduct[] }>();
  useEffect(() => {
    if (!query) return setFound(undefined);
    const request = new AbortController();
    const timer = setTimeout(async () => {
      const items = await searchProductsOnServer(query, { signal: request.signal });
      if (!request.signal.aborted) setFound({ query, items });
    }, SERVER_SEARCH_DELAY_MS);
    return () => {
      clearTimeout(timer);
      request.abort();
    };
  }, [query]);
  return found?.query === query ? found.items : undefined;
}

/** Returns the products that match the filters, followed by those that only the server has found. */
export function useShownProducts(products: PosCatalogProduct[], { query: typed, categoryId, sellerId }: Filters) {
  const query = normalizeSearchText(typed);
  const asksServer = usePosCatalogStore(({ loaded, complete }) =>
    needsServerSearch({ query, catalogLoaded: loaded, catalogComplete: complete }),
  );
  const hits = useServerHits(asksServer ? query : '');

  useEffect(() => {
    let timer = setTimeout(function step() {
      if (growSearchIndex(products, INDEX_STEP)) timer = setTimeout(step);
    }, INDEX_DELAY_MS);
    return () => clearTimeout(timer);
  }, [products]);

  const shown = useMemo(() => {
    const local = filterCatalog(products, { query, categoryId, sellerId });
    return hits ? mergeSearchResults(local, filterCatalog(hits, { categoryId, sellerId })) : local;
  }, [products, query, categoryId, sellerId, hits]);
  return { shown, searching: asksServer && !hits };
}
