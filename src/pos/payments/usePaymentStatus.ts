import { useCallback, useEffect, useRef, useState } from 'react';
import type { PosOrder } from '@/pos/data/orderRecord';
import { isPaymentSettled, nextPaymentPollDelay } from '@/pos/data/payment';
import { useUserStore } from '@/pos/data/session';
import { oneOrderQuery, readOrders } from '@/pos/orderKit/orderCalls';
import { useOrderEvents } from '@/pos/orderKit/useOrderEvents';

/** Follows the status of an order until it is paid or closed. Also polls, because events from the back end may be lost. */
export function usePaymentStatus(order: PosOrder) {
  const signedIn = useUserStore(({ user }) => !!user.token);
  const sales_id = signedIn ? order.id : undefined;
  const [status, setStatus] = useState(order.status || 'PAYMENT-WAITING');
  const [opened] = useState(() => performance.now());

  // Numbers each status when it is requested or received. An outdated status could make a paid order look unpaid again.
  const turns = useRef({ given: 0, shown: 0 }).current;
  const show = useCallback(
    (turn: number, news?: string | null) => {
      if (!news || turn < turns.shown) return;
      turns.shown = turn;
      setStatus(news);
    },
    [turns],
  );
  const checkOrderStatus = useCallback(async () => {
    if (!sales_id) return;
    const turn = ++turns.given;
    show(turn, (await readOrders(oneOrderQuery({ sales_id })))?.orders[0]?.status);
  }, [sales_id, show, turns]);

  const awaited = isPaymentSettled(status) ? undefined : sales_id;
  useOrderEvents(awaited, (change) => (change?.status ? show(++turns.given, change.status) : checkOrderStatus()));
  useEffect(() => {
    if (!awaited) return;
    let polling = true;
    let wait: ReturnType<typeof setTimeout> | undefined;
    const waitAndAsk = () => {
      const delay = nextPaymentPollDelay(performance.now() - opened);
      if (polling && delay !== null) wait = setTimeout(() => checkOrderStatus().then(waitAndAsk), delay);
    };
    waitAndAsk();
    return () => {
      polling = false;
      clearTimeout(wait);
    };
  }, [awaited, opened, checkOrderStatus]);

  return { status, checkOrderStatus };
}
