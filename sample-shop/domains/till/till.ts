import { showRow } from '../../list';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import { one, type Row } from '../../store';
import { shown } from '../accounts/session';
import { requestedDays } from '../reports/figures';
import { overviewOf } from '../reports/overview';

/** The till's endpoints for the shop, the sales report, the notifications and the wishlist. */
export const till: Domain = (shop) => {
  const { api, store } = shop;

  const shopNamed = (username: unknown) => store.rows('shops').find((row) => row.shop_username === username);

  api.get('/shops/username/pos/:username', (c) => {
    const shopRow = shopNamed(c.req.param('username'));
    if (!shopRow) throw new Refusal(404, 'NOT_FOUND', 'Toko tidak ditemukan');
    return c.json(ok(shown(shopRow)));
  });

  api.get('/pos/reports/overview', (c) => {
    const { shop: shopRow } = shop.caller(c);
    return c.json(ok(overviewOf(store, shopRow, requestedDays(c, shopRow))));
  });

  api.put('/notifications/:id{[0-9]+}/mark-as-read', async (c) => {
    const row = shop.rowFor(shop.caller(c).shop, 'notifications', c.req.param('id'));
    return c.json(ok(store.change(row, { recipients_read: (await bodyOf(c)).recipients_read })));
  });

  const requestedProduct = (shopRow: Row, id: unknown) => {
    const product = store.find('products', id);
    if (product?.shop_id !== shopRow.id) throw new Refusal(422, 'PRODUCT_UNKNOWN', 'Produk tidak ditemukan');
    return product!;
  };

  store.link('wishlists', { products: one('products', 'product_id') });
  const wishesOf = (user: Row) => store.rows('wishlists').filter((wish) => wish.user_id === user.id);
  api.post('/web/:username/wishlist', (c) => {
    const relations = new URLSearchParams({ $relations: '[products.product_images]' });
    return c.json(ok(wishesOf(shop.caller(c).user).map((wish) => showRow(store, 'wishlists', wish, relations))));
  });
  api.post('/web/:username/wishlist/:product{[0-9]+}', (c) => {
    const { user, shop: shopRow } = shop.caller(c);
    const { id: product_id } = requestedProduct(shopRow, c.req.param('product'));
    const wish = wishesOf(user).find((row) => row.product_id === product_id);
    if (wish) store.drop('wishlists', wish.id);
    else store.add('wishlists', { user_id: user.id, product_id });
    return c.json(ok({ wished: !wish }));
  });
};
