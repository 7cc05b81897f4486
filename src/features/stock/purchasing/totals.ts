import { num, sumOf } from '@/lib/numbers/number';

/** The nearest whole number, halves up; 0 for what is negative or no number. */
export const toWhole = (value: unknown): number => Math.max(0, Math.round(num(value)));

type Figures = {
  lines: readonly { qty: unknown; unitCost: unknown }[];
  discount?: unknown;
  taxMode?: 'rate' | 'amount';
  taxRate?: unknown;
  taxAmount?: unknown;
  shipping?: unknown;
};

/** What an order will come to. Those of a saved one are the back end's. */
export function previewTotals(figures: Figures) {
  const subtotal = sumOf(figures.lines, ({ qty, unitCost }) => toWhole(qty) * toWhole(unitCost));
  const discount = Math.min(toWhole(figures.discount), subtotal);
  const tax = toWhole(figures.taxMode === 'rate' ? ((subtotal - discount) * num(figures.taxRate)) / 100 : figures.taxAmount);
  const shipping = toWhole(figures.shipping);
  return { subtotal, discount, tax, shipping, grandTotal: subtotal - discount + tax + shipping };
}
