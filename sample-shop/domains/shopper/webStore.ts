/*
 * Serves the public side of an online store: products, categories, questions and blogs, which need
 * only the shop in the path. The product routes remove cost prices before they answer, and the
 * blog route turns articles into HTML. Placing an order needs a signed-in shopper, and it goes
 * through the same two functions as an order at the till, with temporary cart rows standing for
 * the products sent.
 */
import type { Context } from 'hono';
import { escapeHtml } from '@/lib/text/html';
import { publicProduct } from '../../books/publicProduct';
import { listRows, showRow } from '../../list';
import { bodyOf, type Domain, ok } from '../../shop';
import { many, type Row } from '../../store';
import { NO_STAFF, shopInPath, shopperOf } from '../accounts/shopperSession';
import { readTillOrder, takeOrder } from '../till/tillOrders';

/** The public data of a shop's online store, and the orders of shoppers. */
export const webStore: Domain = (shop) => {
  const { api, store } = shop;
  store.link('products', { wishlist: many('wishlists', 'product_id') });

  // The entries in `more` come after the query of the request and win over it. This is how the
  // product list stays free of ingredients whatever the caller asks for.
  function listed(c: Context, table: string, more: Record<string, string> = {}): Row[] {
    const query = new URLSearchParams({ ...c.req.query(), ...more });
    return listRows(store, table, store.live(table, 'shop_id', shopInPath(shop, c).id), query, ['product_name']).data;
  }
  // Variants have a cost price of their own, so the function calls itself for them. A row without
  // `product_variants` does not get that key.
  const forShoppers = ({ cost_price, product_variants, ...row }: Row): Row => ({
    ...row,
    ...(product_variants && { product_variants: product_variants.map(forShoppers) }),
  });

  api.get('/web/products/:shop', (c) =>
    c.json(ok(listed(c, 'products', { is_ingredient: '0', search: c.req.query('product_name:search') ?? '' }).map(forShoppers))),
  );
  api.get('/web/products/:shop/:id{[0-9]+}', (c) =>
    c.json(ok(forShoppers(showRow(store, 'products', publicProduct(shop, c), new URL(c.req.url).searchParams)))),
  );
  api.get('/web/product-categories/:shop', (c) =>
    c.json(ok(listed(c, 'product-categories').map((row) => ({ ...row, image_url_s3: row.image_url })))),
  );

  for (const table of ['faqs', 'blog-categories']) api.get(`/web/:shop/${table}`, (c) => c.json(ok(listed(c, table))));
  api.get('/web/:shop/blogs', async (c) => {
    // Loaded only when blogs are requested. Later requests reuse the loaded module.
    const { Marked } = await import('marked');
    // Show HTML in an article as plain text, as the preview of the editor does.
    const marked = new Marked({ renderer: { html: ({ text }) => escapeHtml(text) } });
    const blogs = listed(c, 'blogs', { $relations: '[blog_categories]' });
    return c.json(ok(blogs.map((blog) => ({ ...blog, url: blog.image_url, article: marked.parse(blog.article ?? '') }))));
  });

  api.post('/web/:shop/order', async (c) => {
    const { shopRow, customer } = shopperOf(shop, c);
    const { products, ...sent } = await bodyOf(c);
    // The order needs cart rows, so create some for the products. These rows are deleted even if the order is refused.
    const passing = (Array.isArray(products) ? products : []).map(({ id, ...line }) =>
      store.add('carts', { ...line, shop_id: shopRow.id, product_id: id }),
    );
    try {
      // `customer_id` comes last, so the order belongs to the signed-in shopper even if the body
      // names another customer.
      const body = { carts: passing, ...sent, customer_id: customer.id };
      return c.json(ok(takeOrder(shop, readTillOrder(shop, { shop: shopRow, user: NO_STAFF }, body))), 201);
    } finally {
      for (const { id } of passing) store.drop('carts', id);
    }
  });
};
