/*
 * Fills the tables for payment methods, couriers and coupons, and then opens them through
 * `resource`. The `mst-` tables come first, because the rows of each shop refer to them by id and
 * the delivery loop reads the courier names back. The lists of fees decide which methods and
 * couriers a shop gets.
 */
import { COUPONS, COURIERS, DELIVERY_FEES, PAYMENT_FEES, PAYMENT_METHODS, RESTAURANT_TAX } from '../data/checkout';
import { resource } from '../resource';
import type { Domain } from '../shop';
import { one } from '../store';

/** How orders are paid and delivered, what is taken off them, and the tax that they hold. */
export const checkout: Domain = (shop) => {
  const { store } = shop;
  store.add('mst-payment-providers', { provider_code: 'midtrans' });
  for (const method of PAYMENT_METHODS) store.add('mst-payments', { ...method, url: null });
  for (const courier of COURIERS) store.add('mst-delivery', { ...courier, logo_url: null });

  for (const own of store.rows('shops')) {
    const shop_id = own.id;
    // Only shops of the type FNB get the tax fields.
    if (own.shop_type === 'FNB') store.change(own, RESTAURANT_TAX);

    for (const { id, payment_name, code } of PAYMENT_METHODS) {
      const fee = PAYMENT_FEES[id];
      // For all other methods this is `false`, which is stored as null below.
      const account = id === 2 && { account_no: '8830012345', account_name: own.shop_name, link_url: '', image_url: '' };
      // A method without a fee in the list is left out. The test is for undefined, so a fee of 0
      // still adds the method.
      if (fee !== undefined)
        store.add('payments', {
          shop_id,
          mst_payment_id: id,
          payment_name,
          code,
          status: 1,
          fee,
          notes: '',
          payment_account: account || null,
        });
    }
    // Object keys are strings, so the id is turned into a number for the stored row. A shop type
    // without fees gets no deliveries.
    for (const [id, fee] of Object.entries(DELIVERY_FEES[own.shop_type] ?? {})) {
      const mst_delivery_id = Number(id);
      const { delivery_name } = store.find('mst-delivery', id)!;
      store.add('deliveries', { shop_id, mst_delivery_id, delivery_name, status: 1, fee });
    }
    // Each shop gets its own row for every coupon, so a change in one shop does not affect
    // another.
    for (const coupon of COUPONS)
      store.add('coupons', {
        ...coupon,
        shop_id,
        description: '',
        product_id: null,
        seller_id: null,
        category_id: null,
        is_show: 1,
        image_url: null,
        expired_date_claim: '',
        expired_period: 30,
        max_uses: null,
        max_uses_per_customer: null,
        first_order_only: 'NONE',
        funded_by: null,
      });
  }

  resource(shop, 'mst-payments', {
    shared: true,
    links: { mst_payment_provider: one('mst-payment-providers', 'mst_payment_provider_id') },
  });
  resource(shop, 'mst-delivery', { shared: true });
  resource(shop, 'payments', { links: { mst_payments: one('mst-payments', 'mst_payment_id') } });
  resource(shop, 'deliveries', { links: { mst_deliveries: one('mst-delivery', 'mst_delivery_id') } });
  resource(shop, 'coupons', { search: ['coupon_name', 'coupon_code'] });
};
