import type { Shop } from '../../sample-shop/shop';

let shop: Shop | undefined;

/** Returns the back end of the tests: a sample shop in the same process. Each test file has its own shop. */
export function testShop(): Shop {
  shop ??= require('../../sample-shop/createShop').createShop() as Shop;
  return shop;
}
