import { amountOf } from './productPayload';
import type { ProductRecord } from './productRecord';

/** What a product sells for by itself, under a seasonal rule if one holds, and so right now. */
export function pricesOf({ price, discount_price, price_rule, effective_price }: Partial<ProductRecord>) {
  const list = amountOf(price);
  const isDiscounted = amountOf(discount_price) > 0;
  const regular = isDiscounted ? amountOf(discount_price) : list;
  const isRuled = !!price_rule && (effective_price ?? '') !== '' && Number.isFinite(Number(effective_price));
  return { list, regular, isDiscounted, isRuled, shown: isRuled ? Number(effective_price) : regular };
}

export const stockStateOf = ({ stock }: Partial<ProductRecord>, isLow: boolean) =>
  amountOf(stock) <= 0 ? 'out' : isLow ? 'low' : 'ok';
