import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { clockIn, DAY, todayInZone, wibClock } from '@/lib/time/dates';

/** Returns today's date in `timeZone`, by default in the phone's time zone. */
export function useDay(timeZone?: string): string {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const updateNow = () => setNow(Date.now());
    const clock = clockIn(timeZone, now) ?? wibClock(now);
    // Wait until midnight in the time zone of `clock`.
    const timer = setTimeout(updateNow, now + DAY - (clock.getTime() % DAY) - Date.now());
    // Timers stop while the phone sleeps, so check the time again when the user returns to the app.
    const listener = AppState.addEventListener('change', updateNow);
    return () => {
      clearTimeout(timer);
      listener.remove();
    };
  }, [now, timeZone]);
  return todayInZone(timeZone, now);
}
