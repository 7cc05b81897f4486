/*
 * Copies the sample customers into each shop already in the store, then registers the customer
 * routes through `resource`, with search by name, phone and email.
 */
import { CUSTOMERS } from '../data/people';
import { resource } from '../resource';
import type { Domain } from '../shop';

export const customers: Domain = (shop) => {
  const { store } = shop;
  for (const { id } of store.rows('shops'))
    for (const customer of CUSTOMERS)
      store.add('customers', {
        ...customer,
        shop_id: id,
        status: 1,
        profile_picture: null,
        membership_id: null,
        location_village_id: null,
        wa_marketing_opt_out: 0,
      });
  resource(shop, 'customers', { search: ['fullname', 'phone', 'email'] });
};
