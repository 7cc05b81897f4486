import { useEffect } from 'react';
import { useUserStore } from '@/pos/data/session';
import { ensureCatalog } from './catalogCache';
import { usePosCatalogStore } from './catalogStore';

/** The catalogue for a screen that shows it, fetched anew if it is old. Without one it is `waiting`, or has `failed`. */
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
