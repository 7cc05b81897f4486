type GivenDiscount = Partial<Record<'discount_price' | 'discount_value' | 'discount_percent', unknown>>;

/** Calculates all fields of a discount from the first given field that is above 0. */
export function discountFields(price: number, { discount_price, discount_value, discount_percent }: GivenDiscount) {
  const [reducedPrice, amount, percent] = [discount_price, discount_value, discount_percent].map(Number);
  const cappedPercent = Math.min(percent, 100);
  const percentAmount = Math.round((price * cappedPercent) / 100);
  const fieldsFor = (value: number) => ({
    discount_price: price - value,
    discount_value: value,
    // Return a given percentage unchanged. The amount is rounded, so 33% would otherwise become 33.04%.
    discount_percent: value === percentAmount ? cappedPercent : value && Math.round((value * 10_000) / price) / 100,
    is_discount: price - value > 0,
  });
  if (reducedPrice > 0) return fieldsFor(price - Math.min(reducedPrice, price));
  if (amount > 0) return fieldsFor(Math.min(amount, price));
  if (cappedPercent > 0) return fieldsFor(percentAmount);
  return { discount_price: 0, discount_value: 0, discount_percent: 0, is_discount: false };
}
