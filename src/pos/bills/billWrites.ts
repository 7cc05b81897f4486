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
import { readFloor } from './useTables';

/** Moves, merges and splits bills. If a response is lost, re-reads the bills to find out whether the write was saved. */

type BillOutcome =
  | { is: 'done'; data: unknown }
  | { is: 'refused'; message: string; notFound: boolean }
  | { is: 'unknown' | 'outdated' | 'closed' };

const FAILED = 'Bill operation failed';
const DONE: BillOutcome = { is: 'done', data: null };
const UNKNOWN: BillOutcome = { is: 'unknown' };
const OUTDATED: BillOutcome = { is: 'outdated' };
const CLOSED: BillOutcome = { is: 'closed' };
/** The bills could not be re-read, so nothing was sent. */
const UNREAD: BillOutcome = { is: 'refused', message: 'Please check your connection and try again.', notFound: false };

const target = (id: FnbTable['id']) => ({ id, token: useUserStore.getState().user.token });

function outcomeOf({ response, error }: PosResult): BillOutcome {
  const { ok, data, message, notFound } = parseApiResult(response, error, FAILED);
  return ok ? { is: 'done', data } : { is: 'refused', message, notFound };
}

export function reportFailure(outcome: BillOutcome) {
  if (outcome.is === 'refused') PosAlerts.error(outcome.message, FAILED);
  if (outcome.is === 'outdated') PosAlerts.error('The bill has changed meanwhile. Check it before you try again.', FAILED);
  if (outcome.is === 'unknown')
    PosAlerts.error('The change may have gone through. Check the bills before you try again.', FAILED);
}

const billsAt = (floor: FnbTable[], { id }: FnbTable) => getOpenBills(floor.find((table) => `${table.id}` === `${id}`));
const isAmong =
  (bills: Pick<FnbBill, 'id'>[]) =>
  ({ id }: FnbBill) =>
    bills.some((bill) => `${bill.id}` === `${id}`);

export async function moveOrMerge(
  merging: boolean,
  source: FnbTable,
  picked: FnbTable,
  isAsked: () => boolean,
): Promise<BillOutcome> {
  // Compare the bills of `source` only by id, because its guests may order more. Compare the bills in `joining` by amount too.
  const seated = getOpenBills(source);
  const guests = seated.map(({ id }) => ({ id }));
  const joining = merging ? getOpenBills(picked) : [];
  const billsOfGuests = (floor: FnbTable[]) => billsAt(floor, source).filter(isAmong(guests));
  // A deactivated table (`is_active`) is missing from `floor`, but its guests can still move to another table.
  const isOnFloor = (floor: FnbTable[]) => floor.some(({ id }) => `${id}` === `${source.id}`);
  const readBills = async () => {
    const floor = await readFloor();
    return floor && [...(isOnFloor(floor) ? billsOfGuests(floor) : seated), ...(merging ? billsAt(floor, picked) : [])];
  };
  const { now, isAsShown, wasClosed } = await runStaleCheck([...guests, ...joining], readBills, isAsked);
  if (wasClosed) return CLOSED;
  if (!now) return UNREAD;
  if (!isAsShown) return OUTDATED;

  const result = await asPromise((done) =>
    merging
      ? mergeFnbTable(done, target(source.id), { from_table_id: picked.id })
      : moveFnbTable(done, target(source.id), { to_table_id: picked.id }),
  );
  if (!isResultUnknown(result.error)) return outcomeOf(result);

  const floor = await readFloor();
  if (!floor) return UNKNOWN;
  if (!merging) return billsAt(floor, picked).some(isAmong(guests)) ? DONE : UNKNOWN;
  // The merge was saved only if the other bills are gone and the guests owe more. If the other bills are gone, but the guests owe
  // the same, another till has closed or moved these bills.
  const hasGrown = sumOf(billsOfGuests(floor), 'total_price') > sumOf(now.slice(0, guests.length), 'total_price');
  return hasGrown && !floor.flatMap(getOpenBills).some(isAmong(joining)) ? DONE : UNKNOWN;
}

/** Resolves to null if the bill could not be read. */
export async function readBill(id: number): Promise<{ bill?: PosOrder } | null> {
  const result = await readOrders(oneOrderQuery({ sales_id: id }));
  return result && { bill: result.orders[0] };
}

const unitsOf = ({ sales_detail }: PosOrder) => sumOf(sales_detail ?? [], getLineQty);
const showsSplit = (before: PosOrder, after?: PosOrder) =>
  !!after && (Number(after.total_price) < Number(before.total_price) || unitsOf(after) < unitsOf(before));

/**
 * The splits whose response was lost, by the id of their bill. They are kept after the dialog closes, because the back end
 * splits a bill twice if an even split is sent twice.
 */
const lostSplits = new Map<number, { before: PosOrder; content: string }>();

type Split = (
  bill: PosOrder & { id: number },
  request: SplitBillRequest | SplitEvenRequest,
  isAsked: () => boolean,
) => Promise<BillOutcome>;

const inTurn = createTurns();
/** Runs the splits of a bill one after the other: a user can close the dialog during a request and split again. */
export const splitBill: Split = (bill, ...rest) => inTurn(String(bill.id), () => split(bill, ...rest));

const split: Split = async (bill, request, isAsked) => {
  const { id } = bill;
  const content = JSON.stringify('ways' in request ? request.ways : request.items);
  const done = () => {
    lostSplits.delete(id);
    return DONE;
  };

  const earlier = lostSplits.get(id);
  const { now, isAsShown, wasClosed } = await runStaleCheck([bill], () => readOrder(id), isAsked);
  if (wasClosed) return CLOSED;
  if (!now) return earlier ? UNKNOWN : UNREAD;
  // The earlier split was saved, but the dialog does not show its result yet. So the same split is a repeat, not a second split.
  if (earlier && !showsSplit(earlier.before, bill) && showsSplit(earlier.before, now[0]))
    return earlier.content === content ? done() : OUTDATED;
  if (!isAsShown) return OUTDATED;

  const result = await asPromise((callback) =>
    'ways' in request ? splitSalesEven(callback, target(id), request) : splitSales(callback, target(id), request),
  );
  if (!isResultUnknown(result.error)) {
    lostSplits.delete(id);
    return outcomeOf(result);
  }
  lostSplits.set(id, { before: bill, content });
  return showsSplit(bill, (await readBill(id))?.bill) ? done() : UNKNOWN;
};
