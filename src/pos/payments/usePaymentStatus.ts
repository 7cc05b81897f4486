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
  const [openedAt] = useState(() => performance.now());

  // Each payment status gets a number, so that a late response cannot replace a newer status.
  const updateNumbers = useRef({ latest: 0, shown: 0 }).current;
  const showStatus = useCallback(
    (updateNumber: number, newStatus?: string | null) => {
      if (!newStatus || updateNumber < updateNumbers.shown) return;
      updateNumbers.shown = updateNumber;
      setStatus(newStatus);
    },
    [updateNumbers],
  );
  const checkOrderStatus = useCallback(async () => {
    if (!sales_id) return;
    const updateNumber = ++updateNumbers.latest;
    const result = await readOrders(oneOrderQuery({ sales_id }));
    showStatus(updateNumber, result?.orders[0]?.status);
  }, [sales_id, showStatus, updateNumbers]);

  const unpaidSalesId = isPaymentSettled(status) ? undefined : sales_id;
  useOrderEvents(unpaidSalesId, (change) =>
    change?.status ? showStatus(++updateNumbers.latest, change.status) : checkOrderStatus(),
  );
  useEffect(() => {
    if (!unpaidSalesId) return;
    let polling = true;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const scheduleCheck = () => {
      const delay = nextPaymentPollDelay(performance.now() - openedAt);
      if (polling && delay !== null) timer = setTimeout(() => checkOrderStatus().then(scheduleCheck), delay);
    };
    scheduleCheck();
    return () => {
      polling = false;
      clearTimeout(timer);
    };
  }, [unpaidSalesId, openedAt, checkOrderStatus]);

  return { status, checkOrderStatus };
}
