/*
 * Tops up the catalogue of one shop to a wanted number of products by repeating its priced sample
 * goods under new names. The shop, its categories and its entry in `GOODS` must exist before the
 * call.
 */
import { GOODS } from './data/goods';
import { addProduct } from './domains/catalogue/catalog';
import type { Shop } from './shop';

const BRANDS = 'Anyelir Bakung Cempaka Flamboyan Kamboja Lili Mawar Nusa Seroja Tanjung Wijaya Zaitun'.split(' ');

/** Fills the catalogue of a shop with copies of its products. The copies have other brands and codes. */
export function fillCatalog(shop: Shop, username = 'melati', total = 10_000) {
  const { store } = shop;
  const shopRow = store.rows('shops').find((row) => row.shop_username === username)!;
  const categories = store.where('product-categories', 'shop_id', shopRow.id);
  const models = Object.entries(GOODS[username]).flatMap(([name, goods]) => {
    const category = categories.find((row) => row.product_category_name === name)!;
    return goods.filter(([, price]) => price > 0).map((each) => ({ category, each }));
  });
  // Starts at the present count, so a full catalogue gets nothing more. With 5 models, n = 12
  // takes `models[2]` in round 2, and the name ends in "Cempaka 2".
  for (let n = store.where('products', 'shop_id', shopRow.id).length; n < total; n += 1) {
    const { category, each } = models[n % models.length];
    const [name, price, cost, , { variants, now, from } = {}] = each;
    const round = Math.floor(n / models.length);
    addProduct(shop, category, [`${name} ${BRANDS[round % BRANDS.length]} ${round}`, price, cost, 50, { variants, now, from }]);
  }
}
