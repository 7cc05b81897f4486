/*
 * Converts a transfer between its saved form, the draft that the user edits and the request to
 * send. `draftOf` starts a draft, `withSource` and `withDestination` change its branches, and
 * `validateDraft` must pass before `requestOf`, which checks nothing itself. Quantities stay text
 * while they are edited and become numbers only for a comparison, a check or the request.
 */
import { t } from '@/core/i18n/translate';
import { itemKey } from '@/features/catalogue/products/productSearch';
import { groupedThousands } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/transfers';
import type { BranchOption } from '../access';
import { type StockTransferRequest, TRANSFER_QTY_MAX, type TransferStockItem, type TransferWithLines } from '../records';

type Item = Omit<TransferStockItem, 'transferable'>;

export const transferItemKey = (item: Item): string => itemKey(item.product_id, item.product_variant_id);

export type TransferFormLine = {
  /** The key of the product or variant, which a transfer can contain only once. The errors of the form use this id too. */
  id: string;
  productId: number;
  variantId: number | null;
  name: string;
  variantName?: string | null;
  sku?: string | null;
  unit: string;
  /** The last known stock of the source branch, or null if the stock is unknown. */
  fromStock: number | null;
  toStock: number | null;
  qty: string;
  note: string;
};

export type TransferDraft = { from: number | null; to: number | null; note: string; lines: TransferFormLine[] };

/**
 * Keeps unknown apart from 0: null never marks a line as short, but a stock of 0 makes a quantity
 * of 1 short.
 */
const stockOrNull = (stock: unknown) => (stock == null ? null : num(stock));

export const lineOf = (item: Item): TransferFormLine => ({
  id: transferItemKey(item),
  productId: item.product_id,
  variantId: item.product_variant_id ?? null,
  name: item.product_name || `#${item.product_id}`,
  variantName: item.variant_name,
  sku: item.sku,
  unit: item.ingredient_unit ?? '',
  fromStock: stockOrNull(item.from_stock),
  toStock: stockOrNull(item.to_stock),
  qty: '1',
  note: '',
});

/**
 * The saved quantity and note must come after the spread, or the defaults of `lineOf` would
 * replace them. Without a transfer, the draft has no branches and no lines.
 */
export const draftOf = (transfer?: TransferWithLines): TransferDraft => ({
  from: transfer?.from_branch_id ?? null,
  to: transfer?.to_branch_id ?? null,
  note: transfer?.note ?? '',
  lines: (transfer?.lines ?? []).map((line) => ({
    ...lineOf({ ...line, from_stock: line.available_at_source }),
    qty: String(num(line.qty_sent)),
    note: line.note ?? '',
  })),
});

/** Returns the branches to choose from. Adds the branches of the draft, because the shop may no longer offer them. */
export function branchesFor(transfer: TransferWithLines, branches: BranchOption[]): BranchOption[] {
  const draftBranches = (['from', 'to'] as const).map((side) => {
    // A missing branch id gives 0 or NaN here, and the filter below drops both.
    const value = Number(transfer[`${side}_branch_id`]);
    return { value, label: transfer[`${side}_branch`]?.branch_name || `#${value}` };
  });
  // If the shop offers branches 1 and 2 and the draft goes from 2 to 7, only 7 is added.
  return [...branches, ...draftBranches.filter(({ value }) => value && !branches.some((option) => option.value === value))];
}

/**
 * The stock figures belong to the old pair of branches, so they become unknown until someone fills
 * them in again. Quantities and notes stay. A destination equal to the new source is cleared.
 */
export const withSource = (draft: TransferDraft, from: number): TransferDraft => ({
  ...draft,
  from,
  to: draft.to === from ? null : draft.to,
  lines: draft.lines.map((line) => ({ ...line, fromStock: null, toStock: null })),
});

/**
 * Keeps `fromStock`, because the source is the same, so shortages stay marked.
 */
export const withDestination = (draft: TransferDraft, to: number): TransferDraft => ({
  ...draft,
  to,
  lines: draft.lines.map((line) => ({ ...line, toStock: null })),
});

export const isShort = ({ fromStock, qty }: TransferFormLine): boolean => fromStock !== null && Number(qty) > fromStock;

/**
 * Returns one message per faulty field, with line errors under the line's id; an empty object
 * means valid. A shortage is not an error here.
 */
export function validateDraft({ from, to, note, lines }: TransferDraft, needsLines: boolean, locale: AppLocale): FieldErrors {
  const errors: FieldErrors = {};
  if (!from) errors.from = t(locale, 'xfer.validation.from');
  if (!to) errors.to = t(locale, 'xfer.validation.to');
  else if (to === from) errors.to = t(locale, 'xfer.error.sameBranch');
  // Counts the note before `requestOf` trims it, so spaces at its ends use up the limit too.
  if (note.length > 500) errors.note = t(locale, 'xfer.validation.note');
  if (needsLines && lines.length === 0) errors.lines = t(locale, 'xfer.validation.lines');
  for (const line of lines) {
    const qty = Number(line.qty);
    // An emptied field counts as 0 and fails the minimum; "1.5" and text that is no number fail
    // the integer test.
    if (!Number.isInteger(qty) || qty < 1 || qty > TRANSFER_QTY_MAX)
      errors[line.id] = t(locale, 'po.validation.qty', { max: groupedThousands(TRANSFER_QTY_MAX) });
  }
  return errors;
}

export const requestOf = ({ from, to, note, lines }: TransferDraft): StockTransferRequest => ({
  from_branch_id: from ?? undefined,
  to_branch_id: to ?? undefined,
  note: note.trim() || null,
  lines: lines.map((line) => ({
    product_id: line.productId,
    product_variant_id: line.variantId,
    qty: Number(line.qty),
    note: line.note.trim() || null,
  })),
});
