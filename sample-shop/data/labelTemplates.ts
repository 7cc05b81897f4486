/*
 * Defines the sample label layouts as plain data. `LOW` and `TALL` hold shared text settings, `A4`
 * the shared sheet, and `bars` builds the barcode part. Each template spreads these parts into one
 * object, so a later key replaces an earlier one.
 */
import type { LabelTemplate } from '@/lib/labels/records';

const ZONES = ['name', 'variant', 'barcode', 'price'];
/**
 * With 3 columns, the widths must add up to the page: 2 × 7.25 + 3 × 63.5 + 2 × 2.5 = 210 mm.
 */
const A4 = { kind: 'SHEET', page: { width_mm: 210, height_mm: 297 }, columns: 3, gap_mm: { column: 2.5, row: 0 } };

/** The layout of low labels. If a label is one inch high, the name gets only one line, so that everything else fits. */
const LOW = {
  zones: ZONES,
  padding_mm: 1.5,
  name_max_lines: 1,
  fonts: { name_pt: 7, variant_pt: 6, price_pt: 9, barcode_text_pt: 6, sku_pt: 5, shop_pt: 5 },
};
const TALL = {
  zones: ZONES,
  padding_mm: 2,
  name_max_lines: 2,
  fonts: { name_pt: 8, variant_pt: 7, price_pt: 11, barcode_text_pt: 6, sku_pt: 6, shop_pt: 6 },
};
const bars = (height_mm: number, quiet_zone_mm: number) => ({ barcode: { height_mm, quiet_zone_mm, show_text: true } });

/**
 * The order of keys matters: `roll_40x30mm` sets `name_max_lines: 2` after `...LOW`, otherwise it
 * would stay 1. On the sheets, margins and rows fill the page height: 2 × 12.9 + 8 × 33.9 = 297
 * mm.
 */
export const LABEL_TEMPLATES: LabelTemplate[] = [
  { id: 'roll_2x1in', name: 'Roll 2 x 1 in', kind: 'ROLL', label: { width_mm: 50.8, height_mm: 25.4 }, ...LOW, ...bars(7.5, 5) },
  {
    id: 'roll_40x30mm',
    name: 'Roll 40 x 30 mm',
    kind: 'ROLL',
    label: { width_mm: 40, height_mm: 30 },
    ...LOW,
    name_max_lines: 2,
    ...bars(9, 3),
  },
  {
    id: 'thermal_58mm',
    name: 'Thermal 58 mm',
    kind: 'ROLL',
    label: { width_mm: 48, height_mm: 36 },
    margins_mm: { top: 2, right: 5, bottom: 2, left: 5 },
    ...TALL,
    ...bars(11, 4),
  },
  {
    id: 'a4_3x8',
    name: 'A4 3 x 8',
    ...A4,
    rows: 8,
    label: { width_mm: 63.5, height_mm: 33.9 },
    margins_mm: { top: 12.9, right: 7.25, bottom: 12.9, left: 7.25 },
    ...TALL,
    ...bars(10, 7),
  },
  {
    id: 'a4_3x11',
    name: 'A4 3 x 11',
    ...A4,
    rows: 11,
    label: { width_mm: 63.5, height_mm: 25.4 },
    margins_mm: { top: 8.8, right: 7.25, bottom: 8.8, left: 7.25 },
    ...LOW,
    ...bars(7.5, 7),
  },
];
