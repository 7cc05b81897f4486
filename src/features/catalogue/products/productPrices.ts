import { num } from '@/lib/numbers/number';
import type { ProductRecord } from './productRecord';

export function pricesOf({ price, discount_price, price_rule, effective_price }: Partial<ProductRecord>) {
  const listPrice = num(price);
  const isDiscounted = num(discount_price) > 0;
  const regularPrice = isDiscounted ? num(discount_price) : listPrice;
  const hasPriceRule = !!price_rule && (effective_price ?? '') !== '' && Number.isFinite(Number(effective_price));
  return {
    listPrice,
    regularPrice,
    isDiscounted,
    hasPriceRule,
    currentPrice: hasPriceRule ? Number(effective_price) : regularPrice,
  };
}

export const stockStateOf = ({ stock }: Partial<ProductRecord>, isLow: boolean) =>
  num(stock) <= 0 ? 'out' : isLow ? 'low' : 'ok';
