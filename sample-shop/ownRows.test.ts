/*
 * Checks that requests signed in as the owner of shop 1 cannot reach or alter the rows of shop 2,
 * nor change orders or carts in ways that are not allowed. The tests share one shop and one
 * session, so changes made by one test are still there for the next. Expected rows come straight
 * from the store, past the endpoints under test.
 */
import { createShop } from './createShop';
import type { Row } from './store';
import { visit } from './visit';

const shop = createShop();
const { store } = shop;
let ask: Awaited<ReturnType<typeof visit>>;

const ofShop = (table: string, shopId: number) => store.rows(table).filter((row) => row.shop_id === shopId);

beforeAll(async () => {
  ask = await visit(shop, 'owner@melati.test');
});

test('a shop cannot open, change, delete or sell a product of another shop, or put it on a wishlist', async () => {
  const [theirs] = ofShop('products', 2);
  // `change` alters stored rows in place, so only a copy can show whether a request has changed
  // this one.
  const before = { ...theirs };
  for (const method of ['GET', 'PUT', 'PATCH', 'DELETE'])
    expect(await ask(`products/${theirs.id}`, method, method === 'GET' ? undefined : { price: 1 })).toMatchObject({
      code: 'NOT_FOUND',
    });
  for (const [path, body] of Object.entries({
    sales: { products: [{ id: theirs.id, qty: 1 }] },
    'pos/cart': { cart_session: 'a', product_id: theirs.id, qty: 1 },
    [`web/kenanga/wishlist/${theirs.id}`]: {},
  }))
    expect(await ask(path, 'POST', body)).toMatchObject({ status: false, code: 'PRODUCT_UNKNOWN' });
  expect(theirs).toEqual(before);
});

test('a relation never leads to a row of another shop', async () => {
  const [mine] = ofShop('products', 1);
  const [theirs] = ofShop('product-categories', 2);
  // Tries to point the product at a category of shop 2 and to move it there as well. `related`
  // drops rows of another shop, so the relation must come back as null.
  await ask(`products/${mine.id}`, 'PUT', { product_category_id: theirs.id, shop_id: 2 });
  const { data } = await ask(`products/${mine.id}?$relations=[product_categories]`);
  expect(data).toMatchObject({ shop_id: 1, product_categories: null });
  const found = await ask(`products?product_categories.product_category_name:eq=${theirs.product_category_name}`);
  expect(found.data).toEqual([]);
});

test('a shop cannot take the user name of another shop', async () => {
  expect(await ask('shop', 'POST', { shop_username: 'kenanga' })).toMatchObject({ code: 'USERNAME_TAKEN' });
  // A shop may send its own current name again, and the id in the body must not redirect the
  // request to shop 2.
  expect(await ask('shop', 'POST', { shop_username: 'melati', id: 2 })).toMatchObject({ data: { id: 1 } });
});

test('no request can change the amounts of an order directly', async () => {
  const [sale] = ofShop('sales', 1);
  const before = { ...sale };
  // The responses do not matter here, only that the stored row stays the same.
  for (const method of ['PATCH', 'POST', 'DELETE']) await ask(`sales/${sale.id}`, method, { gross_total: 0 });
  expect(sale).toEqual(before);
});

test('if one row of a cart is refused, the whole cart stays unchanged', async () => {
  const cart_session = 'b';
  const [first] = ofShop('products', 1);
  const carts = [{ product_id: first.id, qty: 2 }];
  await ask('pos/cart/bulk-sync', 'POST', { cart_session, carts });
  // The valid row comes first, so a sync that saved rows before checking them all could leave
  // traces in the cart.
  const refused = await ask('pos/cart/bulk-sync', 'POST', { cart_session, carts: [...carts, { product_id: first.id, qty: -1 }] });
  expect(refused).toMatchObject({ code: 'QTY_INVALID' });
  const kept: Row[] = (await ask(`pos/cart?cart_session=${cart_session}`)).data;
  expect(kept.map((line) => line.qty)).toEqual([2]);
});
