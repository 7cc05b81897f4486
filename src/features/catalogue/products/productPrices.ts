import { num } from '@/lib/numbers/number';
import type { ProductRecord } from './productRecord';

/**
 * Returns a product's prices. `regular` is the price after the discount. `shown` is the current price: the price from a price
 * rule if a rule applies, otherwise `regular`.
 */
export function pricesOf({ price, discount_price, price_rule, effective_price }: Partial<ProductRecord>) {
  const list = num(price);
  const isDiscounted = num(discount_price) > 0;
  const regular = isDiscounted ? num(discount_price) : list;
  const isRuled = !!price_rule && (effective_price ?? '') !== '' && Number.isFinite(Number(effective_price));
  return { list, regular, isDiscounted, isRuled, shown: isRuled ? Number(effective_price) : regular };
}

export const stockStateOf = ({ stock }: Partial<ProductRecord>, isLow: boolean) =>
  num(stock) <= 0 ? 'out' : isLow ? 'low' : 'ok';
