type Given = Partial<Record<'discount_price' | 'discount_value' | 'discount_percent', unknown>>;

/** The three ways of saying one discount, worked out from the first of them that is above 0. */
export function discountFields(price: number, { discount_price, discount_value, discount_percent }: Given) {
  const [reduced, amount, share] = [discount_price, discount_value, discount_percent].map(Number);
  const off = (value: number, percent = value && Math.round((value * 10_000) / price) / 100) => ({
    discount_price: price - value,
    discount_value: value,
    discount_percent: percent,
    is_discount: price - value > 0,
  });
  if (reduced > 0) return off(price - Math.min(reduced, price));
  if (amount > 0) return off(Math.min(amount, price));
  if (share > 0) return off(Math.min(price, Math.round((price * Math.min(share, 100)) / 100)), Math.min(share, 100));
  return { discount_price: 0, discount_value: 0, discount_percent: 0, is_discount: false };
}
