import { useEffect } from 'react';
import { useUserStore } from '@/pos/data/session';
import { ensureCatalog } from './catalogCache';
import { usePosCatalogStore } from './catalogStore';

/** Returns the catalogue and re-reads it if it is old. If there is no catalogue yet, `waiting` or `failed` is true. */
export function useCatalog() {
  const token = useUserStore(({ user }) => user.token);
  useEffect(() => {
    if (token) ensureCatalog();
  }, [token]);

  const products = usePosCatalogStore((catalog) => catalog.products);
  const categories = usePosCatalogStore((catalog) => catalog.categories);
  const isMissing = usePosCatalogStore(({ loaded }) => !loaded) && products.length === 0;
  const hasError = usePosCatalogStore(({ error }) => !!error);
  return { products, categories, waiting: isMissing && !hasError, failed: isMissing && hasError };
}
