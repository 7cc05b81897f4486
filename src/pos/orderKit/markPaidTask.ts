import { pause } from '@/lib/time/pause';
import { readJson, updateJson } from '@/platform/storage/jsonStore';
import { backoffMs, classifyApiResult } from '@/pos/cart/apiResult';
import { dismissPosCartNotice, pushPosCartNotice, usePosCartStore } from '@/pos/cart/cartStore';
import { isPaidStatus } from '@/pos/data/orderRecord';
import { isInAnotherShop, onIdentityChange, signedInShop } from '@/pos/data/session';
import { oneOrderQuery, readOrders, sendStatus } from './orderCalls';

type Sale = { id: number; salesNo: string; shop: string };
type MarkPaidResult = { ok: boolean; message?: string };
type Listener = (salesId: number, result: MarkPaidResult) => void;

const TRIES = 5;
/** An earlier try got through, or a colleague was quicker. */
const ALREADY_PAID = /already\s+(PAID|ON-DELIVERY|DELIVERED)/i;

const tasks = new Map<number, Promise<MarkPaidResult>>();
const listeners = new Set<Listener>();
onIdentityChange(() => tasks.clear());

/** The sales that still have to be marked, on the device: cheap phones close the till at any moment. */
const KEY = 'pos_sales_to_mark_paid';
const salesIn = (stored: unknown): Sale[] => (Array.isArray(stored) ? stored : []);
const keep = (sale: Sale, isOwed: boolean) =>
  updateJson(KEY, (stored) =>
    salesIn(stored)
      .filter(({ id }) => id !== sale.id)
      .concat(isOwed ? sale : []),
  ).catch(() => {});

const sendPaid = (id: number) =>
  sendStatus(id, 'PAID').then(
    ({ reply, error }) => classifyApiResult(reply, error),
    (error) => classifyApiResult(null, error),
  );

/** Others may have paid or canceled it since. Null where that could not be read. */
async function isUnpaid(id: number): Promise<boolean | null> {
  const read = await readOrders(oneOrderQuery({ sales_id: id }));
  const order = read?.orders[0];
  return read && !!order && order.status !== 'CANCELED' && !isPaidStatus(order.status);
}

async function markPaid(sale: Sale, isLeft: boolean): Promise<MarkPaidResult> {
  const { id, shop } = sale;
  const end = (result: MarkPaidResult) => {
    keep(sale, false);
    return result;
  };
  keep(sale, true);
  let message: string | undefined;
  for (let attempt = 1; attempt <= TRIES && !isInAnotherShop(shop); attempt += 1) {
    const isOwed = isLeft ? await isUnpaid(id) : true;
    if (isOwed === false) return end({ ok: true });
    if (isOwed && !isInAnotherShop(shop)) {
      const outcome = await sendPaid(id);
      if (outcome.ok || ALREADY_PAID.test(outcome.message)) return end({ ok: true });
      message = outcome.message;
      if (outcome.kind !== 'network') return end({ ok: false, message });
    }
    await pause(backoffMs(attempt));
  }
  return { ok: false, message };
}

/** The next cashier of the order's shop may finish the job, or is told of it; another shop is neither asked nor told. */
async function run(sale: Sale, isLeft: boolean): Promise<MarkPaidResult> {
  const { id, salesNo, shop } = sale;
  const result = await markPaid(sale, isLeft);
  // An earlier try may have left one.
  for (const notice of usePosCartStore.getState().notices) if (notice.sales_id === id) dismissPosCartNotice(notice.id);
  if (!result.ok) {
    const reason = result.message ? ` (${result.message})` : '';
    const message = `Order ${salesNo || `#${id}`} was placed but not marked paid${reason}. Open it from Transactions and tap Paid.`;
    pushPosCartNotice({ kind: 'order', sales_id: id, message }, shop);
  }
  for (const listener of [...listeners]) {
    try {
      listener(id, result);
    } catch {
      // One listener's trouble is not that of the others.
    }
  }
  return result;
}

/**
 * Marks a cash sale as paid while the cashier goes on. Once for each sale: asked again, it answers with the first task.
 * One that `isLeft` from before is looked at first.
 */
export function markOrderPaidInBackground(
  salesId?: number | string | null,
  { salesNo = '', shop = signedInShop(), isLeft = false } = {},
): Promise<MarkPaidResult> {
  const id = Number(salesId);
  if (!id) return Promise.resolve({ ok: false });
  const task = tasks.get(id) ?? run({ id, salesNo, shop }, isLeft);
  tasks.set(id, task);
  return task;
}

export const readSalesToMark = async () => salesIn(await readJson(KEY).catch(() => null));

export const getMarkPaidTask = (salesId?: number | string | null) => tasks.get(Number(salesId));

/** Hears of every task that ends; an order's page awaits its own by `getMarkPaidTask`. Returns the way to stop. */
export function subscribePostSale(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
