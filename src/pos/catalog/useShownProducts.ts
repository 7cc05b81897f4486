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
/** After the first screen is drawn, and before the first key. */
const INDEX_DELAY_MS = 400;
/** In steps of so many products: all at once would hold up the first tap. */
const INDEX_STEP = 400;

export type Filters = { query: string; categoryId: string; sellerId: string };

/** What the server finds once the typing has settled; nothing until it has answered this very query. */
function useServerHits(query: string): PosCatalogProduct[] | undefined {
  const [answer, setAnswer] = useState<{ query: string; items: PosCatalogProduct[] }>();
  useEffect(() => {
    if (!query) return setAnswer(undefined);
    const request = new AbortController();
    const timer = setTimeout(async () => {
      const items = await searchProductsOnServer(query, { signal: request.signal });
      if (!request.signal.aborted) setAnswer({ query, items });
    }, SERVER_SEARCH_DELAY_MS);
    return () => {
      clearTimeout(timer);
      request.abort();
    };
  }, [query]);
  return answer?.query === query ? answer.items : undefined;
}

/** The products that pass the filters, and behind them what the server finds where the catalogue is not all there. */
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
