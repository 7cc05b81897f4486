import type { Context } from 'hono';
import { bodyOf, type Domain, invalid, ok } from '../../shop';

/** Switches the couriers of a shop on and off, and changes their fees. */
export const couriers: Domain = (shop) => {
  const { api, store } = shop;

  /** The path contains the id of the platform's courier. The shop's own row is created when it is first needed. */
  function settingOf(c: Context) {
    const { shop: shopRow } = shop.caller(c);
    const { id, delivery_name } = shop.rowFor(shopRow, 'mst-delivery', c.req.param('id'));
    return (
      store.where('deliveries', 'shop_id', shopRow.id).find((row) => row.mst_delivery_id === id && !row.deleted_at) ??
      store.add('deliveries', { shop_id: shopRow.id, mst_delivery_id: id, delivery_name, status: 0, fee: 0 })
    );
  }

  api.post('/deliveries/toggle-activate/:id', (c) => {
    const setting = settingOf(c);
    return c.json(ok(store.change(setting, { status: setting.status ? 0 : 1 })));
  });

  api.post('/deliveries/update-fee/:id', async (c) => {
    const { fee } = await bodyOf(c);
    if (typeof fee !== 'number' || fee < 0) throw invalid('Ongkir tidak valid', 'fee');
    return c.json(ok(store.change(settingOf(c), { fee })));
  });
};
