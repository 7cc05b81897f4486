import { createTurns } from '@/lib/net/turns';
import { sumOf } from '@/lib/numbers/number';
import { PosAlerts } from '@/pos/data/alerts';
import type { PosOrder } from '@/pos/data/orderRecord';
import { wentUnanswered } from '@/pos/data/refusal';
import { answerOf, type PosAnswer } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { checkAsShown } from '@/pos/orderKit/asShown';
import { oneOrderQuery, readOrder, readOrders } from '@/pos/orderKit/orderCalls';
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

/** Moving, merging and splitting bills on a line that may lose the answer: the bills themselves then tell what has happened. */

type BillOutcome =
  | { is: 'done'; data: unknown }
  | { is: 'refused'; message: string; notFound: boolean }
  | { is: 'unknown' | 'outdated' | 'calledOff' };

const FAILED = 'Bill operation failed';
const DONE: BillOutcome = { is: 'done', data: null };
const UNKNOWN: BillOutcome = { is: 'unknown' };
const OUTDATED: BillOutcome = { is: 'outdated' };
const CALLED_OFF: BillOutcome = { is: 'calledOff' };
/** Nothing was sent. */
const UNREAD: BillOutcome = { is: 'refused', message: 'Please check your connection and try again.', notFound: false };

const target = (id: FnbTable['id']) => ({ id, token: useUserStore.getState().user.token });

function outcomeOf({ reply, error }: PosAnswer): BillOutcome {
  const { ok, data, message, notFound } = parseApiResult(reply, error, FAILED);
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
  // These guests are meant, whatever else they have ordered since. What joins their bill is named with its amount.
  const seated = getOpenBills(source);
  const guests = seated.map(({ id }) => ({ id }));
  const joining = merging ? getOpenBills(picked) : [];
  const billsOfGuests = (floor: FnbTable[]) => billsAt(floor, source).filter(isAmong(guests));
  // A table that was taken out of use is not on the floor, and its guests still want to go on from it.
  const isOnFloor = (floor: FnbTable[]) => floor.some(({ id }) => `${id}` === `${source.id}`);
  const readBills = async () => {
    const floor = await readFloor();
    return floor && [...(isOnFloor(floor) ? billsOfGuests(floor) : seated), ...(merging ? billsAt(floor, picked) : [])];
  };
  const { now, isAsShown, isCalledOff } = await checkAsShown([...guests, ...joining], readBills, isAsked);
  if (isCalledOff) return CALLED_OFF;
  if (!now) return UNREAD;
  if (!isAsShown) return OUTDATED;

  const answer = await answerOf((done) =>
    merging
      ? mergeFnbTable(done, target(source.id), { from_table_id: picked.id })
      : moveFnbTable(done, target(source.id), { to_table_id: picked.id }),
  );
  if (!wentUnanswered(answer.error)) return outcomeOf(answer);

  const floor = await readFloor();
  if (!floor) return UNKNOWN;
  if (!merging) return billsAt(floor, picked).some(isAmong(guests)) ? DONE : UNKNOWN;
  // A colleague may have taken the others to a third table instead.
  const hasGrown = sumOf(billsOfGuests(floor), 'total_price') > sumOf(now.slice(0, guests.length), 'total_price');
  return hasGrown && !floor.flatMap(getOpenBills).some(isAmong(joining)) ? DONE : UNKNOWN;
}

/** Null where it could not be read. */
export async function readBill(id: number): Promise<{ bill?: PosOrder } | null> {
  const answer = await readOrders(oneOrderQuery({ sales_id: id }));
  return answer && { bill: answer.orders[0] };
}

const unitsOf = ({ sales_detail }: PosOrder) => sumOf(sales_detail ?? [], getLineQty);
const showsSplit = (before: PosOrder, after?: PosOrder) =>
  !!after && (Number(after.total_price) < Number(before.total_price) || unitsOf(after) < unitsOf(before));

/**
 * How each bill stood whose last split got no answer, and what that was. It outlasts the dialog: an even split that is sent
 * again is made again.
 */
const unanswered = new Map<number, { before: PosOrder; asked: string }>();

type Split = (
  bill: PosOrder & { id: number },
  request: SplitBillRequest | SplitEvenRequest,
  isAsked: () => boolean,
) => Promise<BillOutcome>;

const inTurn = createTurns();
/** A dialog can be closed over its request and opened again: the second split waits, and then finds the bill changed. */
export const splitBill: Split = (bill, ...asked) => inTurn(String(bill.id), () => split(bill, ...asked));

const split: Split = async (bill, request, isAsked) => {
  const { id } = bill;
  const asked = JSON.stringify('ways' in request ? request.ways : request.items);
  const done = () => {
    unanswered.delete(id);
    return DONE;
  };

  const earlier = unanswered.get(id);
  const { now, isAsShown, isCalledOff } = await checkAsShown([bill], () => readOrder(id), isAsked);
  if (isCalledOff) return CALLED_OFF;
  if (!now) return earlier ? UNKNOWN : UNREAD;
  // Somebody who sees the bill as that split left it means a new one.
  if (earlier && !showsSplit(earlier.before, bill) && showsSplit(earlier.before, now[0]))
    return earlier.asked === asked ? done() : OUTDATED;
  if (!isAsShown) return OUTDATED;

  const answer = await answerOf((told) =>
    'ways' in request ? splitSalesEven(told, target(id), request) : splitSales(told, target(id), request),
  );
  if (!wentUnanswered(answer.error)) {
    unanswered.delete(id);
    return outcomeOf(answer);
  }
  unanswered.set(id, { before: bill, asked });
  return showsSplit(bill, (await readBill(id))?.bill) ? done() : UNKNOWN;
};
