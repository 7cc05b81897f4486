import type { AppLocale } from '../texts';
import { addDays, formatClock } from './dates';

/** A month is a text such as "2024-02". */
export const monthOf = (day: string): string => day.slice(0, 7);

export function addMonths(month: string, count: number): string {
  const first = new Date(`${month}-01`);
  first.setUTCMonth(first.getUTCMonth() + count);
  return monthOf(first.toISOString());
}

export const lastDayOf = (month: string): string => addDays(`${addMonths(month, 1)}-01`, -1);

/** Returns the title of a month: "Maret 2025". */
export const monthTitle = (month: string, locale: AppLocale): string => formatClock(new Date(`${month}-01`), 'MMMM YYYY', locale);

export type GridDay = { day: string; number: number; inMonth: boolean };

/** Returns the whole weeks of a month. The first and last week may contain days of the months before and after. */
export function monthGrid(month: string, weekStart: 'sunday' | 'monday' = 'sunday'): GridDay[][] {
  const first = `${month}-01`;
  const leadingDays = (new Date(first).getUTCDay() + (weekStart === 'monday' ? 6 : 0)) % 7;
  const weeks = Math.ceil((leadingDays + Number(lastDayOf(month).slice(8))) / 7);
  return Array.from({ length: weeks }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      const day = addDays(first, week * 7 + weekday - leadingDays);
      return { day, number: Number(day.slice(8)), inMonth: monthOf(day) === month };
    }),
  );
}
