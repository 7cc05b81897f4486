/*
 * Checks the method, address and body that the requests send, with `fetch` replaced by a stub.
 * Each row pairs the expected text with a function that sends the request.
 */
import { signInAt } from '@/pos/testing/till';
import * as requests from './requests';

/**
 * The space in the name shows that it is encoded: the addresses must contain 'kopi%20nusa'.
 */
const shop = { token: 't', shop_username: 'kopi nusa' };
const body = { reason: 'Habis' };
const callback = () => {};
const RELATED = '$relations=[product_images,product_categories,product_variants]&$relations-type=fetch';

// The expected text is method, path after '/api/' and body. A POST without a body sends {}, and a
// GET row ends with a space because its body is empty.
test.each([
  ['POST pos/cart/bulk-sync {"reason":"Habis"}', () => requests.bulkSyncCart(callback, shop, body)],
  ['POST kitchen/items/4/recall {}', () => requests.kitchenItemRecall(callback, { ...shop, id: 4 })],
  ['POST kitchen/tickets/5/void {"reason":"Habis"}', () => requests.kitchenTicketVoid(callback, { ...shop, id: 5 }, body)],
  ['POST kitchen/tickets/5/void {}', () => requests.kitchenTicketVoid(callback, { ...shop, id: 5 })],
  ['POST web/kopi%20nusa/order/cancel/6 {}', () => requests.cancelOrder(callback, { ...shop, id: 6 }, {})],
  ['POST web/kopi%20nusa/wishlist {}', () => requests.allWishlist(callback, shop)],
  ['POST web/kopi%20nusa/wishlist/7 {}', () => requests.toggleWishlistProduct(callback, { ...shop, product_id: 7 })],
  ['POST web/kopi%20nusa/coupons/check {"reason":"Habis"}', () => requests.checkCoupons(callback, shop, body)],
  [
    'GET web/kopi%20nusa/blog-categories?orderByDesc=created_at&limit=2 ',
    () => requests.allBlogCategories(callback, shop, null, { query: 'limit=2' }),
  ],
  [
    `GET web/products/kopi%20nusa?status=1&${RELATED}&limit=2&deleted_at:isNull=true `,
    () => requests.allProductsPos(callback, shop, '&limit=2'),
  ],
])('sends the request %s', async (address, send) => {
  // Signing in comes before the spy, so a request made by it cannot be taken for the first
  // recorded call.
  await signInAt('owner@melati.test');
  const fetched = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{"status":true}'));
  send();
  await Promise.resolve();
  const [url, init] = fetched.mock.calls[0];
  // Restored before the assertion, so a failing row does not leave the stub in place for the next
  // one.
  fetched.mockRestore();
  expect(`${init?.method?.toUpperCase() ?? 'GET'} ${String(url).split('/api/')[1]} ${init?.body ?? ''}`).toBe(address);
});
