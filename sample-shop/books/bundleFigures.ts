import { sumOf } from '@/lib/numbers/number';
import { Refusal } from '../shop';
import type { Row, Store } from '../store';

/** The figures of a bundle that depend on its components, such as its cost and its stock. */

export type Part = { product_id: number; product_variant_id: number | null; qty: number };
type Problem = 'MISSING' | 'INACTIVE' | 'VARIANT_REQUIRED';

export const isVirtual = (product: Row): boolean => product.bundle_stock_mode === 'VIRTUAL';
export const percentOf = (part: number, whole: number): number => (whole ? Math.round((part * 1000) / whole) / 10 : 0);

export const partsOf = (store: Store, bundle: Row): Part[] =>
  store
    .where('bundle-items', 'bundle_id', bundle.id)
    .map(({ product_id, product_variant_id, qty }) => ({ product_id, product_variant_id, qty }));

function problemOf(store: Store, product: Row, { product_variant_id }: Part, variant?: Row): Problem | null {
  if (product.deleted_at || (product_variant_id && (!variant || variant.deleted_at))) return 'MISSING';
  if (product.status !== 1 || (variant && !variant.is_active)) return 'INACTIVE';
  const hasVariants = store.where('product-variants', 'product_id', product.id).some((row) => row.is_active && !row.deleted_at);
  return hasVariants && !variant ? 'VARIANT_REQUIRED' : null;
}

export function componentOf(store: Store, part: Part) {
  const product = store.find('products', part.product_id)!;
  const variant = store.find('product-variants', part.product_variant_id);
  const { price, stock } = variant ?? product;
  return {
    ...part,
    name: product.product_name as string,
    variant_name: (variant?.product_variant_name ?? null) as string | null,
    unit_price: price as number,
    unit_cost: (variant?.cost_price ?? product.cost_price ?? null) as number | null,
    stock: stock as number,
    problem: problemOf(store, product, part, variant),
  };
}

export function figuresOf(store: Store, parts: Part[]) {
  const items = parts.map((part) => componentOf(store, part));
  const allows = items.map(({ problem, stock, qty }) => (problem ? 0 : Math.max(0, Math.floor(stock / qty))));
  const available = Math.min(...allows);
  const isCostKnown = items.every(({ unit_cost }) => unit_cost !== null);
  return {
    items,
    components_total: sumOf(items, ({ unit_price, qty }) => unit_price * qty),
    cost: isCostKnown ? sumOf(items, ({ unit_cost, qty }) => unit_cost! * qty) : null,
    available,
    limiting_component: { name: items[allows.indexOf(available)].name },
  };
}

export function savingsOf(components_total: number, price: number) {
  const amount = Math.max(0, components_total - price);
  return { amount, percent: percentOf(amount, components_total), components_total };
}

/** A virtual bundle has no stock of its own, so its `stock` is calculated from its components. */
export function setStockMode(store: Store, bundle: Row, mode: string) {
  if (bundle.bundle_stock_mode === mode) return;
  const stock =
    mode === 'VIRTUAL'
      ? { get: () => figuresOf(store, partsOf(store, bundle)).available, set() {} }
      : { value: 0, writable: true };
  Object.defineProperty(bundle, 'stock', { ...stock, enumerable: true, configurable: true });
  store.change(bundle, { bundle_stock_mode: mode });
}

/** Returns the contents of a bundle, which the order line stores: the bundle may change before a refund returns the goods. */
export function soldContents(store: Store, product: Row) {
  if (!product.is_bundle) return undefined;
  const bundle_parts = partsOf(store, product);
  if (isVirtual(product) && bundle_parts.some((part) => componentOf(store, part).problem))
    throw new Refusal(422, 'COMPONENT_UNAVAILABLE', `Ada isi ${product.product_name} yang tidak tersedia`);
  return { bundle_parts, bundle_was_virtual: isVirtual(product) };
}

export const piecesOf = (parts: Part[], times: number) =>
  parts.map(({ product_id, product_variant_id, qty }) => ({
    product_id,
    product_varian_id: product_variant_id,
    qty: qty * times,
  }));

/** Returns what a line takes from the stock: the product itself, or the components of a virtual bundle. */
export function unpacked(store: Store, line: Omit<Row, 'id'>): Omit<Row, 'id'>[] {
  const product = store.find('products', line.product_id)!;
  return line.bundle_was_virtual || isVirtual(product)
    ? piecesOf(line.bundle_parts ?? partsOf(store, product), line.qty)
    : [line];
}
