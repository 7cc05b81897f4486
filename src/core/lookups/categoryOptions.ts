import { useQuery } from '@tanstack/react-query';
import { allOf } from './allOf';

const COLUMNS = 'product_categories.id, product_categories.product_category_name';

/**
 * Requests all product categories, sorted by name. The query key starts like the key of the products on the stock pages, because
 * both become stale together.
 */
export const useOpnameCategoryOptions = (enabled = true) =>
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
