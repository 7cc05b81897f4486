import { useEffect, useState } from 'react';
import type { AppLocale } from '@/lib/texts';
import { clockIn, formatClock } from '@/lib/time/dates';

const PATTERN: Record<AppLocale, string> = { id: 'dddd, D MMMM', en: 'dddd, MMMM D' };

/** Today by the phone's own clock, as a header writes it: "Kamis, 17 Desember". Turns over at midnight. */
export function useToday(locale: AppLocale): string {
  const [now, setNow] = useState(Date.now);
  const clock = clockIn(undefined, now)!;
  // Where the clock was set back meanwhile, the timer ends before midnight: then it waits for the rest.
  useEffect(() => {
    const midnight = new Date(now).setHours(24, 0, 0, 0);
    const timer = setTimeout(() => setNow(Date.now()), midnight - Date.now());
    return () => clearTimeout(timer);
  }, [now]);
  return formatClock(clock, PATTERN[locale], locale);
}
