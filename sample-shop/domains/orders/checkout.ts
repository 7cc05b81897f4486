/*
 * Fills the tables that a sale draws on: the shared payment methods and couriers, then each shop's
 * own payments, deliveries and coupons that refer to them. The shops must already be in the store
 * when this runs. The add functions are exported so that other code can equip a shop in the same
 * way.
 */
import { COUPONS, COURIERS, DELIVERY_FEES, PAYMENT_FEES, PAYMENT_METHODS, RESTAURANT_TAX } from '../../data/checkout';
import { resource } from '../../resource';
import type { Domain } from '../../shop';
import { one, type Row, type Store } from '../../store';

/**
 * The keys of fees choose the methods, so a method with fee 0 is still added. Rows follow the
 * order of PAYMENT_METHODS, which matters because imagineOrder picks payments by position. Each
 * account is a fresh copy, so editing one method's account leaves the other's alone.
 */
export function addPayments(store: Store, shopRow: Row, fees: Record<number, number>): Row[] {
  const account = { account_no: '8830012345', account_name: shopRow.shop_name, link_url: '', image_url: '' };
  return PAYMENT_METHODS.filter(({ id }) => id in fees).map(({ id, payment_name, code }) =>
    store.add('payments', {
      shop_id: shopRow.id,
      mst_payment_id: id,
      payment_name,
      code,
      status: 1,
      fee: fees[id],
      notes: '',
      payment_account: id === 2 || id === 5 ? { ...account } : null,
    }),
  );
}

export function addDeliveries(store: Store, shopRow: Row, fees: Record<number, number> = {}) {
  for (const { id, delivery_name } of COURIERS)
    if (id in fees)
      store.add('deliveries', { shop_id: shopRow.id, mst_delivery_id: id, delivery_name, status: 1, fee: fees[id] });
}

/**
 * The given coupon is spread last, so its fields replace these defaults.
 */
export const addCoupon = (store: Store, shopRow: Row, coupon: Record<string, unknown>): Row =>
  store.add('coupons', {
    shop_id: shopRow.id,
    description: '',
    max_amount: null,
    minimum_transaction: 0,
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
    ...coupon,
  });

/** Payment methods, couriers, coupons and taxes of the shops. */
export const checkout: Domain = (shop) => {
  const { store } = shop;
  store.add('mst-payment-providers', { provider_code: 'midtrans' });
  for (const method of PAYMENT_METHODS) store.add('mst-payments', { ...method, url: null });
  for (const courier of COURIERS) store.add('mst-delivery', { ...courier, logo_url: null });

  for (const shopRow of store.rows('shops')) {
    if (shopRow.shop_type === 'FNB') store.change(shopRow, RESTAURANT_TAX);

    addPayments(store, shopRow, PAYMENT_FEES);
    // A shop type without an entry passes undefined, which falls back to the empty default and
    // adds no deliveries.
    addDeliveries(store, shopRow, DELIVERY_FEES[shopRow.shop_type]);
    for (const coupon of COUPONS) addCoupon(store, shopRow, coupon);
  }

  resource(shop, 'mst-payments', {
    shared: true,
    links: { mst_payment_provider: one('mst-payment-providers', 'mst_payment_provider_id') },
  });
  resource(shop, 'mst-delivery', { shared: true });
  resource(shop, 'payments', { links: { mst_payments: one('mst-payments', 'mst_payment_id') } });
  resource(shop, 'deliveries', { links: { mst_deliveries: one('mst-delivery', 'mst_delivery_id') } });
};
