import { useQuery } from '@tanstack/react-query';
import { fetchAllRows } from './fetchAllRows';

const COLUMNS = 'product_categories.id, product_categories.product_category_name';

export const useOpnameCategoryOptions = (enabled = true) =>
  useQuery({
    // A write that invalidates 'stock-products' also invalidates these categories.
    queryKey: ['stock-products', 'categories'],
    queryFn: () =>
      fetchAllRows<{ id: number; product_category_name: string }>(
        'product-categories',
        'product_category_name',
        'Unable to load categories',
        COLUMNS,
      ),
    enabled,
    staleTime: 300_000,
  });
