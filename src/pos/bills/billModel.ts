/*
 * Turns loosely typed table and order records into bills, and works out which bills can be moved,
 * merged or split and how. Input may contain nulls, numbers as text and missing fields, so helpers
 * clean it before any calculation. The split payload, its preview and its validation take their
 * quantities from the same clamping function, so the amounts shown match the units sent. Nothing
 * here sends a request or changes its arguments; the outcome of a request is interpreted by the
 * last function.
 */
import { randomBase36, stampedRequestId } from '@/lib/net/requestId';
import { clamp, num, sumOf } from '@/lib/numbers/number';
import type { PosRequestError, PosResponse } from '@/pos/data/request';

/**
 * Ids may arrive as numbers or as text, so compare them as text.
 */
type Id = number | string;
type Numeric = number | string | null;
type Maybe<T> = T | null | undefined;
/**
 * Both the list and its entries may be null. Pass it through `withoutNulls` before reading an
 * entry.
 */
type List<T> = Maybe<readonly Maybe<T>[]>;

type BillLine = { id?: Id | null } & Partial<Record<'qty' | 'refunded_qty' | 'total_price' | 'price' | 'addon_price', Numeric>>;

/** An order. The orders in an `FnbTable` have fewer fields. */
type BillSale = {
  id?: Id | null;
  status?: string | null;
  sales_no?: string | null;
  total_price?: Numeric;
  item_count?: Numeric;
  sales_detail?: List<BillLine>;
  customers?: { fullname?: string | null } | null;
  customer_name?: string | null;
  created_at?: string | null;
  fnb_sales?: { order_type?: string | null; fnb_table_id?: Id | null; fnb_table?: { id?: Id | null } | null } | null;
};

export type FnbTable = {
  id: Id;
  table_number?: string | number | null;
  area?: string | null;
  capacity?: Numeric;
  /** This text can also contain the position of the table on the floor map. */
  note?: string | null;
  is_active?: number | boolean | null;
  status?: string | null;
  /** Only `fnbTableOperational` returns this field and the next two. */
  operational_status?: string | null;
  /**
   * If this is an array, even an empty one, `getOpenBills` ignores `current_order`.
   */
  open_sales?: List<BillSale>;
  current_order?: BillSale | null;
};

/**
 * The cleaned form of an order: amounts are numbers, a missing `sales_no` is an empty text, and a
 * missing name or date is null.
 */
export type FnbBill = {
  id: Id;
  sales_no: string;
  total_price: number;
  item_count: number;
  customer_name: string | null;
  created_at: string | null;
};

/** The number of units that go to the new bill, by the id of their line. */
export type SplitSelection = Readonly<Record<string, number>>;
export type SplitBillRequest = { items: { sales_detail_id: Id; qty: number }[]; request_id?: string };
export type SplitEvenRequest = { ways: number };

export const OPEN_BILL_STATUS = 'PAYMENT-WAITING';
export const MIN_SPLIT_WAYS = 2;
export const MAX_SPLIT_WAYS = 20;

/**
 * Cuts fractions and never goes below 0: '3' becomes 3, 1.9 becomes 1 and -2 becomes 0.
 */
const toCount = (value: unknown) => Math.max(0, Math.trunc(num(value)));
/**
 * Anything that is not an array gives an empty list. The filter drops every falsy entry, so use it
 * for lists of objects, not of numbers.
 */
const withoutNulls = <T>(list: List<T>): T[] => (Array.isArray(list) ? list.filter(Boolean) : []);
const sumOver = (lines: List<BillLine>, amountOf: (line: BillLine) => number) => sumOf(withoutNulls(lines), amountOf);

/**
 * The caller must have checked that `id` is present, as the type assertion hides a missing one.
 * `item_count` uses `??`, so a count of 0 is kept and the lines are added up only if there is no
 * count.
 */
const normalizeBill = (sale: BillSale): FnbBill => ({
  id: sale.id!,
  sales_no: sale.sales_no || '',
  total_price: num(sale.total_price),
  item_count: toCount(sale.item_count ?? sumOver(sale.sales_detail, ({ qty }) => toCount(qty))),
  customer_name: sale.customers?.fullname || sale.customer_name || null,
  created_at: sale.created_at || null,
});

export const isOpenBill = (sale: Maybe<BillSale>): boolean => sale?.status === OPEN_BILL_STATUS;
/**
 * A missing order type counts as dine-in. That includes a missing sale, so `canOperateBill` checks
 * the id first.
 */
export const isDineInBill = (sale: Maybe<BillSale>): boolean => (sale?.fnb_sales?.order_type || 'DINE_IN') === 'DINE_IN';
/**
 * Uses `||`, so an id of 0 or an empty text falls through to the nested table and finally to null.
 */
export const getBillTableId = (sale: Maybe<BillSale>): Id | null =>
  sale?.fnb_sales?.fnb_table_id || sale?.fnb_sales?.fnb_table?.id || null;

/** Whether the bill can be moved or split. */
export const canOperateBill = (sale: Maybe<BillSale>): boolean =>
  !!sale?.id && isOpenBill(sale) && isDineInBill(sale) && getBillTableId(sale) !== null;

/**
 * Entries of `open_sales` are taken as open without looking at their status, and only those
 * without an id are skipped. `current_order` can be in another state, so its status is checked.
 */
export function getOpenBills(table: Maybe<FnbTable>): FnbBill[] {
  const { open_sales, current_order } = table ?? {};
  if (Array.isArray(open_sales))
    return withoutNulls<BillSale>(open_sales).flatMap((sale) => (sale.id == null ? [] : normalizeBill(sale)));
  return current_order?.id && isOpenBill(current_order) ? [normalizeBill(current_order)] : [];
}

export const hasOpenBills = (table: Maybe<FnbTable>): boolean => getOpenBills(table).length > 0;

/**
 * Excludes the source table by comparing ids as text, so '7' excludes 7. If either id is missing,
 * the table stays in the list.
 */
const otherTables = <Table extends FnbTable>(tables: List<Table>, sourceId: Maybe<Id>) =>
  withoutNulls(tables).filter(({ id }) => id == null || sourceId == null || String(id) !== String(sourceId));

/**
 * `operational_status` outweighs `status`, so a table that is AVAILABLE in one but OCCUPIED in the
 * other is no target. Only 0 and `false` count as inactive; a missing `is_active` does not.
 */
export const getMoveTargets = <Table extends FnbTable>(tables: List<Table>, sourceId: Maybe<Id>): Table[] =>
  otherTables(tables, sourceId).filter(
    ({ operational_status, status, is_active }) =>
      (operational_status || status) === 'AVAILABLE' && is_active !== 0 && is_active !== false,
  );

/**
 * Looks only at the open bills, not at the status or `is_active` of the table.
 */
export const getMergeSources = <Table extends FnbTable>(tables: List<Table>, sourceId: Maybe<Id>): Table[] =>
  otherTables(tables, sourceId).filter(hasOpenBills);

/** Returns the number of units that have not been refunded. */
export const getLineQty = (line: BillLine): number => Math.max(0, toCount(line.qty) - toCount(line.refunded_qty));

/**
 * Returns the price of one unit, unrounded: 100,000 for 3 units gives 33,333.33. Rounding is left
 * to `previewSplit`, since rounding here would add an error for each unit. Without a positive
 * total or quantity, the price plus the add-ons is used.
 */
export function getLineUnitTotal(line: BillLine): number {
  const [qty, total] = [toCount(line.qty), num(line.total_price)];
  return qty > 0 && total > 0 ? total / qty : num(line.price) + num(line.addon_price);
}

/**
 * With a total of 0, a quantity of 4, a price of 15,000 and add-ons of 2,000, this returns 68,000.
 */
export const getLineTotal = (line: BillLine): number =>
  num(line.total_price) > 0 ? num(line.total_price) : toCount(line.qty) * getLineUnitTotal(line);

/**
 * Limits the wanted number to the units that are not refunded. Input that is not a number counts
 * as 0.
 */
export const clampSplitQty = (line: BillLine, wanted: unknown): number => Math.min(getLineQty(line), toCount(wanted));

/**
 * Selections are looked up by line, so an entry whose line is no longer on the bill moves nothing.
 */
const qtyToMove = (line: BillLine, selection: Maybe<SplitSelection>) => clampSplitQty(line, selection?.[String(line.id)]);

/**
 * Returns a new selection and leaves the old one untouched. A line that reaches 0 loses its key,
 * so an empty object means that nothing is selected.
 */
export function stepSplitQty(selection: Maybe<SplitSelection>, line: BillLine, step: number): SplitSelection {
  const key = String(line.id);
  const { [key]: qtyBefore, ...others } = selection ?? {};
  const qty = clampSplitQty(line, toCount(qtyBefore) + step);
  return qty > 0 ? { ...others, [key]: qty } : others;
}

/**
 * Clamps again, so a selection made before a refund cannot ask for more units than are left. Lines
 * without an id are left out, and `request_id` is absent unless one is given.
 */
export function buildSplitPayload(lines: List<BillLine>, selection: SplitSelection, requestId?: string | null): SplitBillRequest {
  const items = withoutNulls(lines).flatMap((line) => {
    const qty = qtyToMove(line, selection);
    return line.id != null && qty > 0 ? { sales_detail_id: line.id, qty } : [];
  });
  return requestId ? { items, request_id: requestId } : { items };
}

/**
 * The padding keeps the random part at six characters if the number drawn is short: 'z3' becomes
 * '0000z3'.
 */
export const newSplitRequestId = (billId: Id): string =>
  stampedRequestId(`split-${billId}`, randomBase36(36 ** 6).padStart(6, '0'));

export function previewSplit(lines: List<BillLine>, selection: SplitSelection) {
  const originalSubtotal = Math.round(sumOver(lines, getLineTotal));
  // Rounds the sum once instead of each line. The remaining subtotal is then found by subtraction,
  // so the two rounded parts add up: 168,000 - 33,333 = 134,667.
  const newSubtotal = Math.round(sumOver(lines, (line) => qtyToMove(line, selection) * getLineUnitTotal(line)));
  const movedQty = sumOver(lines, (line) => qtyToMove(line, selection));
  return {
    originalSubtotal,
    remainingSubtotal: Math.max(0, originalSubtotal - newSubtotal),
    newSubtotal,
    movedQty,
    remainingQty: sumOver(lines, getLineQty) - movedQty,
  };
}

/** Returns why the bill cannot be split, or null if the old and the new bill would each have at least one item. */
export function validateSplit(lines: List<BillLine>, selection: SplitSelection): 'EMPTY' | 'ALL_ITEMS' | null {
  const { movedQty, remainingQty } = previewSplit(lines, selection);
  // This check comes first, because a bill without units has nothing to move and nothing
  // remaining, and should report 'EMPTY'.
  if (movedQty <= 0) return 'EMPTY';
  return remainingQty <= 0 ? 'ALL_ITEMS' : null;
}

/**
 * Input that is not a number becomes 2, 5.7 becomes 5 and 21 becomes 20.
 */
export const clampSplitWays = (ways: unknown): number => clamp(toCount(ways), MIN_SPLIT_WAYS, MAX_SPLIT_WAYS);

/** Returns the shares of an even split. The last bill gets the remainder, so that all shares add up to the total. */
export function previewSplitEven(billTotal: unknown, wantedWays: unknown) {
  const ways = clampSplitWays(wantedWays);
  const total = Math.max(0, Math.round(num(billTotal)));
  // Rounding down keeps the remainder at 0 or more. For 100,000 split 3 ways, two bills pay 33,333
  // and the last pays 33,334. If the total is smaller than the number of bills, `share` is 0.
  const share = Math.floor(total / ways);
  return { ways, share, last: total - share * (ways - 1) };
}

/** Turns the response of a move, merge or split into its outcome. */
export function parseApiResult<Data>(
  response: Maybe<PosResponse<Data>>,
  failure: Maybe<Pick<PosRequestError, 'response'> & { message?: string }>,
  fallback = 'Something went wrong',
): { ok: boolean; data: Data | null; notFound: boolean; message: string } {
  // An error decides the outcome even if there is also a response.
  if (failure) {
    const message = failure.response?.data?.message || failure.message || fallback;
    return { ok: false, data: null, notFound: failure.response?.status === 404, message };
  }
  // Only an explicit `status: false` counts as a refusal, so a response without that field is a
  // success. No response at all ends in the last return.
  if (response && response.status !== false)
    return { ok: true, data: response.data ?? null, notFound: false, message: response.message || '' };
  return { ok: false, data: null, notFound: false, message: response?.message || fallback };
}
