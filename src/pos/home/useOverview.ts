/*
 * Reads the shop's overview report while a user is signed in, and hands it on only as long as it
 * belongs to the current day. Order events raise a counter after a delay, and this counter and the
 * day form the key for a re-read.
 */
import { useCallback, useState } from 'react';
import { useDay } from '@/kit/hooks/useDay';
import { todayInZone } from '@/lib/time/dates';
import type { PosCallback } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { useDelayed } from '@/pos/data/useDelayed';
import { useOrderChanges } from '@/pos/data/useOrderChanges';
import { useRead } from '@/pos/data/useRead';
import { getPosOverviewReport } from './api';
import type { PosOverviewReport } from './heroFigures';

/** Wait this long after an event before a re-read, because one order causes several events. */
const REREAD_DELAY_MS = 600;

/** Returns the shop's figures of today. */
export function useOverview(timeZone?: string) {
  const signedIn = useUserStore(({ user }) => !!user.token);
  const [changes, setChanges] = useState(0);
  useOrderChanges(useDelayed(() => setChanges((count) => count + 1), REREAD_DELAY_MS));
  const today = useDay(timeZone);
  const read = useCallback(
    (done: PosCallback<{ day: string; report: PosOverviewReport }>) => {
      // Taken when the request starts. A report that was requested before midnight and arrives
      // after it keeps the old day, so the last line of the hook withholds it.
      const day = todayInZone(timeZone);
      // Read from the store at the time of the request, so `read` changes only with the time zone.
      const { token } = useUserStore.getState().user;
      getPosOverviewReport(
        (report, response, error) => done(report && { day, report }, response && { status: response.status }, error),
        {
          token,
        },
      );
    },
    [timeZone],
  );
  const { data, loading } = useRead(signedIn ? read : null, { onFocus: true, rereadKey: `${today} ${changes}` });
  return { overview: data?.day === today ? data.report : undefined, loading };
}
