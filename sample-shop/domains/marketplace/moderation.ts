/*
 * Keeps the products that sellers offer in a table of their own until the owner decides on them.
 * `offerProduct` adds a pending row, the list route finds rows by moderation status, and an
 * approval copies the offer into the catalogue through `saveProduct`. The offer itself stays in
 * its table with the decision and the note.
 */
import { listRows } from '../../list';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import { one, type Row, type Store } from '../../store';
import { saveProduct } from '../catalogue/productWrites';
import { ownedShop } from './sellerBook';

const TABLE = 'offered-products';

/** Adds a seller's new product. Catalogue, stock and till do not contain the product until the owner approves it. */
export const offerProduct = (store: Store, seller: Row, product: Record<string, unknown>): Row =>
  store.add(TABLE, { ...product, shop_id: seller.shop_id, seller_id: seller.id, moderation_status: 'PENDING' });

/** The new products of sellers, which the owner approves or rejects. */
export const moderation: Domain = (shop) => {
  const { api, store } = shop;
  store.link(TABLE, { sellers: one('sellers', 'seller_id') });

  // Answers only requests with a `moderation_status` and passes the others on. Hono runs matching
  // handlers in the order of registration, so this one must be registered before another handler
  // that answers the same path.
  api.get('/products', async (c, next) => {
    const status = c.req.query('moderation_status');
    if (!status) return next();
    const rows = store.where(TABLE, 'shop_id', shop.caller(c).shop.id).filter((row) => row.moderation_status === status);
    const { data, metadata } = listRows(store, TABLE, rows, new URL(c.req.url).searchParams);
    return c.json(ok(data, { metadata }));
  });

  api.post('/products/:id/moderate', async (c) => {
    const shopRow = ownedShop(shop, c);
    const offer = shop.rowFor(shopRow, TABLE, c.req.param('id'));
    const { decision, note } = await bodyOf(c);
    // Every decision other than `approve` counts as a rejection, and therefore needs a note.
    const isApproved = decision === 'approve';
    if (offer.moderation_status !== 'PENDING') throw new Refusal(409, 'INVALID_STATE', 'Produk ini sudah diputuskan');
    if (!isApproved && !note) throw invalid('Catatan wajib diisi');
    const { product_name, price, stock, seller_id, product_category_id } = offer;
    // Saves the product before the offer changes. If `saveProduct` throws, the offer is still
    // `PENDING` and can be decided again.
    if (isApproved) saveProduct(store, shopRow, { product_name, price, stock, seller_id, product_category_id });
    return c.json(ok(store.change(offer, { moderation_status: isApproved ? 'APPROVED' : 'REJECTED', moderation_note: note })));
  });
};
