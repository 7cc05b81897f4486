import { useEffect } from 'react';
import { usePosCatalogStore, useProductCategoriesStateStore, useProductsStateStore, useUserStore } from '@/pos/data/stores';
import { ensureCatalog } from './catalogCache';
import type { PosCatalogProduct, ProductCategory } from './types';

export const useCatalogProducts = () => useProductsStateStore((store) => store.productsState) as PosCatalogProduct[];

/** The catalogue for a screen that shows it, fetched anew if it is old. Without one it is `waiting`, or has `failed`. */
export function useCatalog() {
  const token = useUserStore(({ user }) => user.token);
  useEffect(() => {
    if (token) ensureCatalog();
  }, [token]);

  const products = useCatalogProducts();
  const categories = useProductCategoriesStateStore((store) => store.productCategoriesState) as ProductCategory[];
  const isMissing = usePosCatalogStore(({ loaded }) => !loaded) && products.length === 0;
  const hasError = usePosCatalogStore(({ error }) => !!error);
  return { products, categories, waiting: isMissing && !hasError, failed: isMissing && hasError };
}
