/*
 * Gives each shop its sample category groups and tags, then opens the taxonomy tables through
 * `resource` with a check or a delete hook where one is needed. A check throws to refuse a row.
 * The `beforeDelete` hooks deal with dependent rows in three ways: they refuse the deletion,
 * detach the rows or remove them. The sample data needs the shops and their categories to be in
 * the store already.
 */
import { CATEGORY_GROUPS, TAGS } from '../../data/taxonomy';
import { resource } from '../../resource';
import { type Domain, invalid, Refusal } from '../../shop';
import { many, one, type Row } from '../../store';

/**
 * Undefined, null, an empty string and plain spaces all count as no name.
 */
function requireName(name: unknown) {
  if (!String(name ?? '').trim()) throw invalid('Nama wajib diisi');
}

/** Product categories and their groups, product tags, and add-on groups. */
export const taxonomy: Domain = (shop) => {
  const { store } = shop;
  const deleteAll = (rows: Row[]) => {
    for (const row of rows) store.remove(row);
  };

  for (const { id: shop_id, shop_username } of store.rows('shops')) {
    // The outer `.entries()` numbers the groups from 0, so their order in the data becomes
    // `sort_order`. A shop that has no entry gets no groups.
    for (const [sort_order, [group_name, names]] of Object.entries(CATEGORY_GROUPS[shop_username] ?? {}).entries()) {
      const group = store.add('product-category-groups', { shop_id, group_name, description: '', sort_order });
      // Categories join a group by their exact name. A name that is listed in two groups ends up
      // in the later one.
      for (const category of store.live('product-categories', 'shop_id', shop_id))
        if (names.includes(category.product_category_name)) store.change(category, { product_category_group_id: group.id });
    }
    // A tag without `is_active` in the data counts as active.
    for (const [order, [tag_name, group_name, description, is_active = 1]] of TAGS.entries())
      store.add('product-tags', { shop_id, tag_name, description, sort_order: order, is_active, group_name, group_sort: order });
  }

  resource(shop, 'product-categories', {
    search: ['product_category_name'],
    check: (category) => requireName(category.product_category_name),
    beforeDelete: ({ id }) => {
      const { length } = store.live('products', 'product_category_id', id);
      if (length > 0) throw new Refusal(409, undefined, `Kategori ini masih berisi ${length} produk`);
    },
  });
  resource(shop, 'product-category-groups', {
    check: (group) => requireName(group.group_name),
    beforeDelete: ({ id }) => {
      // The categories outlive their group. Setting the id to null keeps them from pointing to a
      // deleted group.
      for (const category of store.live('product-categories', 'product_category_group_id', id))
        store.change(category, { product_category_group_id: null });
    },
  });
  resource(shop, 'product-tags', {
    check: ({ tag_name, group_name }) => {
      requireName(tag_name);
      // The group name is optional. 40 characters pass, 41 are refused.
      if (String(group_name ?? '').length > 40) throw invalid('Nama grup terlalu panjang');
    },
  });

  store.link('product-addons', { addons: one('addons', 'addon_id') });
  resource(shop, 'addons', {
    links: { addon_details: many('addon-details', 'addon_id') },
    check: (group) => requireName(group.addon_name),
    // The till reads the picture of an add-on group from `url`.
    derive: ({ image_url }) => ({ url: image_url }),
    // Also delete the group's rows in `product-addons`. Otherwise, products would still ask for the deleted group.
    beforeDelete: ({ id }) =>
      deleteAll([...store.live('product-addons', 'addon_id', id), ...store.live('addon-details', 'addon_id', id)]),
  });
  resource(shop, 'addon-details', { check: (option) => requireName(option.addon_detail_name) });
};
