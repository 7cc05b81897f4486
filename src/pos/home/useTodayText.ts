import { useDay } from '@/kit/hooks/useDay';
import type { AppLocale } from '@/lib/texts';
import { clockIn, formatClock } from '@/lib/time/dates';

const PATTERN: Record<AppLocale, string> = { id: 'ddd, D MMM', en: 'ddd, MMM D' };

/** Returns today's date in the device's time zone, such as "Thu, Dec 17" or "Kam, 17 Des". */
export function useTodayText(language: AppLocale = 'en'): string {
  // Re-renders at midnight.
  useDay();
  return formatClock(clockIn(undefined, Date.now())!, PATTERN[language], language);
}
