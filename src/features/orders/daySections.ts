import type { AppLocale } from '@/lib/texts';
import { dayOf, daysBetween } from '@/lib/time/dates';
import { formatSaleDay, saleClock } from './format';
import type { SaleRecord } from './records';

const UNKNOWN_DAY = 'unknown-date';
const UNKNOWN = { id: 'Tanggal tidak diketahui', en: 'Unknown date' };
const DAYS_AGO = [
  { id: 'Hari ini', en: 'Today' },
  { id: 'Kemarin', en: 'Yesterday' },
];

export function getSectionLabel(day: string, today: string, locale: AppLocale): string {
  if (day === UNKNOWN_DAY) return UNKNOWN[locale];
  return DAYS_AGO[daysBetween(day, today)]?.[locale] ?? formatSaleDay(new Date(day));
}

/** Groups the orders by day and keeps their sequence. Leaves out orders whose status is not in `statuses`. */
export function daySections(rows: readonly SaleRecord[], statuses?: readonly string[]): [day: string, rows: SaleRecord[]][] {
  const days = new Map<string, SaleRecord[]>();
  for (const row of rows) {
    if (statuses && !statuses.includes(String(row.status).toUpperCase())) continue;
    const clock = saleClock(row.created_at);
    const day = clock ? dayOf(clock) : UNKNOWN_DAY;
    if (!days.get(day)?.push(row)) days.set(day, [row]);
  }
  return [...days];
}
