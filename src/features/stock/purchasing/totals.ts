import { num, sumOf } from '@/lib/numbers/number';

/** Rounds to a whole number. Returns 0 for a negative or invalid value. */
export const toWhole = (value: unknown): number => Math.max(0, Math.round(num(value)));

type Figures = {
  lines: readonly { qty: unknown; unitCost: unknown }[];
  discount?: unknown;
  taxMode?: 'rate' | 'amount';
  taxRate?: unknown;
  taxAmount?: unknown;
  shipping?: unknown;
};

/** Calculates the totals of an order in the form. After a save, the back end calculates them. */
export function previewTotals(figures: Figures) {
  const subtotal = sumOf(figures.lines, ({ qty, unitCost }) => toWhole(qty) * toWhole(unitCost));
  const discount = Math.min(toWhole(figures.discount), subtotal);
  const tax = toWhole(figures.taxMode === 'rate' ? ((subtotal - discount) * num(figures.taxRate)) / 100 : figures.taxAmount);
  const shipping = toWhole(figures.shipping);
  return { subtotal, discount, tax, shipping, grandTotal: subtotal - discount + tax + shipping };
}
