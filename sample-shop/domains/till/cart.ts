/*
 * Keeps the carts of a shop and the orders saved from them, for tills and, on some paths, for
 * shoppers. What is sent becomes a draft through draftOf, is tested by check, and is then stored
 * or merged into an equal row. Answers pass through computed, which adds current prices, so these
 * are not stored with the row. Other domains can add their own conditions with onCartLine, and
 * check runs them before it looks at the stock.
 */
import { lineMatchKey, parseAddonData } from '@/pos/cart/lineKeys';
import { checkQuantity } from '../../books/orderPricing';
import { addonPrices, linePrices, sellerNameOf } from '../../books/prices';
import { mainBranchOf } from '../../books/saleRecords';
import { moveStock, tracksStock } from '../../books/stockLevels';
import { listRows, showRow } from '../../list';
import { bodyOf, type Domain, ok, Refusal, type Shop } from '../../shop';
import { one, type Row } from '../../store';
import { type Buyer, staffOrShopper } from '../accounts/shopperSession';
import { tillProduct } from './tillCatalog';

/** A cart row before it is saved. */
type Draft = Omit<Row, 'id'>;

/** Throws a `Refusal` if a cart cannot contain this row together with the `others`. */
type CartCheck = (line: Draft, context: { shopRow: Row; product: Row; others: Draft[] }) => void;

/**
 * Keyed by shop object, so several shops in one process keep separate checks, and these can be
 * collected together with their shop.
 */
const checks = new WeakMap<Shop, CartCheck[]>();
/**
 * Adds to the earlier checks instead of replacing them. They run in the order of registration and
 * are looked up on use, so a domain may register after the cart was set up.
 */
export const onCartLine = (shop: Shop, check: CartCheck) => void checks.set(shop, [...(checks.get(shop) ?? []), check]);

/**
 * Optional columns copied from the request. A missing or empty value is stored as null.
 */
const CHOICES = [
  ...['product_varian_id', 'booking_date', 'booking_session_id'],
  ...['pass_start_date', 'pass_holder_label', 'pass_holder_attendee_id'],
];
const RELATIONS = '[products.[product_images,product_variants],product_variants,booking_sessions]';

export const cart: Domain = (shop) => {
  const { api, store } = shop;
  const goods = { products: one('products', 'product_id'), product_variants: one('product-variants', 'product_varian_id') };
  store.link('carts', goods);
  store.link('saved-orders', goods);

  // The shop must be compared too, because two shops can use the same session name, as the sample
  // carts do.
  const ofSession = (table: string, shopRow: Row, session: unknown) =>
    store.where(table, 'cart_session', session).filter((row) => row.shop_id === shopRow.id);

  function listed(table: string, shopRow: Row, url: string) {
    const query = new URL(url).searchParams;
    query.set('$relations', RELATIONS);
    // Passes a copy of the rows, so listRows does not work on the store's own collection.
    return listRows(store, table, [...store.where(table, 'shop_id', shopRow.id)], query);
  }

  // Needs a line with its relations loaded. The flash sale limit is taken out of the prices and
  // placed on the product and the variant instead. is_flash_sale comes before the spread, so it is
  // a default that the prices may override.
  function computed(line: Row) {
    const { flash_sales_limit, ...prices } = linePrices(store, line.products, line.product_variants, line.qty);
    return {
      ...line,
      is_flash_sale: 0,
      ...prices,
      products: { ...tillProduct(store, line.products), flash_sales_limit },
      product_variants: line.product_variants && { ...line.product_variants, flash_sales_limit },
      addon_error: addonPrices(store, line.products, line.addon_data).addon_error,
    };
  }
  const shown = (line: Row) => computed(showRow(store, 'carts', line, new URLSearchParams({ $relations: RELATIONS })));

  // Builds a row from known columns, so other fields in the request are dropped. Seller and seller
  // name are taken from the product and not from the request.
  function draftOf(shopRow: Row, sent: Draft): Draft {
    const product = store.find('products', sent.product_id);
    const variant = store.find('product-variants', sent.product_varian_id);
    // A variant must belong to the product that was sent; a valid variant of another product is
    // refused like an unknown product.
    if (product?.shop_id !== shopRow.id || product.deleted_at || (sent.product_varian_id && variant?.product_id !== product.id))
      throw new Refusal(422, 'PRODUCT_UNKNOWN', 'Produk tidak ditemukan');
    if (!sent.cart_session) throw new Refusal(422, 'CART_SESSION_REQUIRED', 'Keranjang tidak dikenal');
    const qty = sent.qty ?? 1;
    checkQuantity(qty);
    return {
      ...Object.fromEntries(CHOICES.map((column) => [column, sent[column] || null])),
      shop_id: shopRow.id,
      cart_session: sent.cart_session,
      product_id: product.id,
      product_varian_id: variant?.id ?? null,
      addon_data: parseAddonData(sent.addon_data),
      qty,
      seller_id: product.seller_id ?? null,
      seller_name_snapshot: sellerNameOf(store, product),
    };
  }

  function check({ shop: shopRow, user }: Buyer, line: Draft, others: Draft[]) {
    const product = store.find('products', line.product_id)!;
    // The added checks run even for shops that do not track stock.
    for (const hook of checks.get(shop) ?? []) hook(line, { shopRow, product, others });
    if (!tracksStock(shopRow)) return;
    // Rows of the same product count together. With 2 pieces in one variant's row and 1 in a new
    // row, both rows are tested against the stock.
    const pieces = [line, ...others.filter(({ product_id }) => product_id === product.id)];
    const branch = user.branch_id ?? mainBranchOf(store, shopRow);
    // This call throws if the stock is too low.
    moveStock(store, pieces, branch, -1);
    // Put the goods back, because a cart does not reserve goods.
    moveStock(store, pieces, branch, 1);
  }

  function setQuantity(caller: Buyer, line: Row, qty: number): Row {
    // Leaves the row itself out by identity; otherwise its old quantity would count on top of the
    // new one.
    const others = ofSession('carts', caller.shop, line.cart_session).filter((other) => other !== line);
    // A smaller or equal quantity skips the checks, so a cart can be reduced even after the stock
    // has fallen below it.
    if (qty > line.qty) check(caller, { ...line, qty }, others);
    return store.change(line, { qty });
  }

  /** Returns a cart row by its id. Tills recognise a missing row by the words "not found" in the message. */
  function requestedLine({ shop: shopRow }: Buyer, id: string): Row {
    const line = store.find('carts', id);
    // A row of another shop gets the same answer as a missing one.
    if (line?.shop_id !== shopRow.id) throw new Refusal(404, 'NOT_FOUND', 'Cart item not found');
    return line;
  }

  api.get('/pos/cart', (c) => {
    const { data, metadata } = listed('carts', shop.caller(c).shop, c.req.url);
    return c.json(ok(data.map(computed), { metadata }));
  });

  /** If the cart already has an equal row, adds the quantity to that row. */
  api.post('/pos/cart', async (c) => {
    const caller = staffOrShopper(shop, c);
    const sent = await bodyOf(c);
    // A session bound to the caller wins over the one sent, so such a caller cannot name a
    // different cart.
    const draft = draftOf(caller.shop, { ...sent, cart_session: caller.cart_session ?? sent.cart_session });
    const lines = ofSession('carts', caller.shop, draft.cart_session);
    const same = lines.find((line) => lineMatchKey(line as Draft) === lineMatchKey(draft));
    // The sum goes through setQuantity, so it is checked as a whole: 1 in the cart plus 6 sent is
    // tested as 7. This answers 200, while a new row answers 201.
    if (same) return c.json(ok(shown(setQuantity(caller, same, same.qty + draft.qty))));
    check(caller, draft, lines);
    return c.json(ok(shown(store.add('carts', draft))), 201);
  });

  api.post('/pos/cart/bulk-sync', async (c) => {
    const caller = shop.caller(c);
    const { cart_session, carts = [] } = await bodyOf(c);
    const drafts = (carts as Draft[]).map((sent) => draftOf(caller.shop, { ...sent, cart_session }));
    // Each draft is checked against those before it and not against the stored cart, which is
    // about to be replaced. The last draft of a product is thus tested with the full amount.
    for (const [i, draft] of drafts.entries()) check(caller, draft, drafts.slice(0, i));
    // Nothing is dropped until each draft has passed, so a refused sync keeps the old cart. The
    // drop must come before the adds, since the new rows have the same session.
    for (const { id } of ofSession('carts', caller.shop, cart_session)) store.drop('carts', id);
    return c.json(ok(drafts.map((draft) => shown(store.add('carts', draft)))));
  });

  api.put('/pos/cart/:id{[0-9]+}', async (c) => {
    const caller = staffOrShopper(shop, c);
    const { qty } = await bodyOf(c);
    const line = requestedLine(caller, c.req.param('id'));
    // qty is of unknown type until this check, which the cast below relies on.
    checkQuantity(qty);
    return c.json(ok(shown(setQuantity(caller, line, qty as number))));
  });

  api.delete('/pos/cart/:id{[0-9]+}', (c) => {
    store.drop('carts', requestedLine(staffOrShopper(shop, c), c.req.param('id')).id);
    return c.json(ok(null));
  });

  /** Saves the cart as an order for later. The list of saved orders shows the first product of each order. */
  function save(shopRow: Row, cart_session: unknown, customer_id: unknown = null) {
    const [first] = ofSession('carts', shopRow, cart_session);
    if (!first) throw new Refusal(422, 'CART_EMPTY', 'Keranjang masih kosong');
    // Saving again replaces the earlier saved order of this session. The test for an empty cart
    // comes first, so a refusal leaves that order in place.
    for (const { id } of ofSession('saved-orders', shopRow, cart_session)) store.drop('saved-orders', id);
    const { product_id, product_varian_id } = first;
    return store.add('saved-orders', { shop_id: shopRow.id, cart_session, customer_id, product_id, product_varian_id });
  }

  api.get('/pos/saved-order', (c) => {
    const { data, metadata } = listed('saved-orders', shop.caller(c).shop, c.req.url);
    return c.json(ok(data, { metadata }));
  });

  api.post('/pos/save-order', async (c) => {
    const { cart_session, customer_id } = await bodyOf(c);
    return c.json(ok(save(shop.caller(c).shop, cart_session, customer_id)), 201);
  });

  for (const shopRow of store.rows('shops')) {
    const [first, second] = store.where('products', 'shop_id', shopRow.id).filter((product) => product.price > 0);
    const cart_session = 'titipan001';
    // Samples skip check, so neither stock nor added conditions apply. The second row has no
    // quantity and gets 1.
    store.add('carts', draftOf(shopRow, { cart_session, product_id: first.id, qty: 2 }));
    store.add('carts', draftOf(shopRow, { cart_session, product_id: second.id }));
    save(shopRow, cart_session);
  }
};
