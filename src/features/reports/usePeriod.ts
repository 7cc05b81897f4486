import { useState } from 'react';
import { periodRange, type ReportPeriod } from '@/lib/time/reportPeriod';

/** The period that a page shows, and its days. These stay as they are until a period is chosen, also past midnight. */
export function usePeriod<Key>(periods: ReportPeriod<Key>[], first: Key) {
  const buildPeriodFilters = (key: Key) => {
    const period = periods.find((one) => one.key === key) as ReportPeriod<Key>;
    return { period, range: periodRange(period.days) };
  };
  const [chosen, setChosen] = useState(() => buildPeriodFilters(first));
  return { ...chosen, choose: (key: Key) => setChosen(buildPeriodFilters(key)) };
}
