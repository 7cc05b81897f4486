import { useLocalSearchParams } from 'expo-router';
import type { StockSearchProduct } from '@/features/catalogue/products/productSearch';
import { idParam } from '@/lib/links/routeParams';
import { textOf } from '@/lib/net/responseBody';
import { useKeepPrevious } from '@/ui/crud/paging';
import { useStockProductSearch } from '../api';
import { useIngredientDetailQuery } from '../recipesApi';

/** Returns the item that the URL of this page names, as soon as the item has loaded. */
export function useLinkedItem() {
  const params = useLocalSearchParams();
  const [ingredientId, productId] = [params.ingredient_id, params.product_id].map(idParam);
  const name = textOf(params.name).trim();
  const { data, isFetching } = useIngredientDetailQuery(ingredientId, ingredientId !== null);
  // During a re-read, the cached ingredient may still have its old stock.
  const ingredient = isFetching ? undefined : data;
  const { data: matches } = useStockProductSearch(name, productId !== null && name !== '');

  const product = useKeepPrevious<StockSearchProduct>(
    ingredient
      ? {
          id: ingredient.id,
          product_name: ingredient.name,
          stock: ingredient.stock,
          sku: ingredient.sku,
          stock_mode: ingredient.stock_mode,
          ingredient_unit: ingredient.unit,
          is_ingredient: 1,
        }
      : matches?.find(({ id }) => Number(id) === productId),
  );
  return { product, variantId: product && Number(product.id) === productId ? idParam(params.variant_id) : null };
}
