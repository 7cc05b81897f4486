import { signInAt } from '@/pos/testing/till';
import * as requests from './requests';

const shop = { token: 't', shop_username: 'kopi nusa' };
const body = { reason: 'Habis' };
const done = () => {};
const RELATED = '$relations=[product_images,product_categories,product_variants]&$relations-type=fetch';

test.each([
  ['POST pos/cart/bulk-sync {"reason":"Habis"}', () => requests.bulkSyncCart(done, shop, body)],
  ['POST kitchen/items/4/recall {}', () => requests.kitchenItemRecall(done, { ...shop, id: 4 })],
  ['POST kitchen/tickets/5/void {"reason":"Habis"}', () => requests.kitchenTicketVoid(done, { ...shop, id: 5 }, body)],
  ['POST kitchen/tickets/5/void {}', () => requests.kitchenTicketVoid(done, { ...shop, id: 5 })],
  ['POST web/kopi%20nusa/order/cancel/6 {}', () => requests.cancelOrder(done, { ...shop, id: 6 }, {})],
  ['POST web/kopi%20nusa/wishlist {}', () => requests.allWishlist(done, shop)],
  ['POST web/kopi%20nusa/wishlist/7 {}', () => requests.toggleWishlistProduct(done, { ...shop, product_id: 7 })],
  ['POST web/kopi%20nusa/coupons/check {"reason":"Habis"}', () => requests.checkCoupons(done, shop, body)],
  [
    'GET web/kopi%20nusa/blog-categories?orderByDesc=created_at&limit=2 ',
    () => requests.allBlogCategories(done, shop, null, { query: 'limit=2' }),
  ],
  [
    `GET web/products/kopi%20nusa?status=1&${RELATED}&limit=2&deleted_at:isNull=true `,
    () => requests.allProductsPos(done, shop, '&limit=2'),
  ],
])('sends the request %s', async (address, ask) => {
  await signInAt('owner@melati.test');
  const fetched = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{"status":true}'));
  ask();
  await Promise.resolve();
  const [url, init] = fetched.mock.calls[0];
  fetched.mockRestore();
  expect(`${init?.method?.toUpperCase() ?? 'GET'} ${String(url).split('/api/')[1]} ${init?.body ?? ''}`).toBe(address);
});
