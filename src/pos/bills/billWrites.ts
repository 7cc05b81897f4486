import { createTurns } from '@/lib/net/turns';
import { sumOf } from '@/lib/numbers/number';
import { PosAlerts } from '@/pos/data/alerts';
import type { PosOrder } from '@/pos/data/orderRecord';
import { isResultUnknown } from '@/pos/data/refusal';
import { asPromise, type PosResult } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { oneOrderQuery, readOrder, readOrders } from '@/pos/orderKit/orderCalls';
import { runStaleCheck } from '@/pos/orderKit/staleCheck';
import {
  type FnbBill,
  type FnbTable,
  getLineQty,
  getOpenBills,
  parseApiResult,
  type SplitBillRequest,
  type SplitEvenRequest,
} from './billModel';
import { mergeFnbTable, moveFnbTable, splitSales, splitSalesEven } from './tableCalls';
import { readTables } from './useTables';

/** Moves, merges and splits bills. If a response is lost, re-reads the bills to find out whether the write was saved. */

type BillOutcome =
  | { status: 'done'; data: unknown }
  | { status: 'refused'; message: string; notFound: boolean }
  | { status: 'unknown' | 'outdated' | 'closed' };

const FAILED = 'Bill operation failed';
const DONE: BillOutcome = { status: 'done', data: null };
const UNKNOWN: BillOutcome = { status: 'unknown' };
const OUTDATED: BillOutcome = { status: 'outdated' };
const CLOSED: BillOutcome = { status: 'closed' };
/** The bills could not be re-read, so nothing was sent. */
const NOT_READ: BillOutcome = { status: 'refused', message: 'Please check your connection and try again.', notFound: false };

const requestContext = (id: FnbTable['id']) => ({ id, token: useUserStore.getState().user.token });

function outcomeOf({ response, error }: PosResult): BillOutcome {
  const { ok, data, message, notFound } = parseApiResult(response, error, FAILED);
  return ok ? { status: 'done', data } : { status: 'refused', message, notFound };
}

export function reportFailure(outcome: BillOutcome) {
  if (outcome.status === 'refused') PosAlerts.error(outcome.message, FAILED);
  if (outcome.status === 'outdated') PosAlerts.error('The bill has changed meanwhile. Check it before you try again.', FAILED);
  if (outcome.status === 'unknown')
    PosAlerts.error('The change may have gone through. Check the bills before you try again.', FAILED);
}

const billsAt = (tables: FnbTable[], { id }: FnbTable) => getOpenBills(tables.find((table) => `${table.id}` === `${id}`));
const isAmong =
  (bills: Pick<FnbBill, 'id'>[]) =>
  ({ id }: FnbBill) =>
    bills.some((bill) => `${bill.id}` === `${id}`);

export async function moveOrMerge(
  isMerge: boolean,
  source: FnbTable,
  pickedTable: FnbTable,
  isDialogOpen: () => boolean,
): Promise<BillOutcome> {
  const sourceBills = getOpenBills(source);
  // Compare these bills only by id, because the guests may order more while the dialog is open.
  const sourceBillIds = sourceBills.map(({ id }) => ({ id }));
  // Compare these bills by amount too, because the dialog shows their amounts.
  const joiningBills = isMerge ? getOpenBills(pickedTable) : [];
  const findSourceBills = (tables: FnbTable[]) => billsAt(tables, source).filter(isAmong(sourceBillIds));
  // A deactivated table (`is_active`) is missing from `tables`, but its guests can still move to another table.
  const isSourceListed = (tables: FnbTable[]) => tables.some(({ id }) => `${id}` === `${source.id}`);
  const readBills = async () => {
    const tables = await readTables();
    if (!tables) return null;
    const currentSourceBills = isSourceListed(tables) ? findSourceBills(tables) : sourceBills;
    return isMerge ? [...currentSourceBills, ...billsAt(tables, pickedTable)] : currentSourceBills;
  };
  const shownBills = [...sourceBillIds, ...joiningBills];
  const { now: currentBills, isAsShown, wasClosed } = await runStaleCheck(shownBills, readBills, isDialogOpen);
  if (wasClosed) return CLOSED;
  if (!currentBills) return NOT_READ;
  if (!isAsShown) return OUTDATED;

  const result = await asPromise((done) =>
    isMerge
      ? mergeFnbTable(done, requestContext(source.id), { from_table_id: pickedTable.id })
      : moveFnbTable(done, requestContext(source.id), { to_table_id: pickedTable.id }),
  );
  if (!isResultUnknown(result.error)) return outcomeOf(result);

  const tables = await readTables();
  if (!tables) return UNKNOWN;
  if (!isMerge) return billsAt(tables, pickedTable).some(isAmong(sourceBillIds)) ? DONE : UNKNOWN;
  const hasSourceTotalRisen =
    sumOf(findSourceBills(tables), 'total_price') > sumOf(currentBills.slice(0, sourceBillIds.length), 'total_price');
  const areJoiningBillsGone = !tables.flatMap(getOpenBills).some(isAmong(joiningBills));
  // If the joining bills are gone, but the total has not risen, another till may have closed or moved them.
  return hasSourceTotalRisen && areJoiningBillsGone ? DONE : UNKNOWN;
}

/** Resolves to null if the bill could not be read. */
export async function readBill(id: number): Promise<{ bill?: PosOrder } | null> {
  const result = await readOrders(oneOrderQuery({ sales_id: id }));
  return result && { bill: result.orders[0] };
}

const unitsOf = ({ sales_detail }: PosOrder) => sumOf(sales_detail ?? [], getLineQty);
const wasSplit = (before: PosOrder, after?: PosOrder) =>
  !!after && (Number(after.total_price) < Number(before.total_price) || unitsOf(after) < unitsOf(before));

/** Kept after the dialog closes, because sending an even split twice would split the bill twice. */
const splitsWithoutResponse = new Map<number, { before: PosOrder; content: string }>();

type Split = (
  bill: PosOrder & { id: number },
  request: SplitBillRequest | SplitEvenRequest,
  isDialogOpen: () => boolean,
) => Promise<BillOutcome>;

const runInTurn = createTurns();
/** Runs the splits of a bill one after the other: a user can close the dialog during a request and split again. */
export const splitBill: Split = (bill, ...rest) => runInTurn(String(bill.id), () => split(bill, ...rest));

const split: Split = async (bill, request, isDialogOpen) => {
  const { id } = bill;
  const content = JSON.stringify('ways' in request ? request.ways : request.items);
  const finishSplit = () => {
    splitsWithoutResponse.delete(id);
    return DONE;
  };

  const earlierSplit = splitsWithoutResponse.get(id);
  const { now: currentBills, isAsShown, wasClosed } = await runStaleCheck([bill], () => readOrder(id), isDialogOpen);
  if (wasClosed) return CLOSED;
  if (!currentBills) return earlierSplit ? UNKNOWN : NOT_READ;
  // The earlier split was saved, but the dialog still shows the old bill. Do not send the same split again.
  if (earlierSplit && !wasSplit(earlierSplit.before, bill) && wasSplit(earlierSplit.before, currentBills[0]))
    return earlierSplit.content === content ? finishSplit() : OUTDATED;
  if (!isAsShown) return OUTDATED;

  const result = await asPromise((callback) =>
    'ways' in request ? splitSalesEven(callback, requestContext(id), request) : splitSales(callback, requestContext(id), request),
  );
  if (!isResultUnknown(result.error)) {
    splitsWithoutResponse.delete(id);
    return outcomeOf(result);
  }
  splitsWithoutResponse.set(id, { before: bill, content });
  return wasSplit(bill, (await readBill(id))?.bill) ? finishSplit() : UNKNOWN;
};
