/*
 * Serves the products of a shop: listing, reading, saving, bulk saving and deleting them, and
 * setting their pictures and add-on groups. Reads pass through `shown`, which puts computed prices
 * on the rows that the list helpers return. Writes get the shop row from `shopToEdit` and use it
 * to look up any existing product with `shop.rowFor` before they change the store. The links at
 * the end name the related tables of a product.
 */
import { listedPrices } from '../../books/prices';
import { listRows, showRow } from '../../list';
import { resource } from '../../resource';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import { many, one, type Row } from '../../store';
import { type Fields, saveProduct, shopToEdit } from './productWrites';

const SEARCH = ['product_name', 'sku', 'barcode'];

/** The products in the dashboard, with their pictures and add-ons. The till sells the same products. */
export const products: Domain = (shop) => {
  const { api, store } = shop;

  /** Adds today's price and, if the query asks for them, the tags. */
  function shown(row: Row, query: URLSearchParams): Fields {
    // Prices and tags are worked out from the stored row with this id, not from `row`, which has
    // already been through the list helpers.
    const stored = store.find('products', row.id)!;
    const { effective_price, price_rule } = listedPrices(store, stored);
    // This is a function so that the tags are looked up only if the query asks for them. A product
    // without `product_tag_ids` gets an empty list.
    const tags = () =>
      store.live('product-tags', 'shop_id', stored.shop_id).filter(({ id }) => stored.product_tag_ids?.includes(id));
    // The computed prices come after `...row`, so they replace fields of the same name.
    return {
      ...row,
      ...(query.get('$relations')?.includes('product_tags') && { product_tags: tags() }),
      effective_price,
      price_rule,
    };
  }

  api.get('/products', (c) => {
    const query = new URL(c.req.url).searchParams;
    // Leave out ingredients, unless the request contains a filter for them.
    const withIngredients = c.req.url.includes('is_ingredient');
    // Ingredients are dropped before `listRows`, so its data and metadata are based only on the
    // rows that remain.
    const rows = store
      .where('products', 'shop_id', shop.caller(c).shop.id)
      .filter((row) => withIngredients || !row.is_ingredient);
    const { data, metadata } = listRows(store, 'products', rows, query, SEARCH);
    return c.json(
      ok(
        data.map((row) => shown(row, query)),
        { metadata },
      ),
    );
  });
  api.get('/products/:id{[0-9]+}', (c) => {
    const query = new URL(c.req.url).searchParams;
    const row = shop.rowFor(shop.caller(c).shop, 'products', c.req.param('id'));
    return c.json(ok(shown(showRow(store, 'products', row, query), query)));
  });
  api.post('/products', async (c) => c.json(ok(saveProduct(store, shopToEdit(shop, c), await bodyOf(c))), 201));
  // Passing the existing row as the fourth argument is what sets this call of `saveProduct` apart
  // from the one that creates a product.
  api.on(['PUT', 'PATCH'], '/products/:id{[0-9]+}', async (c) => {
    const shopRow = shopToEdit(shop, c);
    const row = shop.rowFor(shopRow, 'products', c.req.param('id'));
    return c.json(ok(saveProduct(store, shopRow, await bodyOf(c), row)));
  });
  api.delete('/products/:id{[0-9]+}', (c) => {
    const row = shop.rowFor(shopToEdit(shop, c), 'products', c.req.param('id'));
    const gone = { deleted_at: new Date().toISOString() };
    // The variants get the same `deleted_at` as their product, so none of them stays live without
    // it.
    for (const variant of store.live('product-variants', 'product_id', row.id)) store.change(variant, gone);
    return c.json(ok(store.change(row, gone)));
  });

  api.post('/products/bulk', async (c) => {
    const shopRow = shopToEdit(shop, c);
    const { rows = [] } = (await bodyOf(c)) as { rows?: Fields[] };
    // Each row is saved on its own, so a refused row does not undo or stop the others. If the
    // third of five rows is refused, `failed` holds one entry with `row: 3`, and `created` is 4.
    const failed = rows.flatMap((row, i) => {
      try {
        saveProduct(store, shopRow, row);
        return [];
      } catch (error) {
        // Only a `Refusal` becomes an entry in the list. Any other error ends the whole request.
        if (!(error instanceof Refusal)) throw error;
        return [{ row: i + 1, product_name: row.product_name, message: error.message }];
      }
    });
    return c.json(ok({ created: rows.length - failed.length, failed }));
  });

  api.on(['POST', 'PUT'], '/product-images/:id{[0-9]+}?', async (c) => {
    const shopRow = shopToEdit(shop, c);
    const { product_id, image_url, is_main, image_order } = await bodyOf(c);
    const product = shop.rowFor(shopRow, 'products', product_id);
    const image = { shop_id: shopRow.id, product_id: product.id, image_url, url: image_url, is_main, image_order };
    const id = c.req.param('id');
    // The id in the path decides between changing and adding, not the method: a PUT without an id
    // adds a picture too.
    return c.json(ok(id ? store.change(shop.rowFor(shopRow, 'product-images', id), image) : store.add('product-images', image)));
  });

  api.post('/product-addons/update/:id', async (c) => {
    const shopRow = shopToEdit(shop, c);
    const product = shop.rowFor(shopRow, 'products', c.req.param('id'));
    const { addon_ids = [] } = (await bodyOf(c)) as { addon_ids?: number[] };
    const groups = store.live('addons', 'shop_id', shopRow.id);
    // The list that was sent replaces all earlier links, so an empty or absent `addon_ids` leaves
    // the product without add-on groups.
    for (const link of store.where('product-addons', 'product_id', product.id)) store.drop('product-addons', link.id);
    // Ids that are not among the live add-on groups of this shop are skipped without an error. If
    // `[4, 9]` is sent and only 4 is live, one link is added.
    const links = addon_ids
      .filter((id) => groups.some((group) => group.id === id))
      .map((addon_id) => store.add('product-addons', { shop_id: shopRow.id, product_id: product.id, addon_id }));
    return c.json(ok(links));
  });

  store.link('products', {
    product_categories: one('product-categories', 'product_category_id'),
    product_images: many('product-images', 'product_id'),
    product_variants: many('product-variants', 'product_id'),
    product_addons: many('product-addons', 'product_id'),
    sellers: one('sellers', 'seller_id'),
  });
  resource(shop, 'product-images');
  resource(shop, 'product-variants', { search: ['product_variant_name', 'sku', 'barcode'] });
};
