import { useQuery } from '@tanstack/react-query';
import { allOf } from './allOf';

const COLUMNS = 'product_categories.id, product_categories.product_category_name';

/** The products' categories by name. They are kept with the stock pages' products, and go stale with them. */
export const useOpnameCategoryOptions = (enabled: boolean) =>
  useQuery({
    queryKey: ['stock-products', 'categories'],
    queryFn: () =>
      allOf<{ id: number; product_category_name: string }>(
        'product-categories',
        'product_category_name',
        'Unable to load categories',
        COLUMNS,
      ),
    enabled,
    staleTime: 300_000,
  });
