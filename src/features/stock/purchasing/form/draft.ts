import { num } from '@/lib/numbers/number';
import { isIsoDay } from '@/lib/time/dates';
import { PO_COST_MAX, PO_QTY_MAX, type PurchaseOrderPayload, type PurchaseOrderRecord } from '../records';
import { previewTotals, toWhole } from '../totals';
import { lineItemKey, lineOfOrder, type PoFormLine } from './lines';

export type PoDraft = {
  id?: number;
  supplier: number | null;
  /** If this is undefined, the back end chooses the branch. Null if the saved order has no branch. */
  branch: number | null | undefined;
  orderDate: string;
  expectedDate: string;
  notes: string;
  discount: string;
  taxMode: 'rate' | 'amount';
  taxRate: string;
  taxAmount: string;
  shipping: string;
  lines: PoFormLine[];
};

const amountText = (amount: unknown) => String(toWhole(amount) || '');

export function draftOf(order: Partial<PurchaseOrderRecord>, today: string): PoDraft {
  const taxRate = order.tax_rate == null ? '' : String(num(order.tax_rate));
  const taxAmount = taxRate ? '' : amountText(order.tax_amount);
  return {
    id: order.id,
    supplier: order.supplier_id ?? null,
    branch: order.branch_id,
    orderDate: order.order_date?.slice(0, 10) || today,
    expectedDate: order.expected_date?.slice(0, 10) ?? '',
    notes: order.notes ?? '',
    discount: amountText(order.discount_amount),
    taxMode: taxAmount ? 'amount' : 'rate',
    taxRate,
    taxAmount,
    shipping: amountText(order.shipping_amount),
    lines: order.lines?.map(lineOfOrder) ?? [],
  };
}

export const payloadOf = (draft: PoDraft): PurchaseOrderPayload => ({
  ...(draft.supplier !== null && { supplier_id: draft.supplier }),
  ...(draft.branch !== undefined && { branch_id: draft.branch }),
  order_date: draft.orderDate,
  expected_date: draft.expectedDate || null,
  notes: draft.notes.trim() || null,
  discount_amount: Number(draft.discount),
  tax_rate: draft.taxMode === 'rate' && draft.taxRate ? Number(draft.taxRate) : null,
  ...(draft.taxMode === 'amount' && { tax_amount: Number(draft.taxAmount) }),
  shipping_amount: Number(draft.shipping),
  lines: draft.lines.map(({ productId, variantId, qty, unitCost, note }) => ({
    product_id: productId,
    product_variant_id: variantId,
    qty_ordered: Number(qty),
    ...(unitCost !== '' && { unit_cost: Number(unitCost) }),
    note: note.trim() || null,
  })),
});

/** Returns the errors of the form: the text key of each error, by the name of its field. */
export function validateDraft(draft: PoDraft, isOrdering: boolean): Record<string, string> {
  const { orderDate, expectedDate } = draft;
  const rate = draft.taxMode === 'rate' ? Number(draft.taxRate) : 0;
  const errors: Record<string, string> = {};
  const isTooMuch = (amount: string) => Number(amount) > PO_COST_MAX;
  if (!draft.supplier) errors.supplier = 'po.validation.supplier';
  if (!isIsoDay(orderDate)) errors.orderDate = 'po.validation.orderDate';
  if (expectedDate && !isIsoDay(expectedDate)) errors.expectedDate = 'po.validation.expectedDate';
  else if (expectedDate && expectedDate < orderDate) errors.expectedDate = 'po.validation.expectedBefore';
  if (draft.notes.length > 1000) errors.notes = 'po.validation.notes';
  if (!(rate >= 0 && rate <= 100)) errors.taxRate = 'po.validation.taxRate';
  if (draft.taxMode === 'amount' && isTooMuch(draft.taxAmount)) errors.taxAmount = 'po.validation.amount';
  if (isTooMuch(draft.shipping)) errors.shipping = 'po.validation.amount';
  if (Number(draft.discount) > previewTotals({ lines: draft.lines }).subtotal) errors.discount = 'po.validation.discount';
  if (isOrdering && draft.lines.length === 0) errors.lines = 'po.error.noLines';
  return errors;
}

/** Returns the index of the first invalid line, and the key of its error text. Returns null if all lines are valid. */
export function firstLineFault(lines: PoFormLine[], hasVariants: (productId: number) => boolean) {
  const earlierItems = new Set<string>();
  function faultOf(line: PoFormLine) {
    const qty = Number(line.qty);
    if (!line.variantId && hasVariants(line.productId)) return 'stockAdj.error.variantRequired';
    if (!Number.isInteger(qty) || qty < 1 || qty > PO_QTY_MAX) return 'po.validation.qty';
    if (Number(line.unitCost) > PO_COST_MAX) return 'po.validation.cost';
    return earlierItems.has(lineItemKey(line)) ? 'po.validation.duplicate' : null;
  }
  for (const [index, line] of lines.entries()) {
    const fault = faultOf(line);
    if (fault) return { index, fault };
    earlierItems.add(lineItemKey(line));
  }
  return null;
}
