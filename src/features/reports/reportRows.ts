import { rowsOf } from '@/lib/net/responseBody';
import { sumOf } from '@/lib/numbers/number';
import { figureOf, type ReportOverview, type ReportRow } from './overviewApi';

export const valueIn = (row: ReportRow, ...fields: string[]): unknown => fields.map((field) => row[field]).find(Boolean);

export const textIn = (row: ReportRow, ...fields: string[]): string => String(valueIn(row, ...fields) ?? '').trim();

export const figureIn = (row: ReportRow, ...fields: string[]): number => figureOf(valueIn(row, ...fields));

/** Adds up one figure of each row: the first of these fields that is present, even if it is 0. */
export const totalOf = (rows: ReportRow[], ...fields: string[]): number =>
  sumOf(rows, (row) => figureOf(fields.map((field) => row[field]).find((value) => value != null)));

export type ChartDatum = { label: string; value: number; secondaryValue?: number };

export function createChartDatum(label: unknown, value: unknown, secondary?: unknown): ChartDatum {
  const datum = { label: String(label ?? '').trim() || '-', value: figureOf(value) };
  return secondary == null ? datum : { ...datum, secondaryValue: figureOf(secondary) };
}

/** Adds up the values of each label. The labels keep the order in which they first appear. */
export function sumsByLabel(data: ChartDatum[]): ChartDatum[] {
  const sums = new Map<string, number>();
  for (const { label, value } of data) sums.set(label, (sums.get(label) ?? 0) + value);
  return [...sums].map(([label, value]) => ({ label, value }));
}

export const sumsByName = (rows: ReportRow[], name: string, value: string): ChartDatum[] =>
  sumsByLabel(rows.map((row) => createChartDatum(textIn(row, name) || 'Unknown', row[value])));

type Kpi = keyof NonNullable<ReportOverview['kpis']>;
type List = Exclude<keyof ReportOverview, 'kpis' | 'charts'> | keyof NonNullable<ReportOverview['charts']>;

/** Reads a report. A missing figure is 0, and a missing list is empty. */
export function reportReader({ kpis, charts, ...lists }: ReportOverview) {
  const allLists: Partial<Record<List, ReportRow[] | null>> = { ...lists, ...charts };
  return {
    kpi: (name: Kpi): number => figureOf(kpis?.[name]),
    rows: (name: List): ReportRow[] => rowsOf(allLists[name]),
    count: (name: List): number => rowsOf(allLists[name]).length,
  };
}
export type ReportReader = ReturnType<typeof reportReader>;
