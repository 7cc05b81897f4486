/*
 * Gives each shop a main branch, adds the extra branches listed in MORE and assigns the shop's
 * staff users to the main one. The shops and users must be in the store before this runs, because
 * the loops go over them once during setup.
 */
import { resource } from '../resource';
import type { Domain } from '../shop';
import { one } from '../store';

/** Shops with more than one place of business; every other shop has its main branch only. */
const MORE: Record<string, string[]> = { melati: ['Cabang Bandung', 'Gudang Bogor'], kenanga: ['Kenanga Braga'] };

export const branches: Domain = (shop) => {
  const { store } = shop;
  resource(shop, 'shop-branches', { search: ['branch_name', 'branch_code'] });
  store.link('users', { branch: one('shop-branches', 'branch_id') });

  for (const { id, shop_username, shop_address, shop_phone } of store.rows('shops')) {
    // Added before the extra branches, because addProduct matches stock amounts to branches by
    // position.
    const main = store.add('shop-branches', {
      shop_id: id,
      branch_name: 'Pusat',
      branch_code: 'PST',
      phone: shop_phone,
      address: shop_address,
      is_main: 1,
      is_active: 1,
    });
    // Codes count from 1, so the two extra branches of melati get CB1 and CB2.
    for (const [i, branch_name] of (MORE[shop_username] ?? []).entries())
      store.add('shop-branches', {
        shop_id: id,
        branch_name,
        branch_code: `CB${i + 1}`,
        phone: '',
        address: '',
        is_main: 0,
        is_active: 1,
      });
    for (const user of store.rows('users'))
      if (user.shop_id === id && user.auth_type === 'staff') store.change(user, { branch_id: main.id });
  }
};
