/*
 * Adds the special features of a sample product, such as a seller, price tiers, a seasonal price,
 * addons, options or bundle parts. `addProductExtras` calls the helpers for the features that are
 * given. Sellers, addon groups and options go through `rowOf`, so products that name the same one
 * share its row. The product and its variants must already be in the store, and so must the parts
 * of a bundle.
 */
import { DAY } from '@/lib/time/dates';
import { ADDONS, type AddonGroupData } from '../../data/addons';
import type { Special } from '../../data/goods';
import type { Row, Store } from '../../store';

const SWATCHES: Record<string, string> = { Hitam: '#111827', Putih: '#FFFFFF' };
/**
 * Gives the date in UTC, which can differ from the local date around midnight.
 */
const inDays = (days: number) => new Date(Date.now() + days * DAY).toISOString().slice(0, 10);

/** Returns the row whose columns match `key`. Creates the row if there is none. */
function rowOf(store: Store, table: string, key: Record<string, unknown>, more: Record<string, unknown> = {}): Row {
  // `more` is used only for a new row; a row that is found keeps its values.
  const found = store.rows(table).find((row) => Object.entries(key).every(([column, value]) => row[column] === value));
  return found ?? store.add(table, { ...key, ...more });
}

function linkAddons(store: Store, { id: product_id, shop_id }: Row, addon_name: string, group: AddonGroupData) {
  const rule = {
    addon_type: group.type,
    is_required: Number(group.required ?? 0),
    min_select: 0,
    max_select: group.most ?? null,
  };
  const { id: addon_id } = rowOf(store, 'addons', { shop_id, addon_name }, { ...rule, description: '', image_url: null });
  for (const [addon_detail_name, price, mark] of group.options) {
    const marks = { is_default: Number(mark === 'default'), is_available: Number(mark !== 'sold out') };
    // For a second product with the same addon group, the options are found again instead of being
    // added twice.
    rowOf(store, 'addon-details', { shop_id, addon_id, addon_detail_name }, { price, notes: '', ...marks });
  }
  // Uses `add` without a search, so each call creates a link. Naming a group twice for one product
  // would link it twice.
  store.add('product-addons', { shop_id, product_id, addon_id });
}

function makeMatrix(store: Store, { id: product_id, shop_id }: Row, axes: string[]) {
  for (const variant of store.where('product-variants', 'product_id', product_id)) {
    // Part i of the name belongs to `axes[i]`, so names must list their values in the order of the
    // axes. With the axes "Warna" and "Ukuran", "Hitam / L" gives "Hitam" for the first and "L"
    // for the second. A name with more parts than axes would create an option without a name.
    const option_values = (variant.product_variant_name as string).split(' / ').map((value, i) => {
      const swatch = SWATCHES[value] ?? null;
      const { id: option_id } = rowOf(store, 'product-options', { shop_id, product_id, name: axes[i] });
      const { id: value_id } = rowOf(store, 'product-option-values', { shop_id, option_id, value }, { swatch });
      return { option_id, option_name: axes[i], value_id, value, swatch };
    });
    store.change(variant, { is_matrix: true, option_values });
  }
}

/** Turns the product into a bundle that is assembled in advance and has its own stock. */
function makeBundle(store: Store, product: Row, parts: Record<string, number>) {
  const { id: bundle_id, shop_id } = product;
  store.change(product, { is_bundle: 1, bundle_stock_mode: 'ASSEMBLED' });
  for (const [name, qty] of Object.entries(parts)) {
    // The part is looked up by its exact name in the same shop. If it has not been added yet,
    // reading its id below throws.
    const part = store.where('products', 'shop_id', shop_id).find((row) => row.product_name === name)!;
    store.add('bundle-items', { shop_id, bundle_id, product_id: part.id, product_variant_id: null, qty });
  }
}

export function addProductExtras(store: Store, product: Row, { seller, tiers = [], season, addons = [], axes, bundle }: Special) {
  const columns = { shop_id: product.shop_id, product_id: product.id, product_variant_id: null };
  if (seller) {
    const { id } = rowOf(store, 'sellers', { shop_id: columns.shop_id, display_name: seller }, { status: 'ACTIVE' });
    store.change(product, { seller_id: id });
  }
  // A tier of [12, 9000] is stored with a minimum quantity of 12 and the value 9000 as a price,
  // not as a reduction.
  for (const [min_qty, value] of tiers) store.add('wholesale-tiers', { ...columns, min_qty, discount_type: 'PRICE', value });
  // The period starts 7 days before today and ends 21 days after it, so the rule is already
  // running when the data is created.
  if (season)
    store.add('price-rules', {
      ...columns,
      name: season[0],
      rule_type: 'DATE_RANGE',
      start_date: inDays(-7),
      end_date: inDays(21),
      weekdays: null,
      start_time: null,
      end_time: null,
      adjustment_type: 'PERCENT',
      adjustment_value: season[1],
      priority: 0,
      is_active: 1,
    });
  for (const name of addons) linkAddons(store, product, name, ADDONS[name]);
  if (axes) makeMatrix(store, product, axes);
  if (bundle) makeBundle(store, product, bundle);
}
