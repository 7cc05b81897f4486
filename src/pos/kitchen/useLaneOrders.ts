import { useCallback, useEffect, useRef, useState } from 'react';
import type { PosOrder, SaleStatus } from '@/pos/data/orderRecord';
import { useOrderGlobalStore } from '@/pos/data/placedOrders';
import { wasDone } from '@/pos/data/refusal';
import { useUserStore } from '@/pos/data/session';
import { orderEventsOf, useLiveEvents } from '@/pos/data/useLiveEvents';
import { checkAsShown, tellChanged } from '@/pos/orderKit/asShown';
import { readOrder, readOrders, sendStatus } from '@/pos/orderKit/orderCalls';
import { withoutRefunded } from '@/pos/orderKit/orderStatus';

/** Apart, or those that are ready would push the ones that still wait off the board. */
const QUERIES = ['PAID,ON-DELIVERY', 'DELIVERED'].map((statuses) => `limit=100&page=1&sales.status:in=${statuses}&`);

/** The newest paid orders, and the way to move one of them at a time to the next lane. */
export function useLaneOrders() {
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  const marker = useOrderGlobalStore(({ orderGlobal }) => orderGlobal);
  const [list, setList] = useState({ orders: [] as PosOrder[], loading: true, failed: false });
  const [movingId, setMovingId] = useState<number>();

  const latest = useRef(0);
  const load = useCallback(async () => {
    const turn = ++latest.current;
    setList((before) => ({ ...before, loading: true }));
    const answers = await Promise.all(QUERIES.map((query) => readOrders(query)));
    if (turn !== latest.current) return;
    const failed = answers.includes(null);
    // One that has moved on between the two is in both.
    const read = new Map(answers.flatMap((answer) => answer?.orders ?? []).map((order) => [order.id, withoutRefunded(order)]));
    setList(({ orders }) => ({ orders: failed ? orders : [...read.values()], loading: false, failed }));
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the marker changes with each order that this till places
  useEffect(() => void load(), [load, marker]);
  useLiveEvents(orderEventsOf(shopId), load);

  async function move(shown: PosOrder, status: SaleStatus) {
    const id = shown.id!;
    setMovingId(id);
    const { now, isAsShown } = await checkAsShown([{ status: shown.status }], () => readOrder(id));
    const answer = isAsShown ? await sendStatus(id, status) : undefined;
    setMovingId(undefined);
    if (now?.[0] && !isAsShown) tellChanged(shown, now[0]);
    // It may have gone through, or another till was quicker.
    if (!answer || !wasDone(answer)) return load();
    setList((before) => ({ ...before, orders: before.orders.map((order) => (order.id === id ? { ...order, status } : order)) }));
  }

  return { ...list, load, movingId, move };
}
