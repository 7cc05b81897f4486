/*
 * Sets up the price rules and resellers of each shop and serves the public price of a product.
 * Sample rows are written first; then `resource` registers both record types, with checks that
 * refuse invalid records.
 */
import { checkQuantity } from '../../books/orderPricing';
import { linePrices } from '../../books/prices';
import { publicProduct } from '../../books/publicProduct';
import { resource } from '../../resource';
import { type Domain, ok, Refusal } from '../../shop';
import { one } from '../../store';

/**
 * A rule starts with no product, date or hour set, and its own fields replace these nulls.
 */
const ALWAYS = { product_id: null, product_variant_id: null, start_date: null, end_date: null, start_time: null, end_time: null };

/** These price rules are inactive, so that the sample prices do not depend on the day and the hour. */
const IDLE_RULES: Record<string, Record<string, unknown>> = {
  melati: { name: 'Diskon akhir pekan', weekdays: '0,6', adjustment_value: -5 },
  kenanga: { name: 'Sore hemat', weekdays: '1,2,3,4,5', start_time: '14:00', end_time: '17:00', adjustment_value: -15 },
};

const RESELLERS = [
  { status: 0, notes: '' },
  { status: 1, notes: 'Warung di Gang Mawar, ambil tiap Senin' },
];

/** The price rules and resellers of a shop, and the public price of a product. */
export const pricing: Domain = (shop) => {
  const { api, store } = shop;
  for (const { id: shop_id, shop_username, shop_type } of store.rows('shops')) {
    const rule = IDLE_RULES[shop_username];
    const weekly = { rule_type: 'WEEKLY', adjustment_type: 'PERCENT', priority: 0, is_active: 0 };
    // The order of the spreads matters: `rule` comes last, so its start and end times replace the
    // nulls from `ALWAYS`.
    if (rule) store.add('price-rules', { shop_id, ...ALWAYS, ...weekly, ...rule });
    if (shop_type !== 'RETAIL') continue;
    const customers = store.where('customers', 'shop_id', shop_id);
    // A RETAIL shop needs at least as many customers as there are entries in `RESELLERS`, or
    // `customers[i].id` throws.
    for (const [i, mark] of RESELLERS.entries()) store.add('resellers', { shop_id, customer_id: customers[i].id, ...mark });
  }

  resource(shop, 'price-rules', {
    defaults: { ...ALWAYS, weekdays: null, priority: 0, is_active: 1 },
    check: ({ name, product_id, product_variant_id, adjustment_type, adjustment_value }) => {
      if (!name || !Number.isSafeInteger(adjustment_value)) throw new Refusal(422, 'RULE_INVALID', 'Nama dan nilai wajib diisi');
      if (adjustment_type === 'FIXED_PRICE' && !product_id)
        throw new Refusal(422, 'RULE_INVALID', 'Harga tetap hanya untuk satu produk');
      // An unknown variant has no `product_id` to match, so it is refused as well.
      if (product_variant_id && store.find('product-variants', product_variant_id)?.product_id !== product_id)
        throw new Refusal(422, 'RULE_INVALID', 'Varian ini bukan milik produk tersebut');
    },
  });

  resource(shop, 'resellers', {
    links: { customers: one('customers', 'customer_id') },
    check: ({ customer_id }, before) => {
      if (!store.find('customers', customer_id)) throw new Refusal(422, 'CUSTOMER_UNKNOWN', 'Pelanggan tidak ditemukan');
      // `before` is left out, so that editing a reseller doesn't clash with its own row. A deleted
      // reseller does not block a new one for the same customer.
      if (store.where('resellers', 'customer_id', customer_id).some((other) => other !== before && !other.deleted_at))
        throw new Refusal(409, 'RESELLER_EXISTS', 'Pelanggan ini sudah menjadi reseller');
    },
  });

  api.get('/web/products/:shop/:id/price', (c) => {
    // A request without `qty` asks for the price of one piece.
    const qty = Number(c.req.query('qty') ?? 1);
    checkQuantity(qty);
    return c.json(ok(linePrices(store, publicProduct(shop, c), null, qty)));
  });
};
