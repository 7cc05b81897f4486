import type { Context } from 'hono';
import { Refusal, type Shop } from '../shop';
import type { Row } from '../store';

/** Returns the product in a path that begins with /web/products/:shop/:id. These paths need no sign-in. */
export function publicProduct(shop: Shop, c: Context): Row {
  const [shopRow] = shop.store.where('shops', 'shop_username', c.req.param('shop'));
  if (!shopRow) throw new Refusal(404, 'NOT_FOUND', 'Toko tidak ditemukan');
  return shop.rowFor(shopRow, 'products', c.req.param('id'));
}
