/*
 * Gives the till its own paths: sign-in, cart, saved orders, orders, reports and the wishlist of
 * the web shop. Cart rows belong to a shop and are grouped by cart_session; they keep product ids
 * and a quantity, while the price is worked out on reading. Placing an order turns cart rows into
 * a sale, then removes them together with the saved order of that session. Sample carts are added
 * last, because they use the helpers defined above them.
 */
import { listRows, showRow } from '../list';
import { bodyOf, type Domain, ok, Refusal } from '../shop';
import { one, type Row } from '../store';
import { unitPrice } from './catalog';
import { daysAsked } from './figures';
import { checkQuantity } from './orderPricing';
import { overviewOf } from './overview';
import { changeSaleStatus, recordSale, soldBy } from './saleRecords';
import { openSession, shown } from './session';

/** Tills have no way to renew a token: theirs lasts as long as their sign-in. */
const TILL_SESSION_LIFE = 7 * 24 * 3_600_000;

/**
 * Relations to load with a row. Pricing needs them, because priced reads the product and the
 * variant from the joined row.
 */
const GOODS = 'products.[product_images,product_variants],product_variants';
const ORDER = `customers,payment_customers.payments.mst_payments,deliveries.mst_deliveries,sales_detail.[${GOODS}]`;

/** What the till asks for under paths of its own. */
export const till: Domain = (shop) => {
  const { api, store } = shop;
  const goods = { products: one('products', 'product_id'), product_variants: one('product-variants', 'product_varian_id') };
  // Both tables point to goods by the same two columns, so they share one set of links.
  store.link('carts', goods);
  store.link('saved-orders', goods);

  const ofShop = (table: string, own: Row) => store.rows(table).filter((row) => row.shop_id === own.id);
  const shopNamed = (username: unknown) => store.rows('shops').find((row) => row.shop_username === username);
  /** The list as asked for, each row with what the till always gets along. */
  const list = (table: string, own: Row, url: string, relations: string) => {
    const query = new URL(url).searchParams;
    // Replaces relations named in the request, so the rows have what the till and priced rely on.
    query.set('$relations', `[${relations}]`);
    return listRows(store, table, ofShop(table, own), query);
  };

  api.get('/shops/username/pos/:username', (c) => {
    const own = shopNamed(c.req.param('username'));
    if (!own) throw new Refusal(404, 'NOT_FOUND', 'Toko tidak ditemukan');
    return c.json(ok(shown(own)));
  });

  api.post('/pos/staff/login', async (c) => {
    const { shop_username, staff_username, password } = await bodyOf(c);
    const staff = store
      .rows('users')
      .find((row) => row.shop_id === shopNamed(shop_username)?.id && row.staff_username === staff_username);
    // Unknown shop, unknown staff name and wrong password get the same answer, so it doesn't tell
    // which of them was wrong.
    if (!staff || staff.password !== password)
      throw new Refusal(401, 'INVALID_CREDENTIALS', 'Nama toko, nama staf, atau kata sandi salah');
    return c.json(ok(openSession(shop, staff, TILL_SESSION_LIFE)));
  });

  api.get('/pos/reports/overview', (c) => {
    const { shop: own } = shop.caller(c);
    return c.json(ok(overviewOf(store, own, daysAsked(c, own))));
  });

  api.put('/notifications/:id{[0-9]+}/mark-as-read', async (c) => {
    const row = shop.rowFor(shop.caller(c).shop, 'notifications', c.req.param('id'));
    // Takes a single field from the body; other fields sent along are ignored.
    return c.json(ok(store.change(row, { recipients_read: (await bodyOf(c)).recipients_read })));
  });

  // An unknown id yields undefined, which differs from the shop's id, so it is refused just like a
  // product of another shop.
  const productAsked = (own: Row, id: unknown) => {
    const product = store.find('products', id);
    if (product?.shop_id !== own.id) throw new Refusal(422, 'PRODUCT_UNKNOWN', 'Produk tidak ditemukan');
    return product!;
  };
  const addLines = (own: Row, lines: Record<string, unknown>[]) => {
    // Checks the whole list before storing anything. With three lines and a bad third one, the
    // first two are not added either.
    for (const { product_id, qty } of lines) {
      productAsked(own, product_id);
      checkQuantity(qty);
    }
    // The order of the spread matters: the null is a default that a line may replace, while id and
    // shop_id come last and override what was sent.
    return lines.map((line) => store.add('carts', { product_varian_id: null, ...line, id: undefined, shop_id: own.id }));
  };
  // Expects a row with its relations loaded. The price depends on the quantity, so it is computed
  // anew for each answer and not stored here.
  const priced = (line: Row) => ({
    ...line,
    unit_price: unitPrice(line.products, line.product_variants ?? undefined, line.qty),
  });
  const shownLine = (line: Row) => priced(showRow(store, 'carts', line, new URLSearchParams({ $relations: `[${GOODS}]` })));

  api.get('/pos/cart', (c) => {
    const { data, metadata } = list('carts', shop.caller(c).shop, c.req.url, GOODS);
    return c.json(ok(data.map(priced), { metadata }));
  });
  api.post('/pos/cart', async (c) => c.json(ok(shownLine(addLines(shop.caller(c).shop, [await bodyOf(c)])[0])), 201));
  /** The whole cart of a session at once, in place of what it held. */
  api.post('/pos/cart/bulk-sync', async (c) => {
    const { shop: own } = shop.caller(c);
    const { cart_session, carts = [] } = await bodyOf(c);
    // Must be collected before addLines runs. The new lines carry the same cart_session and would
    // otherwise be dropped along with the old ones.
    const before = ofShop('carts', own).filter((line) => line.cart_session === cart_session);
    const lines = addLines(
      own,
      (carts as Row[]).map((line) => ({ ...line, cart_session })),
    );
    // The old lines go after the new ones are accepted, so a refused sync leaves the cart
    // unchanged. An empty list of carts clears the session.
    for (const { id } of before) store.drop('carts', id);
    return c.json(ok(lines.map(shownLine)));
  });
  api.put('/pos/cart/:id{[0-9]+}', async (c) => {
    const line = shop.rowFor(shop.caller(c).shop, 'carts', c.req.param('id'));
    const { qty } = await bodyOf(c);
    checkQuantity(qty);
    return c.json(ok(shownLine(store.change(line, { qty }))));
  });
  api.delete('/pos/cart/:id{[0-9]+}', (c) => {
    store.drop('carts', shop.rowFor(shop.caller(c).shop, 'carts', c.req.param('id')).id);
    return c.json(ok(null));
  });

  const forget = (own: Row, cart_session: unknown) => {
    // ofShop returns a filtered copy, so dropping rows inside the loop does not disturb it.
    for (const saved of ofShop('saved-orders', own))
      if (saved.cart_session === cart_session) store.drop('saved-orders', saved.id);
  };
  /** A cart that waits for its customer to come back; its first line stands for it in the list. */
  const save = (own: Row, cart_session: unknown, customer_id: unknown = null) => {
    const first = ofShop('carts', own).find((line) => line.cart_session === cart_session);
    // Refuses before forget is called, so trying to save an empty cart does not remove an earlier
    // saved order.
    if (!first) throw new Refusal(422, 'CART_EMPTY', 'Keranjang masih kosong');
    // Keeps one saved order per cart_session: saving again replaces the previous one.
    forget(own, cart_session);
    const { product_id, product_varian_id } = first;
    return store.add('saved-orders', { shop_id: own.id, cart_session, customer_id, product_id, product_varian_id });
  };
  api.get('/pos/saved-order', (c) => {
    const { data, metadata } = list('saved-orders', shop.caller(c).shop, c.req.url, GOODS);
    return c.json(ok(data, { metadata }));
  });
  api.post('/pos/save-order', async (c) => {
    const { cart_session, customer_id } = await bodyOf(c);
    return c.json(ok(save(shop.caller(c).shop, cart_session, customer_id)), 201);
  });

  api.get('/pos/order', (c) => {
    const { data, metadata } = list('sales', shop.caller(c).shop, c.req.url, ORDER);
    // The till reads the fee from an object, so a stored 5000 is sent as { fee: 5000 }.
    return c.json(
      ok(
        data.map((sale) => ({ ...sale, delivery_fee: { fee: sale.delivery_fee } })),
        { metadata },
      ),
    );
  });
  api.post('/pos/order', async (c) => {
    const { shop: own, user } = shop.caller(c);
    // Takes the carts out of the body; the remaining fields go on to recordSale as the order.
    const { carts = [], ...order } = await bodyOf(c);
    // Looks the rows up through the caller's shop. Product, variant and quantity then come from
    // the stored cart, and the request adds nothing to a line but its notes.
    const lines = (carts as { id: number; notes?: string }[]).map(({ id, notes }) => ({
      notes,
      line: shop.rowFor(own, 'carts', id),
    }));
    if (lines.length === 0) throw new Refusal(422, 'CART_EMPTY', 'Keranjang masih kosong');
    const products = lines.map(({ notes, line: { product_id, product_varian_id, qty } }) => ({
      id: product_id,
      product_varian_id,
      qty,
      notes,
    }));
    const sale = recordSale(shop, own, { ...order, products }, soldBy(user));
    // The cart is emptied after the sale is recorded, so it survives if recordSale throws.
    for (const { line } of lines) store.drop('carts', line.id);
    // The saved order is found by the session of the first line, so the lines of an order are
    // expected to share one session.
    forget(own, lines[0].line.cart_session);
    return c.json(ok({ ...sale, sales_id: sale.id }), 201);
  });
  api.post('/pos/order/cancel/:id{[0-9]+}', (c) => {
    const { shop: own } = shop.caller(c);
    return c.json(ok(changeSaleStatus(shop, own, shop.rowFor(own, 'sales', c.req.param('id')), 'CANCELED')));
  });

  store.link('wishlists', { products: one('products', 'product_id') });
  const wishesOf = (user: Row) => store.rows('wishlists').filter((wish) => wish.user_id === user.id);
  // Reads the wishlist although it is a POST; nothing is written.
  api.post('/web/:username/wishlist', (c) => {
    const relations = new URLSearchParams({ $relations: '[products.product_images]' });
    return c.json(ok(wishesOf(shop.caller(c).user).map((wish) => showRow(store, 'wishlists', wish, relations))));
  });
  api.post('/web/:username/wishlist/:product{[0-9]+}', (c) => {
    const { user, shop: own } = shop.caller(c);
    const { id: product_id } = productAsked(own, c.req.param('product'));
    // Works as a switch: the first call adds the product and answers wished true, a second call
    // removes it and answers wished false.
    const wish = wishesOf(user).find((row) => row.product_id === product_id);
    if (wish) store.drop('wishlists', wish.id);
    else store.add('wishlists', { user_id: user.id, product_id });
    return c.json(ok({ wished: !wish }));
  });

  for (const own of store.rows('shops')) {
    // Each shop needs at least two products with a price above 0, or reading second.id throws.
    const [first, second] = ofShop('products', own).filter((product) => product.price > 0);
    const cart_session = 'titipan001';
    addLines(own, [
      { cart_session, product_id: first.id, qty: 2 },
      { cart_session, product_id: second.id, qty: 1 },
    ]);
    save(own, cart_session);
  }
};
