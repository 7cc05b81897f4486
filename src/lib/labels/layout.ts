/*
 * Completes a label template whose fields may be missing or typed as text, and turns the result
 * into inline CSS and HTML for printing. The layout with its defaults is the base: the capacity
 * and the empty cells are calculated from it, and the CSS builders take it as their input. Copies
 * are limited before a job is expanded into single labels. On sheets, the cells refer to items by
 * index, so the order of the items must match the order used when the pages were laid out.
 */
import { rowsOf } from '@/lib/net/responseBody';
import { clamp } from '../numbers/number';
import { type LabelLayout, type LabelRenderData, type LabelTemplate, MAX_LABELS } from './records';

/**
 * `Number(null)` would be 0, so a missing value is turned into NaN first and gives undefined. The
 * text "12" gives 12.
 */
const toFiniteNumber = (value: unknown) => (Number.isFinite(Number(value ?? Number.NaN)) ? Number(value) : undefined);

/** Returns the numbers in `values`. Replaces a number that is missing or 0 by its default. */
const numbersOr = <Name extends string>(
  values: NoInfer<Partial<Record<Name, unknown>>> | undefined,
  defaults: Record<Name, number>,
) =>
  Object.fromEntries(
    Object.entries<number>(defaults).map(([name, value]) => [name, toFiniteNumber(values?.[name as Name]) || value]),
  ) as Record<Name, number>;

/** Converts all sizes to numbers, because a text could add HTML to the printed page. */
export const layoutOf = (template?: Partial<LabelTemplate>): LabelLayout => ({
  ...numbersOr(template, { columns: 1, rows: 1, name_max_lines: 2 }),
  label: numbersOr(template?.label, { width_mm: 50.8, height_mm: 25.4 }),
  page: numbersOr(template?.page, { width_mm: 210, height_mm: 297 }),
  margins_mm: numbersOr(template?.margins_mm, { top: 0, right: 0, bottom: 0, left: 0 }),
  gap_mm: numbersOr(template?.gap_mm, { column: 0, row: 0 }),
  padding_mm: toFiniteNumber(template?.padding_mm) ?? 2,
  zones: Array.isArray(template?.zones) ? template.zones.map(String) : ['name', 'variant', 'barcode', 'price'],
  fonts: numbersOr(template?.fonts, { name_pt: 9, variant_pt: 8, price_pt: 14, barcode_text_pt: 7, sku_pt: 7, shop_pt: 6 }),
  barcode: {
    ...numbersOr(template?.barcode, { height_mm: 12 }),
    quiet_zone_mm: toFiniteNumber(template?.barcode?.quiet_zone_mm) ?? 2,
    show_text: template?.barcode?.show_text !== false,
  },
});

export const isSheet = (template?: LabelTemplate): boolean => template?.kind === 'SHEET';

/**
 * A template with 3 columns and 8 rows holds 24 labels. A missing count is taken as 1, so no
 * template at all gives 1.
 */
export function capacityOf(template?: LabelTemplate): number {
  const { columns, rows } = layoutOf(template);
  return columns * rows;
}

/**
 * Rounds down before limiting: 2.7 becomes 2, 0 becomes 1, and 900 becomes 500. A value that is no
 * finite number counts as one copy.
 */
export const clampCopies = (value: unknown): number => clamp(Math.floor(toFiniteNumber(value) ?? 1), 1, MAX_LABELS);

/** Returns a list that contains each item once for each of its copies. */
export const expandLabels = <Item extends { copies?: unknown }>(job?: { items?: Item[] } | null): Item[] =>
  rowsOf(job?.items).flatMap((item) => Array<Item>(clampCopies(item.copies)).fill(item));

/** Removes rounding errors from a calculated size: 0.1 + 0.2 is 0.30000000000000004. */
export const tidy = (size: number): number => Number(size.toFixed(4));

export const sizeCss = ({ width_mm, height_mm }: LabelLayout['label']): string => `width:${width_mm}mm;height:${height_mm}mm`;

/**
 * With `border-box`, the margins lie inside the page size. Otherwise, a 210 mm page with margins
 * of 10 mm would become 230 mm wide.
 */
export const pageCss = (page: LabelLayout['page'], { top, right, bottom, left }: LabelLayout['margins_mm']): string =>
  `${sizeCss(page)};padding:${top}mm ${right}mm ${bottom}mm ${left}mm;box-sizing:border-box`;

/**
 * Only the number of columns is fixed. Rows are added as the cells need them, each as high as a
 * label.
 */
export const sheetCss = ({ page, margins_mm, columns, label, gap_mm }: LabelLayout): string =>
  `${pageCss(page, margins_mm)};display:grid;grid-template-columns:repeat(${columns},${label.width_mm}mm);` +
  `grid-auto-rows:${label.height_mm}mm;column-gap:${gap_mm.column}mm;row-gap:${gap_mm.row}mm;align-content:start`;

/** Returns the HTML of each sheet. A cell without an item becomes an empty label. */
export function sheetsHtml(
  { template, items, pages }: LabelRenderData,
  drawLabel: (item: LabelRenderData['items'][number]) => string,
) {
  // Each label is drawn once, however many cells show it.
  const labels = rowsOf(items).map(drawLabel);
  const emptyLabel = `<div style="${sizeCss(layoutOf(template).label)}"></div>`;
  // Tests the type because index 0 is a valid cell. A null or an index without a label still fills
  // its place, so that the labels after it do not move.
  return (pages ?? []).map((cells) => cells.map((cell) => (typeof cell === 'number' && labels[cell]) || emptyLabel).join(''));
}
