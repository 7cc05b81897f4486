/*
 * Sets up the branches of each shop and the rules for changing them. The generic `resource` gets
 * three hooks from here: `check` refuses bad input, `derive` keeps the main flag unique within a
 * shop, and `beforeDelete` protects branches that are in use. The startup code then gives each
 * shop a main branch, adds the extra ones and places the staff in the main branch.
 */
import { resource } from '../../resource';
import { type Domain, invalid, Refusal } from '../../shop';
import { one, type Row } from '../../store';
import { managerOf } from './manager';

/** The additional branches of some shops. The other shops have only a main branch. */
const MORE: Record<string, string[]> = { melati: ['Cabang Bandung', 'Gudang Bogor'], kenanga: ['Kenanga Braga'] };

export const branches: Domain = (shop) => {
  const { api, store } = shop;

  function check({ branch_name, is_main, is_active }: Record<string, unknown>, before?: Row) {
    if (!branch_name) throw invalid('Nama cabang wajib diisi');
    // The main flag can't simply be switched off, as the shop would then have no main branch. It
    // moves when another branch is saved with `is_main`, and `derive` clears the old one.
    if (before?.is_main && !is_main) throw new Refusal(409, 'MAIN_NEEDED', 'Jadikan cabang lain sebagai cabang utama dulu');
    if (is_main && is_active === 0) throw new Refusal(409, 'MAIN_INACTIVE', 'Cabang utama harus aktif');
  }

  /** If this branch becomes the main branch, no other branch is the main branch any more. */
  function derive(branch: Row) {
    // Compares by object identity, so `branch` must be the stored row itself. A copy would make
    // the stored row lose its own flag too.
    if (branch.is_main)
      for (const other of store.where('shop-branches', 'shop_id', branch.shop_id)) if (other !== branch) other.is_main = 0;
    return {};
  }

  function beforeDelete({ id, is_main }: Row) {
    // Stock can sit on a product or on a variant. A stock entry of 0 does not block the deletion.
    const hasStock = [...store.rows('products'), ...store.rows('product-variants')].some((item) =>
      item.branch_stocks?.some(({ branch_id, stock }: Row) => branch_id === id && stock),
    );
    if (is_main || hasStock || ['sales', 'users'].some((table) => store.rows(table).some((row) => row.branch_id === id)))
      throw new Refusal(409, 'BRANCH_IN_USE', 'Cabang ini masih dipakai. Nonaktifkan saja.');
    store.drop('shop-branches', id);
  }

  // Registered before `resource`, because Hono runs matching handlers in the order of
  // registration. Reads do not pass this check.
  api.on(['POST', 'PUT', 'PATCH', 'DELETE'], '/shop-branches/*', (c, next) => {
    managerOf(shop, c);
    return next();
  });
  resource(shop, 'shop-branches', { search: ['branch_name', 'branch_code'], check, derive, beforeDelete });
  store.link('users', { branch: one('shop-branches', 'branch_id') });

  for (const { id, shop_username, shop_address, shop_phone } of store.rows('shops')) {
    const main = store.add('shop-branches', {
      shop_id: id,
      branch_name: 'Pusat',
      branch_code: 'PST',
      phone: shop_phone,
      address: shop_address,
      is_main: 1,
      is_active: 1,
    });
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
