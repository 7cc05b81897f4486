/*
 * Prepares the referral reports for display and export without any requests or state. `funnelRows`
 * makes a text and a bar width for each stage, and `topReferrersFile` makes the name and content
 * of the CSV file.
 */
import { num } from '@/lib/numbers/number';
import { buildCsv, type CsvColumn, type CsvFile, safeCell } from '@/lib/text/csv';
import type { AppLocale } from '@/lib/texts';
import type { DayRange } from '@/lib/time/dates';
import type { Funnel, TopReferrer } from './records';

/**
 * The second name is the rate that leads to the stage. The first two stages have none and show
 * just a count.
 */
const STAGES = [
  ['shared'],
  ['visits'],
  ['registered', 'visit_to_registered'],
  ['ordered', 'registered_to_ordered'],
  ['rewarded', 'ordered_to_rewarded'],
] as const;

/** The shortest bar, in percent of the width, so that small numbers are visible. */
const LEAST_BAR = 3;

export function funnelRows(funnel: Funnel | null | undefined, locale: AppLocale) {
  // At least 1, so that a funnel of zeros does not divide by zero.
  const largest = Math.max(1, ...STAGES.map(([stage]) => num(funnel?.[stage])));
  return STAGES.map(([stage, rateName]) => {
    const count = num(funnel?.[stage]);
    // A rate of 0 must stay apart from a missing one: 0 gives "0 · 0%", while null gives "0".
    const rate = rateName && funnel?.rates?.[rateName];
    const percent = locale === 'id' ? String(rate).replace('.', ',') : rate;
    return {
      stage,
      figure: rate == null ? String(count) : `${count} · ${percent}%`,
      width: count > 0 ? Math.max(LEAST_BAR, Math.round((count * 100) / largest)) : 0,
    };
  });
}

/**
 * These names are both the column titles and the properties of a row, in the order of the file.
 */
const FIGURES = ['invited', 'ordered', 'rewarded', 'revenue', 'reward_cost'] as const;

const COLUMNS: CsvColumn<TopReferrer>[] = [
  ['name', ({ name }) => safeCell(name)],
  ['code', ({ code }) => code],
  ...FIGURES.map((figure): CsvColumn<TopReferrer> => [figure, (row) => row[figure]]),
];

export const topReferrersFile = (rows: TopReferrer[], range: DayRange | null): CsvFile => ({
  name: `referral-top-referrers-${range?.from ?? 'all'}.csv`,
  text: buildCsv(COLUMNS, rows),
});
