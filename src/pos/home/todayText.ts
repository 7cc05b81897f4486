import type { AppLocale } from '@/lib/texts';
import { clockIn, formatClock } from '@/lib/time/dates';

const PATTERN: Record<AppLocale, string> = { id: 'ddd, D MMM', en: 'ddd, MMM D' };

/** "Thu, Dec 17" or "Kam, 17 Des", by the device's own clock. */
export const todayText = (language: AppLocale = 'en', now = Date.now()): string =>
  formatClock(clockIn(undefined, now)!, PATTERN[language], language);
