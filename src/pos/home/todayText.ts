import { clockIn, formatClock } from '@/lib/dates';

/** "Thu, Dec 17", by the device's own clock. */
export const todayText = (now = Date.now()): string => formatClock(clockIn(undefined, now)!, 'ddd, MMM D', 'en');
