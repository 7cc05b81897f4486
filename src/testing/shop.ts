import type { Shop } from '../../sample-shop/shop';

let shop: Shop | undefined;

/** The back end of the tests: a sample shop of this test file's own, answering in the same process. Made when first asked. */
export function testShop(): Shop {
  shop ??= require('../../sample-shop/createShop').createShop() as Shop;
  return shop;
}
