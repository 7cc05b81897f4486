/*
 * Adds two sample coupons to each shop at start-up and serves the coupon resource, with an extra
 * check that a code is unique within its shop.
 */
import { addDays, shopToday } from '@/lib/time/dates';
import { resource } from '../../resource';
import { type Domain, Refusal } from '../../shop';
import { addCoupon } from '../orders/checkout';

/** The coupons in the dashboard. Tills and orders use the same rows. */
export const coupons: Domain = (shop) => {
  const { api, store } = shop;

  for (const shopRow of store.rows('shops')) {
    addCoupon(store, shopRow, {
      coupon_name: 'Spesial Gajian',
      coupon_code: 'GAJIAN25',
      description: 'Berlaku tanggal 25 sampai akhir bulan.',
      type: 2,
      amount: 25,
      max_amount: 20_000,
      minimum_transaction: 75_000,
      max_uses: 100,
      is_show: 0,
    });
    // Lies twelve days before today in the shop's own time zone, so the samples include a coupon
    // whose claim date has passed.
    const expired_date_claim = addDays(shopToday(shopRow.timezone), -12);
    addCoupon(store, shopRow, {
      coupon_name: 'Ulang Tahun Toko',
      coupon_code: 'ULTAH',
      type: 1,
      amount: 15_000,
      expired_date_claim,
    });
  }

  // Must be registered before the resource below, because handlers run in the order of
  // registration and next() hands the request on to it.
  api.on(['POST', 'PUT'], '/coupons/:id?', async (c, next) => {
    const { coupon_code } = await c.req.json();
    // An update leaves out its own row, so a coupon can keep its code. A POST has no id, Number
    // gives NaN, and no id equals NaN, so all coupons of the shop are compared.
    const others = store.where('coupons', 'shop_id', shop.caller(c).shop.id).filter(({ id }) => id !== Number(c.req.param('id')));
    // A deleted coupon doesn't block its code.
    if (others.some((other) => other.coupon_code === coupon_code && !other.deleted_at))
      throw new Refusal(422, 'COUPON_CODE_TAKEN', 'Kode ini sudah dipakai kupon lain', { field: 'coupon_code' });
    await next();
  });
  resource(shop, 'coupons', { search: ['coupon_name', 'coupon_code'] });
};
