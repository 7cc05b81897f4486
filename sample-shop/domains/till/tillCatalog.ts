import { figuresOf, partsOf, savingsOf } from '../../books/bundleFigures';
import { listedPrices } from '../../books/prices';
import { listRows } from '../../list';
import { type Domain, ok, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

function bundleOf(store: Store, bundle: Row, price: number) {
  const { components_total, ...figures } = figuresOf(store, partsOf(store, bundle));
  const items = figures.items.map(({ product_id, qty, name, variant_name, unit_price }) => {
    const image_url = store.where('product-images', 'product_id', product_id)[0]?.url ?? null;
    return { qty, name, variant_name, image_url, unit_price, line_total: unit_price * qty };
  });
  const savings = savingsOf(components_total, price);
  return { items, savings, components_total, in_stock: bundle.stock > 0, available: bundle.stock };
}

type Extension = (product: Row) => Record<string, unknown> | undefined;
const extensions = new WeakMap<Store, Extension[]>();

/** Lets another domain add fields to each product for the till, such as the pass that the product sells. */
export function extendTillProducts({ store }: Shop, extension: Extension) {
  extensions.set(store, [...(extensions.get(store) ?? []), extension]);
}

/** Returns a product with the fields that the back end calculates for the till. */
export function tillProduct(store: Store, product: Row): Row {
  const prices = listedPrices(store, product);
  const variants = product.product_variants?.map((variant: Row) => ({ ...variant, ...listedPrices(store, product, variant) }));
  return Object.assign(
    { ...product, ...prices, product_variants: variants },
    product.is_bundle ? { bundle: bundleOf(store, product, prices.effective_price) } : {},
    ...(extensions.get(store) ?? []).map((extension) => extension(product)),
  );
}

function holdsIngredientsOnly(store: Store, category: Row): boolean {
  const products = store.live('products', 'product_category_id', category.id);
  return products.length > 0 && products.every((product) => product.is_ingredient);
}

/** The catalogue for the till. The till downloads the whole catalogue or searches in it. */
export const tillCatalog: Domain = (shop) => {
  const { api, store } = shop;
  const listed: Record<string, (row: Row) => Row> = {
    products: (row) => tillProduct(store, row),
    'product-categories': (row) => ({ ...row, image_url_s3: row.image_url }),
  };
  for (const [table, show] of Object.entries(listed))
    api.get(`/pos/${table}`, (c) => {
      const rows = store
        .where(table, 'shop_id', shop.caller(c).shop.id)
        .filter((row) => table === 'products' || !holdsIngredientsOnly(store, row));
      const { data, metadata } = listRows(store, table, rows, new URL(c.req.url).searchParams);
      return c.json(ok(data.map(show), { metadata }));
    });
};
