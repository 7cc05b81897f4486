/*
 * Turns the untyped fields of a request into components and a price that can be stored, and guards
 * bundles that are in use. partsSent comes first, as checkUsable works on its result and priceSent
 * needs the total of the components. Each check refuses by throwing, so a caller must run them
 * before it writes anything.
 */
import { rowsOf } from '@/lib/net/responseBody';
import { componentOf, type Part } from '../../books/bundleFigures';
import { checkQuantity } from '../../books/orderPricing';
import { invalid, Refusal } from '../../shop';
import type { Row, Store } from '../../store';

/** The checks of a bundle before it is saved or deleted. */

const MAX_PARTS = 30;

/**
 * `bundle` is the row being changed and is left out for a new one. The result holds just the three
 * known fields, so anything else in the request is dropped.
 */
export function partsSent(store: Store, shopRow: Row, items: unknown, bundle?: Row): Part[] {
  const sent = rowsOf(items as Part[]);
  if (sent.length < 1 || sent.length > MAX_PARTS) throw invalid(`Paket berisi 1 sampai ${MAX_PARTS} produk`, 'items');
  const seen = new Set<string>();
  return sent.map(({ product_id, product_variant_id, qty }) => {
    const product = store.find('products', product_id);
    const variant = store.find('product-variants', product_variant_id);
    // A variant that was sent must exist and belong to this very product. Products of other shops
    // are reported as not found.
    if (!product || product.shop_id !== shopRow.id || (product_variant_id && variant?.product_id !== product.id))
      throw new Refusal(422, 'COMPONENT_NOT_FOUND', 'Isi paket tidak ditemukan');
    // Must come before the check for nested bundles, which the bundle itself would also fail, with
    // a less fitting code.
    if (product === bundle) throw new Refusal(422, 'SELF_REFERENCE', 'Paket tidak bisa berisi dirinya sendiri');
    if (product.is_bundle) throw new Refusal(422, 'NESTED_BUNDLE', 'Paket tidak bisa berisi paket lain');
    if (product.is_ingredient) throw new Refusal(422, 'IS_INGREDIENT', 'Bahan baku tidak bisa menjadi isi paket');
    // Two variants of one product are different components. Without a variant the key is, for
    // example, `7:undefined`.
    const key = `${product.id}:${variant?.id}`;
    if (seen.has(key)) throw new Refusal(422, 'DUPLICATE_COMPONENT', `${product.product_name} ada dua kali`);
    seen.add(key);
    checkQuantity(qty);
    return { product_id: product.id, product_variant_id: variant?.id ?? null, qty };
  });
}

const PROBLEM_CODES = { MISSING: 'COMPONENT_NOT_FOUND', INACTIVE: 'COMPONENT_UNAVAILABLE', VARIANT_REQUIRED: 'VARIANT_REQUIRED' };

/** Refuses components that cannot be used. A preview only reports such problems. */
export function checkUsable(store: Store, parts: Part[]) {
  for (const part of parts) {
    const { problem, name } = componentOf(store, part);
    if (problem) throw new Refusal(422, PROBLEM_CODES[problem], `${name} tidak bisa dipakai di paket`);
  }
}

/**
 * 10 percent off 158,000 gives 142,200. Any type other than PERCENT is subtracted as an amount.
 */
export const discounted = (total: number, type: unknown, value: number): number =>
  type === 'PERCENT' ? Math.round((total * (100 - value)) / 100) : total - value;

export function priceSent({ price_mode, price, discount_type, discount_value }: Record<string, unknown>, total: number): number {
  if (price_mode !== 'SUM_DISCOUNT') {
    // isSafeInteger does not convert, so the text '30000' is refused like a fraction.
    if (!Number.isSafeInteger(price) || Number(price) < 1) throw invalid('Harga harus lebih dari 0', 'price');
    return Number(price);
  }
  if (!Number.isSafeInteger(discount_value) || Number(discount_value) < 0) throw invalid('Diskon tidak sah', 'discount_value');
  const derived = discounted(total, discount_type, Number(discount_value));
  // Also catches percentages of 100 and more, which give zero or less.
  if (derived < 1) throw new Refusal(422, 'DISCOUNT_TOO_HIGH', 'Diskon melebihi jumlah harga isi paket');
  return derived;
}

/** Call this before a bundle is deleted or changes its type of stock. */
export function checkIdle(store: Store, bundle: Row) {
  // Only orders in these two statuses block the bundle; paid and closed ones do not.
  const isOpen = (line: Row) => ['PAYMENT-WAITING', 'PENDING'].includes(store.find('sales', line.sales_id)!.status);
  if (store.rows('sales_detail').some((line) => line.product_id === bundle.id && isOpen(line)))
    throw new Refusal(409, 'OPEN_ORDERS', 'Paket ini masih ada di pesanan yang berjalan');
  checkNonePacked(bundle);
}

/**
 * Assembled bundles must be sold or taken apart before their components change. Otherwise, taking them apart would return the
 * wrong goods.
 */
export function checkNonePacked(bundle: Row) {
  if (bundle.bundle_stock_mode === 'ASSEMBLED' && bundle.stock > 0)
    throw new Refusal(409, 'HAS_OWN_STOCK', 'Paket ini masih punya stok rakitan');
}
