import { isRecord } from '@/lib/net/http';
import { toPrice } from './prices';
import type { BundleBlock } from './types';

type Product = { is_bundle?: unknown; bundle?: unknown; stock?: unknown } | null | undefined;

export const isFlagSet = (flag: unknown): boolean => flag === 1 || flag === true || flag === '1';

export const isBundle = (product: Product): boolean => isFlagSet(product?.is_bundle);

export const bundleBlock = (product: Product): BundleBlock | null =>
  isBundle(product) && isRecord(product?.bundle) ? product.bundle : null;

/** Returns 0 or less if the product or bundle is sold out. */
export function effectiveStock(product: Product): number {
  const block = bundleBlock(product);
  return block?.in_stock === false || toPrice(block?.available) === 0 ? 0 : (toPrice(product?.stock) ?? 0);
}

export type BundleItem = {
  qty: number;
  name: string;
  variant_name: string;
  image_url: string | null;
  unit_price: number;
  line_total: number;
};

export function bundleItems(product: Product): BundleItem[] {
  const items = bundleBlock(product)?.items;
  return (Array.isArray(items) ? items : [])
    .filter((item) => item?.name)
    .map((item) => ({
      qty: toPrice(item.qty) || 1,
      name: String(item.name),
      variant_name: String(item.variant_name ?? ''),
      image_url: item.image_url ?? null,
      unit_price: toPrice(item.unit_price) ?? 0,
      line_total: toPrice(item.line_total) ?? 0,
    }));
}

/** Returns a text such as "2 x Kopi Susu (Large), 1 x Roti Bakar". */
export const bundleItemsText = (product: Product): string =>
  bundleItems(product)
    .map(({ qty, name, variant_name }) => `${qty} x ${name}${variant_name && ` (${variant_name})`}`)
    .join(', ');

export function bundleSavings(product: Product): { amount: number; percent: number; componentsTotal: number } | null {
  const block = bundleBlock(product);
  const amount = toPrice(block?.savings?.amount) ?? 0;
  if (!block?.savings || amount <= 0) return null;
  return {
    amount,
    percent: Math.round(toPrice(block.savings.percent) ?? 0),
    componentsTotal: toPrice(block.savings.components_total) ?? toPrice(block.components_total) ?? 0,
  };
}

export const bundleSavingsForQty = (product: Product, quantity?: unknown): number =>
  (bundleSavings(product)?.amount ?? 0) * Math.max(1, toPrice(quantity) ?? 1);
