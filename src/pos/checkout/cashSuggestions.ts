const BANKNOTES = [5000, 10_000, 20_000, 50_000, 100_000];

/** Returns the amounts that a customer is likely to give: the exact amount, then the next round amounts. */
export function buildCashSuggestions(amountDue?: number | null): number[] {
  if (!amountDue || amountDue < 0) return [];
  const amounts = [1, ...BANKNOTES].map((step) => Math.ceil(amountDue / step) * step);
  return [...new Set(amounts)].sort((a, b) => a - b).slice(0, 4);
}
