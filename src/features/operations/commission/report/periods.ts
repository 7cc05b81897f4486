import type { AppLocale } from '@/lib/texts';
import { addDays, type DayRange, formatDay, isIsoDay, presetRange, shopToday } from '@/lib/time/dates';
import type { CommissionPayout } from '../records';

export const PRESETS = ['last7', 'last30', 'thisMonth', 'lastMonth'] as const;
export type Preset = (typeof PRESETS)[number];

export const formatRange = ({ from, to }: DayRange, locale: AppLocale) => ({
  from: formatDay(from, locale),
  to: formatDay(to, locale),
});

export type PayoutChoice = 'lastMonth' | 'last7' | 'custom';

/** Returns null if the typed dates are invalid or the last day is not over yet. */
export function payoutDays(choice: PayoutChoice, customRange: DayRange, zone: string, now = Date.now()): DayRange | null {
  const today = shopToday(zone, now);
  if (choice === 'lastMonth') return presetRange(choice, zone, now);
  if (choice === 'last7') return { from: addDays(today, -7), to: addDays(today, -1) };
  const { from, to } = customRange;
  return isIsoDay(from) && isIsoDay(to) && from <= to && to < today ? { from, to } : null;
}

/** Returns the payouts that overlap these days, to warn the owner before a day is paid twice. */
export const payoutsWithin = ({ from, to }: DayRange, payouts: CommissionPayout[]) =>
  payouts.filter(({ period_from, period_to }) => period_from <= to && period_to >= from);
