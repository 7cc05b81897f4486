import { fetchAllRows } from '@/core/lookups/fetchAllRows';

/** These requests load complete lists, which forms offer as choices. */

export type ProductName = { id: number; product_name: string };
export type VariantName = { id: number; product_id: number; product_variant_name: string };

export const fetchProductNames = <Row = ProductName>(select = 'products.id, products.product_name') =>
  fetchAllRows<Row>('products', 'product_name', 'Unable to load products', select);

export const fetchVariantNames = <Row = VariantName>(select = 'id, product_id, product_variant_name') =>
  fetchAllRows<Row>('product-variants', 'product_variant_name', 'Unable to load product variants', select);

export type ProductOptions = {
  categories: { id: number; product_category_name: string }[];
  sellers: { id: number; display_name: string }[];
  tags: { id: number; tag_name: string }[];
  addons: { id: number; addon_name: string }[];
};

/** Loads all lists at the same time. If several lists fail, throws the error of the failed list that comes first below. */
export async function fetchProductOptions(): Promise<ProductOptions> {
  const lists = {
    categories: fetchAllRows<ProductOptions['categories'][0]>(
      'product-categories',
      'product_category_name',
      'Unable to load product categories',
    ),
    sellers: fetchAllRows<ProductOptions['sellers'][0]>('sellers', 'display_name', 'Unable to load sellers'),
    tags: fetchAllRows<ProductOptions['tags'][0]>('product-tags', 'sort_order', 'Unable to load product tags'),
    addons: fetchAllRows<ProductOptions['addons'][0]>('addons', 'addon_name', 'Unable to load addons'),
  };
  await Promise.allSettled(Object.values(lists));
  return { categories: await lists.categories, sellers: await lists.sellers, tags: await lists.tags, addons: await lists.addons };
}
