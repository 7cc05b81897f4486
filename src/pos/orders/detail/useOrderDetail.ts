import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { PosAlerts } from '@/pos/data/alerts';
import type { PosOrder, SaleStatus } from '@/pos/data/orderRecord';
import { wasDone, wentUnanswered } from '@/pos/data/refusal';
import { getMarkPaidTask } from '@/pos/orderKit/markPaidTask';
import { type OrderRef, oneOrderQuery, readOrders, sendStatus } from '@/pos/orderKit/orderCalls';
import { useOrderEvents } from '@/pos/orderKit/useOrderEvents';

export type MarkPaidState = 'pending' | 'done' | 'failed' | null;
type Reading = { order: PosOrder; read: 'loading' | 'answered' | 'failed' };

/** A page gets the focus as it opens, too: that is no reason to read twice. */
const JUST_OPENED = 2000;

/** One order, kept up to date while its page is open, and the way to move it on. */
export function useOrderDetail(ref: OrderRef, isBeingMarked: boolean) {
  const navigation = useNavigation();
  const [{ order, read }, setReading] = useState<Reading>({ order: {}, read: 'loading' });
  const salesId = Number(ref.sales_id) || order.id;
  const query = oneOrderQuery(ref);

  const reads = useRef({ started: 0, shown: 0 }).current;
  const fetchOrders = useCallback(async () => {
    const turn = ++reads.started;
    setReading((now) => (now.read === 'failed' ? { ...now, read: 'loading' } : now));
    const answer = await readOrders(query);
    const found = answer?.orders[0];
    // An overtaken reply could make a paid order look unpaid again.
    if (turn < reads.shown) return found;
    if (found) reads.shown = turn;
    setReading((now) => ({ order: found ?? now.order, read: answer ? 'answered' : 'failed' }));
    return found;
  }, [query, reads]);

  useEffect(() => {
    fetchOrders();
    const opened = performance.now();
    return navigation.addListener('focus', () => {
      if (performance.now() - opened >= JUST_OPENED) fetchOrders();
    });
  }, [navigation, fetchOrders]);
  useOrderEvents(salesId, fetchOrders);

  const task = isBeingMarked ? getMarkPaidTask(salesId) : undefined;
  const [marked, setMarked] = useState<MarkPaidState>('pending');
  useEffect(() => {
    let open = true;
    task?.then(({ ok }) => {
      if (!open) return;
      setMarked(ok ? 'done' : 'failed');
      fetchOrders();
    });
    return () => {
      open = false;
    };
  }, [task, fetchOrders]);

  const [pendingStatus, setPendingStatus] = useState<SaleStatus>();
  const changing = useRef(false);
  async function changeStatus(status: SaleStatus) {
    if (changing.current || !salesId) return;
    changing.current = true;
    setPendingStatus(status);
    const answer = await sendStatus(salesId, status);
    const { reply, error } = answer;
    // It stands, even if the read that follows is lost.
    if (wasDone(answer)) reads.shown = ++reads.started;
    const after = await fetchOrders();
    changing.current = false;
    setPendingStatus(undefined);
    if (after?.status === status) return;
    if (wentUnanswered(error))
      PosAlerts.info('The change may have gone through. Check the order before you try again.', 'No answer from the server');
    else if (!wasDone(answer)) PosAlerts.error(PosAlerts.apiErrorMessage(reply, error));
    else if (!after) setReading((now) => ({ ...now, order: { ...now.order, status } }));
  }

  return { order, read, fetchOrders, markPaidState: task ? marked : null, pendingStatus, changeStatus };
}
