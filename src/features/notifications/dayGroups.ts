import { t } from '@/core/i18n/translate';
import type { NotificationItem } from '@/core/notifications';
import type { AppLocale } from '@/lib/texts';
import { clockIn, DAY, dayOf, formatClock, HOUR, MINUTE, readInstant } from '@/lib/time/dates';
import '@/texts/notifications/notifications';

/** Returns the day of a time as a number, in the phone's time zone. The difference between two results is a number of days. */
const dayNumber = (instant: number): number => Date.parse(dayOf(clockIn(undefined, instant)!)) / DAY;

/** Returns a text such as "5 min ago". After seven days, returns the date. Returns an invalid time unchanged. */
export function formatRelativeTime(value: string | null | undefined, locale: AppLocale, now = Date.now()): string {
  const instant = readInstant(value);
  if (instant === undefined) return value ?? '';
  const [minutes, hours] = [MINUTE, HOUR].map((unit) => Math.round((now - instant) / unit));
  // Compare calendar days, as `getGroupLabel` does.
  const days = dayNumber(now) - dayNumber(instant);
  if (minutes < 1) return t(locale, 'notifications.justNow');
  if (minutes < 60) return t(locale, 'notifications.minutesAgo', { count: minutes });
  if (hours < 24 || days < 1) return t(locale, 'notifications.hoursAgo', { count: hours });
  if (days === 1) return t(locale, 'notifications.yesterday');
  if (days < 7) return t(locale, 'notifications.daysAgo', { count: days });
  return formatClock(clockIn(undefined, instant)!, locale === 'id' ? 'D MMM' : 'MMM D', locale);
}

export function getGroupLabel(value: string | null | undefined, locale: AppLocale, now = Date.now()): string {
  const instant = readInstant(value);
  if (instant === undefined) return t(locale, 'notifications.unknown');
  const days = dayNumber(now) - dayNumber(instant);
  if (days === 0) return t(locale, 'notifications.today');
  if (days === 1) return t(locale, 'notifications.yesterday');
  return t(locale, days < 7 ? 'notifications.thisWeek' : 'notifications.earlier');
}

export type DayGroup = { label: string; data: NotificationItem[] };

const ORDER = ['unknown', 'today', 'yesterday', 'thisWeek', 'earlier'];

/** Groups the notifications by their age, such as "Today" or "Earlier". Each group keeps the order of `rows`. */
export function groupByDay(rows: NotificationItem[], locale: AppLocale, now = Date.now()): DayGroup[] {
  const groups = ORDER.map((key): DayGroup => ({ label: t(locale, `notifications.${key}`), data: [] }));
  for (const row of rows) {
    const label = getGroupLabel(row.created_at, locale, now);
    groups.find((group) => group.label === label)?.data.push(row);
  }
  return groups.filter(({ data }) => data.length > 0);
}
