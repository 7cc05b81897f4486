import { rowsOf } from '@/lib/net/reply';
import { sumOf } from '@/lib/numbers/number';
import { figureOf, type ReportOverview, type ReportRow } from './overviewApi';

/** What a row holds in the first of these fields that is not empty or 0. */
export const valueIn = (row: ReportRow, ...fields: string[]): unknown => fields.map((field) => row[field]).find(Boolean);

export const textIn = (row: ReportRow, ...fields: string[]): string => String(valueIn(row, ...fields) ?? '').trim();

export const figureIn = (row: ReportRow, ...fields: string[]): number => figureOf(valueIn(row, ...fields));

/** Adds up the first of these fields that each row has, be it 0. */
export const totalOf = (rows: ReportRow[], ...fields: string[]): number =>
  sumOf(rows, (row) => figureOf(fields.map((field) => row[field]).find((value) => value != null)));

export type ChartDatum = { label: string; value: number; secondaryValue?: number };

export function createChartDatum(label: unknown, value: unknown, secondary?: unknown): ChartDatum {
  const datum = { label: String(label ?? '').trim() || '-', value: figureOf(value) };
  return secondary == null ? datum : { ...datum, secondaryValue: figureOf(secondary) };
}

/** A datum for each name in a list, with the sum of its rows, in the order in which the names first come. */
export function sumsByName(rows: ReportRow[], name: string, value: string): ChartDatum[] {
  const sums = new Map<string, number>();
  for (const row of rows) {
    const group = textIn(row, name) || 'Unknown';
    sums.set(group, (sums.get(group) ?? 0) + figureOf(row[value]));
  }
  return [...sums].map(([label, sum]) => createChartDatum(label, sum));
}

type Kpi = keyof NonNullable<ReportOverview['kpis']>;
type List = Exclude<keyof ReportOverview, 'kpis' | 'charts'> | keyof NonNullable<ReportOverview['charts']>;

/** A report to read from, where nothing is missing. */
export function reading({ kpis, charts, ...lists }: ReportOverview) {
  const all: Partial<Record<List, ReportRow[] | null>> = { ...lists, ...charts };
  return {
    kpi: (name: Kpi): number => figureOf(kpis?.[name]),
    rows: (name: List): ReportRow[] => rowsOf(all[name]),
    count: (name: List): number => rowsOf(all[name]).length,
  };
}
export type Reading = ReturnType<typeof reading>;
