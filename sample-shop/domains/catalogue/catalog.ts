/*
 * Builds the sample catalogue: a category for each group in GOODS and, through addProduct, its
 * products with prices, stock, variants, barcodes and a picture. Rows are added first and changed
 * afterwards where a value depends on the new id. Shops and their branches must exist by then,
 * since stock per branch refers to branch ids.
 */
import { eanCheckDigit } from '@/lib/barcode/ean';
import { sumOf } from '@/lib/numbers/number';
import { GOODS, type Goods } from '../../data/goods';
import { samplePicture } from '../../data/pictures';
import type { Domain, Shop } from '../../shop';
import type { Row } from '../../store';
import { keepFile } from './media';
import { addProductExtras } from './productExtras';

/** Returns a barcode with 13 digits from the range for shops' own products. */
export function barcodeOf(id: number): string {
  // The id is padded to nine digits and followed by the check digit, so id 42 gives 2000000000428.
  // An id with more than nine digits would make the code too long.
  const digits = `200${String(id).padStart(9, '0')}`;
  return `${digits}${eanCheckDigit(digits)}`;
}

/**
 * The offset keeps variants apart from products as long as product ids stay at 500,000 or below.
 */
export const variantBarcodeOf = (id: number): string => barcodeOf(500_000 + id);

export function addProduct(shop: Shop, category: Row, [name, price, cost_price, left, special = {}]: Goods): Row {
  const { store } = shop;
  const { variants = {}, branches, now, from, reorder = null, ingredient } = special;
  const { shop_id } = category;
  const kinds = Object.values(variants).map(([, stock]) => stock);
  const branchIds = store.where('shop-branches', 'shop_id', shop_id);
  // A single number is stock for the whole shop. A list is stock per branch in the order of the
  // branches: [5, 3] gives a total of 8, with 5 in the first one. A list longer than the shop's
  // branches fails on the missing branch.
  const stockOf = (amount: number | number[]) => ({
    stock: sumOf([amount].flat(), Number),
    stock_mode: Array.isArray(amount) ? 'BRANCH' : 'GLOBAL',
    branch_stocks: Array.isArray(amount) ? amount.map((stock, i) => ({ branch_id: branchIds[i].id, stock })) : [],
  });

  // `now` is the reduced price: from 45,000 to 30,000 gives a discount of 15,000 and 33.33
  // percent, rounded to two decimals. With variants, the product's stock is the sum of theirs, and
  // its mode follows the first variant, so all variants should state stock in the same form.
  const product = store.add('products', {
    shop_id,
    product_name: name,
    product_category_id: category.id,
    seller_id: null,
    description: special.description ?? name,
    notes: '',
    price,
    cost_price,
    is_discount: now !== undefined,
    discount_price: now ?? 0,
    discount_value: now === undefined ? 0 : price - now,
    discount_percent: now === undefined ? 0 : Math.round((1 - now / price) * 10_000) / 100,
    is_grosir: from !== undefined,
    grosir_min_qty: from?.[0] ?? 0,
    grosir_price: from?.[1] ?? 0,
    ...stockOf(branches ?? left),
    ...(kinds.length > 0 && {
      stock: sumOf(kinds.flat(), Number),
      stock_mode: stockOf(kinds[0]).stock_mode,
    }),
    reorder_point: reorder,
    weight: 250,
    status: 1,
    is_recommended: false,
    is_promoted: now !== undefined,
    is_bundle: 0,
    is_ingredient: ingredient ? 1 : 0,
    ingredient_unit: ingredient ?? null,
  });
  // The SKU and barcode contain the id, which exists only after the row is added. The variants and
  // the picture below use this SKU, so this step comes first.
  store.change(product, { sku: `P-${product.id}`, barcode: barcodeOf(product.id) });

  for (const [product_variant_name, [variantPrice, stock]] of Object.entries(variants)) {
    const variant = store.add('product-variants', {
      shop_id,
      product_id: product.id,
      product_variant_name,
      price: variantPrice,
      cost_price: null,
      ...stockOf(stock),
      weight: null,
      is_active: 1,
      is_matrix: false,
      has_history: true,
      option_values: [],
    });
    store.change(variant, { sku: `${product.sku}-${variant.id}`, barcode: variantBarcodeOf(variant.id) });
  }

  const picture = new TextEncoder().encode(samplePicture(name.split(' ').slice(0, 2).join(' '), product.id));
  const { key } = keepFile(shop, shop_id, {
    prefix: 'products',
    name: `${product.sku}.svg`,
    type: 'image/svg+xml',
    content: picture,
  });
  store.add('product-images', { shop_id, product_id: product.id, image_url: key, url: key, is_main: 1, image_order: 1 });
  addProductExtras(store, product, special);
  return product;
}

export const catalog: Domain = (shop) => {
  const { store } = shop;
  // Each shop needs an entry in GOODS, even an empty one, because Object.entries throws on
  // undefined.
  for (const { id, shop_username } of store.rows('shops'))
    for (const [product_category_name, goods] of Object.entries(GOODS[shop_username])) {
      const category = store.add('product-categories', {
        shop_id: id,
        product_category_name,
        product_category_group_id: null,
        description: '',
        notes: '',
        image_url: null,
      });
      for (const each of goods) addProduct(shop, category, each);
    }
};
