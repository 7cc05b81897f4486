import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { useDay } from '@/kit/hooks/useDay';
import { useOrderGlobalStore } from '@/pos/data/placedOrders';
import { useUserStore } from '@/pos/data/session';
import { useDelayed } from '@/pos/data/useDelayed';
import { orderEventsOf, useLiveEvents } from '@/pos/data/useLiveEvents';
import { getPosOverviewReport } from './api';
import type { PosOverviewReport } from './heroFigures';

/** One order causes several events. */
const QUIET_MS = 600;

/**
 * The shop's figures of today: read when the tab is shown, and again after each order, whichever till takes it. If a read fails,
 * the last figures of the same day stay. `loading` lasts until the first response.
 */
export function useOverview(timeZone?: string) {
  const token = useUserStore(({ user }) => user.token);
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  const ownOrder = useOrderGlobalStore((store) => store.orderGlobal);
  const [events, setEvents] = useState(0);
  useLiveEvents(
    orderEventsOf(shopId),
    useDelayed(() => setEvents((count) => count + 1), QUIET_MS),
  );
  const day = useDay(timeZone);
  const [overview, setOverview] = useState<{ day: string; report: PosOverviewReport }>();
  const [loading, setLoading] = useState(true);
  const latest = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each order is a reason to read again
  const read = useCallback(() => {
    if (!token) return setLoading(false);
    const turn = ++latest.current;
    getPosOverviewReport(
      (report) => {
        if (report && turn === latest.current) setOverview({ day, report });
        setLoading(false);
      },
      { token },
    );
  }, [token, ownOrder, events, day]);
  useFocusEffect(read);
  return { overview: overview?.day === day ? overview.report : undefined, loading };
}
