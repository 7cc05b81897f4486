import { addDays, localDate } from './dates';

/** The periods on the home page and in many reports. */
const PERIODS = [
  { days: 1, label: { id: 'Hari ini', en: 'Today' } },
  { days: 7, label: { id: '7 hari', en: '7 days' } },
  { days: 30, label: { id: '30 hari', en: '30 days' } },
  { days: 365, label: { id: 'Tahun', en: 'Year' } },
];

export type ReportPeriod<Key> = (typeof PERIODS)[number] & { key: Key };

/** Returns the periods, shortest first, with the keys that a page uses for them. */
export const reportPeriods = <const Key extends string>(...keys: [Key, Key, Key, Key]): ReportPeriod<Key>[] =>
  keys.map((key, i) => ({ key, ...PERIODS[i] }));

/** Returns the first and the last day of a period. Both are included. */
export const periodRange = (days: number, end_date = localDate()) => ({ start_date: addDays(end_date, 1 - days), end_date });
