import { dayOf } from './dates';

/** The periods that every report offers. */
const PERIODS = [
  { days: 1, label: { id: 'Hari ini', en: 'Today' } },
  { days: 7, label: { id: '7 hari', en: '7 days' } },
  { days: 30, label: { id: '30 hari', en: '30 days' } },
  { days: 365, label: { id: 'Tahun', en: 'Year' } },
];

export type ReportPeriod<Key> = (typeof PERIODS)[number] & { key: Key };

/** The periods, shortest first, under the names that a page has for them. */
export const reportPeriods = <const Key extends string>(...keys: [Key, Key, Key, Key]): ReportPeriod<Key>[] =>
  keys.map((key, i) => ({ key, ...PERIODS[i] }));

/**
 * The first and the last day of a period that ends now, both included. The back end is asked for its overview by the date in
 * UTC, so before seven in the morning in Jakarta "today" is still yesterday.
 */
export function periodRange(days: number, now = new Date()): { start_date: string; end_date: string } {
  const start = new Date(now);
  start.setDate(start.getDate() + 1 - days);
  return { start_date: dayOf(start), end_date: dayOf(now) };
}
