import { num } from '@/lib/numbers/number';
import { percentText } from '@/lib/numbers/quantity';
import { buildCsv, type CsvColumn, type CsvFile, safeCell } from '@/lib/text/csv';
import type { AppLocale } from '@/lib/texts';
import type { PrepTimeTotals, ProductPrepTimes, StationPrepTimes } from './api';

export function formatPrepDuration(value: unknown): string {
  if (value == null || !Number.isFinite(Number(value))) return '-';
  const seconds = Math.round(Number(value));
  return seconds < 60 ? `${seconds}s` : `${Math.floor(seconds / 60)}m ${String(seconds % 60).padStart(2, '0')}s`;
}

export const lateFigure = ({ late_tickets, late_pct }: PrepTimeTotals, locale: AppLocale): string =>
  late_pct == null ? String(num(late_tickets)) : `${num(late_tickets)} (${percentText(late_pct, locale)})`;

export const slowest = (products: ProductPrepTimes[]): ProductPrepTimes[] =>
  [...products].sort((a, b) => num(b.avg_total_seconds) - num(a.avg_total_seconds)).slice(0, 10);

const FIGURES = [
  'tickets',
  'items_done',
  'late_tickets',
  'avg_wait_seconds',
  'avg_prep_seconds',
  'avg_total_seconds',
  'p90_total_seconds',
] as const;

const COLUMNS: CsvColumn<StationPrepTimes>[] = [
  ['station', ({ name }) => safeCell(name)],
  ...FIGURES.map((figure): CsvColumn<StationPrepTimes> => [figure, (station) => station[figure]]),
];

export const prepTimesCsv = (stations: StationPrepTimes[], period: { date_from: string; date_to: string }): CsvFile => ({
  name: `kitchen-prep-times-${period.date_from}-${period.date_to}.csv`,
  text: buildCsv(COLUMNS, stations),
});
