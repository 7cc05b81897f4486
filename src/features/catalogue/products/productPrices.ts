import { num } from '@/lib/numbers/number';
import type { ProductRecord } from './productRecord';

/** Returns the list price, the price after the discount, and the price after a seasonal rule, which is the current one. */
export function pricesOf({ price, discount_price, price_rule, effective_price }: Partial<ProductRecord>) {
  const list = num(price);
  const isDiscounted = num(discount_price) > 0;
  const regular = isDiscounted ? num(discount_price) : list;
  const isRuled = !!price_rule && (effective_price ?? '') !== '' && Number.isFinite(Number(effective_price));
  return { list, regular, isDiscounted, isRuled, shown: isRuled ? Number(effective_price) : regular };
}

export const stockStateOf = ({ stock }: Partial<ProductRecord>, isLow: boolean) =>
  num(stock) <= 0 ? 'out' : isLow ? 'low' : 'ok';
