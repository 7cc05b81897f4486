import { pause } from '@/lib/time/pause';
import { backoffMs, classifyApiResult } from '@/pos/cart/apiResult';
import { pushPosCartNotice } from '@/pos/cart/cartStore';
import { isInAnotherShop, onIdentityChange, signedInShop } from '@/pos/data/stores';
import { sendStatus } from './orderCalls';

type MarkPaidResult = { ok: boolean; message?: string };
type Listener = (salesId: number, result: MarkPaidResult) => void;

const TRIES = 5;
/** An earlier try got through, or a colleague was quicker. */
const ALREADY_PAID = /already\s+(PAID|ON-DELIVERY|DELIVERED)/i;

const tasks = new Map<number, Promise<MarkPaidResult>>();
const listeners = new Set<Listener>();
onIdentityChange(() => tasks.clear());

const sendPaid = (id: number) =>
  sendStatus(id, 'PAID').then(
    ({ reply, error }) => classifyApiResult(reply, error),
    (error) => classifyApiResult(null, error),
  );

async function markPaid(id: number, shop: string): Promise<MarkPaidResult> {
  let message: string | undefined;
  for (let attempt = 1; attempt <= TRIES && !isInAnotherShop(shop); attempt += 1) {
    const outcome = await sendPaid(id);
    if (outcome.ok || ALREADY_PAID.test(outcome.message)) return { ok: true };
    message = outcome.message;
    if (outcome.kind !== 'network') break;
    await pause(backoffMs(attempt));
  }
  return { ok: false, message };
}

/** The next cashier of the order's shop may finish the job, or is told of it; another shop is neither asked nor told. */
async function run(id: number, salesNo: string, shop: string): Promise<MarkPaidResult> {
  const result = await markPaid(id, shop);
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

/** Marks a cash sale as paid while the cashier goes on. Once for each sale: asked again, it answers with the first task. */
export function markOrderPaidInBackground(
  salesId?: number | string | null,
  { salesNo = '', shop = signedInShop() } = {},
): Promise<MarkPaidResult> {
  const id = Number(salesId);
  if (!id) return Promise.resolve({ ok: false });
  const task = tasks.get(id) ?? run(id, salesNo, shop);
  tasks.set(id, task);
  return task;
}

export const getMarkPaidTask = (salesId?: number | string | null) => tasks.get(Number(salesId));

/** Hears of every task that ends. Returns the way to stop. */
export function subscribePostSale(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
