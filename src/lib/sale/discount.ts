type Given = Partial<Record<'discount_price' | 'discount_value' | 'discount_percent', unknown>>;

/** Calculates all fields of a discount from the first given field that is above 0. */
export function discountFields(price: number, { discount_price, discount_value, discount_percent }: Given) {
  const [reduced, amount, given] = [discount_price, discount_value, discount_percent].map(Number);
  const share = Math.min(given, 100);
  const byShare = Math.round((price * share) / 100);
  const off = (value: number) => ({
    discount_price: price - value,
    discount_value: value,
    // Return a given percentage unchanged. The amount is rounded, so 33% would otherwise become 33.04%.
    discount_percent: value === byShare ? share : value && Math.round((value * 10_000) / price) / 100,
    is_discount: price - value > 0,
  });
  if (reduced > 0) return off(price - Math.min(reduced, price));
  if (amount > 0) return off(Math.min(amount, price));
  if (share > 0) return off(byShare);
  return { discount_price: 0, discount_value: 0, discount_percent: 0, is_discount: false };
}
