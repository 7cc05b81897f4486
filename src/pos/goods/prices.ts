import { isRecord } from '@/lib/net/http';
import { sumOf } from '@/lib/numbers/number';
import type { PriceRule } from './types';

/** A product or a variant. The back end may send prices and percentages as numbers or as texts. */
type PricedItem = {
  price?: unknown;
  effective_price?: unknown;
  discount_price?: unknown;
  discount_percent?: unknown;
  price_rule?: unknown;
};

/** The fields of a cart line that determine its price. */
export type PricedLine = {
  qty?: unknown;
  unit_price?: unknown;
  product_varian_id?: unknown;
  product_variants?: PricedItem | null;
  products?: PricedItem | null;
  price_rule?: unknown;
  addon_data?: unknown;
};

type Maybe<T> = T | null | undefined;

/** Converts a number or a text to a price. Returns null if this is not possible, for example for an empty text. */
export function toPrice(value: unknown): number | null {
  if (value === null || value === undefined || value === '' || typeof value === 'boolean') return null;
  const price = Number(value);
  return Number.isFinite(price) ? price : null;
}

export const getLegacyProductPrice = (product: Maybe<PricedItem>): number =>
  toPrice(product?.discount_price) || toPrice(product?.price) || 0;

export const getLegacyVariantPrice = (variant: Maybe<PricedItem>): number => toPrice(variant?.price) ?? 0;

export const getProductUnitPrice = (product: Maybe<PricedItem>): number =>
  toPrice(product?.effective_price) ?? getLegacyProductPrice(product);

export const getVariantUnitPrice = (variant: Maybe<PricedItem>): number =>
  toPrice(variant?.effective_price) ?? getLegacyVariantPrice(variant);

export const getActivePriceRule = (item: Maybe<{ price_rule?: unknown }>): PriceRule | null =>
  isRecord(item?.price_rule) ? item.price_rule : null;

export const getPriceRuleLabel = (rule: Maybe<PriceRule>, fallback = 'Seasonal'): string =>
  (typeof rule?.name === 'string' && rule.name.trim()) || fallback;

export type PriceDisplay = {
  /** The current price of one unit. */
  price: number;
  /** The list price. */
  basePrice: number;
  /** The list price if it is higher than `price`, and otherwise null. */
  originalPrice: number | null;
  percentOff: number;
  priceRule: PriceRule | null;
  /** Whether the price rule has raised the price. */
  isMarkup: boolean;
};

export function getPriceDisplay(item: Maybe<PricedItem>, { isVariant = false } = {}): PriceDisplay {
  const price = isVariant ? getVariantUnitPrice(item) : getProductUnitPrice(item);
  const basePrice = toPrice(item?.price) ?? price;
  const priceRule = getActivePriceRule(item);
  const isMarkup = priceRule !== null && price > basePrice;
  if (basePrice <= price) return { price, basePrice, originalPrice: null, percentOff: 0, priceRule, isMarkup };

  // Show a discount percentage as the owner typed it, without rounding.
  const isOwnDiscount = !isVariant && !priceRule && toPrice(item?.discount_price) === price;
  const typedPercent = (isOwnDiscount && toPrice(item?.discount_percent)) || 0;
  const percentOff = typedPercent > 0 ? typedPercent : Math.round(((basePrice - price) * 100) / basePrice);
  return { price, basePrice, originalPrice: basePrice, percentOff, priceRule, isMarkup };
}

const soldItem = (line: Maybe<PricedLine>) => (line?.product_varian_id ? line.product_variants : line?.products);

export const hasServerUnitPrice = (line: Maybe<PricedLine>): boolean => toPrice(line?.unit_price) !== null;

export const getCartLineUnitPrice = (line: Maybe<PricedLine>): number =>
  toPrice(line?.unit_price) ?? (line?.product_varian_id ? getVariantUnitPrice : getProductUnitPrice)(soldItem(line));

export const getCartLineListPrice = (line: Maybe<PricedLine>): number =>
  toPrice(soldItem(line)?.price) ?? getCartLineUnitPrice(line);

export const getCartLinePriceRule = (line: Maybe<PricedLine>): PriceRule | null =>
  getActivePriceRule(line) ?? getActivePriceRule(soldItem(line));

const recordsIn = (map: unknown) => (isRecord(map) ? Object.values(map).filter(isRecord) : []);

/** The price of all add-ons for one unit. An add-on without a quantity is free. */
export const getCartLineAddonAmount = (line: Maybe<PricedLine>): number =>
  recordsIn(line?.addon_data)
    .flatMap((group) => recordsIn(group.addon_details))
    .reduce((sum, { price, qty }) => sum + (toPrice(price) ?? 0) * (toPrice(qty) ?? 0), 0);

export const getCartLineTotal = (line: Maybe<PricedLine>): number =>
  (toPrice(line?.qty) ?? 0) * (getCartLineUnitPrice(line) + getCartLineAddonAmount(line));

export const getCartSubtotal = (lines: Maybe<readonly PricedLine[]>): number =>
  Array.isArray(lines) ? sumOf(lines, getCartLineTotal) : 0;

export type LinePriceDisplay = Pick<PriceDisplay, 'originalPrice' | 'priceRule' | 'isMarkup'> & {
  unitPrice: number;
  isServerPrice: boolean;
};

export function getCartLinePriceDisplay(line: Maybe<PricedLine>): LinePriceDisplay {
  const unitPrice = getCartLineUnitPrice(line);
  const listPrice = getCartLineListPrice(line);
  const priceRule = getCartLinePriceRule(line);
  return {
    unitPrice,
    originalPrice: listPrice > unitPrice ? listPrice : null,
    priceRule,
    isMarkup: priceRule !== null && unitPrice > listPrice,
    isServerPrice: hasServerUnitPrice(line),
  };
}
