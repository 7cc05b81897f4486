/*
 * Translates between the typed list of products and what the back end expects and returns. A
 * caller picks the template with `templateInUse` and passes it to `jobOf`, whose result feeds both
 * the preview and the render request; `isPrintable` then judges the preview. The functions keep no
 * state and send nothing themselves.
 */
import { capacityOf, isSheet } from '@/lib/labels/layout';
import {
  barcodeText,
  DEFAULT_TEMPLATE,
  drawingSymbology,
  type InvalidPolicy,
  type LabelItem,
  type LabelJobRequest,
  type LabelPreviewResult,
  type LabelTemplate,
  MAX_EXPIRY_LENGTH,
  MAX_LABELS,
  type MissingPolicy,
} from '@/lib/labels/records';
import { sumOf } from '@/lib/numbers/number';
import { buildCsv, safeCell } from '@/lib/text/csv';
import type { AssignRequest } from './api';

/** A product in the list of labels to print. `copies` and `expiry` hold the typed text. */
export type LabelRow = {
  id: string;
  productId: number;
  variantId: number | null;
  name: string;
  variantName: string | null;
  copies: string;
  expiry: string;
};

export const DEFAULT_OPTIONS = {
  templateId: DEFAULT_TEMPLATE,
  start: '1',
  showPrice: true,
  showShop: false,
  onMissing: 'error' as MissingPolicy,
  onInvalid: 'error' as InvalidPolicy,
};
export type LabelOptions = typeof DEFAULT_OPTIONS;

/**
 * Empty text, letters, zero and negative numbers all become 1: `Number('') || 1` is 1, and
 * `Math.max(-3, 1)` is 1.
 */
const atLeastOne = (typed: string) => Math.max(Number(typed) || 1, 1);

export const requestedTotal = (rows: LabelRow[]): number => sumOf(rows, ({ copies }) => atLeastOne(copies));

/**
 * An id that is not in the list falls back to the first template, so the result is undefined only
 * for an empty or unloaded list.
 */
export const templateInUse = (templates: LabelTemplate[] = [], id: string): LabelTemplate | undefined =>
  templates.find((template) => template.id === id) ?? templates[0];

export const cellCount = (template?: LabelTemplate): number | undefined => (template?.rows ? capacityOf(template) : undefined);

/**
 * Optional fields are spread in, so they are absent rather than undefined if they don't apply. On
 * a sheet with 24 cells a typed start of 30 is sent as 24, and if the number of rows is unknown,
 * the start is 1.
 */
export function jobOf(rows: LabelRow[], template: LabelTemplate | undefined, options: LabelOptions): LabelJobRequest | null {
  // A null job also keeps the preview query from starting. The limit itself is allowed: 1 + 499
  // copies give a job, and one more copy gives null.
  if (rows.length === 0 || !template || requestedTotal(rows) > MAX_LABELS) return null;
  return {
    items: rows.map(({ productId, variantId, copies, expiry }) => ({
      product_id: productId,
      ...(variantId !== null && { product_variant_id: variantId }),
      copies: atLeastOne(copies),
      ...(expiry.trim() !== '' && { expiry_text: expiry.trim().slice(0, MAX_EXPIRY_LENGTH) }),
    })),
    template: template.id,
    ...(isSheet(template) && { start_position: Math.min(atLeastOne(options.start), cellCount(template) ?? 1) }),
    on_missing_barcode: options.onMissing,
    on_invalid_barcode: options.onInvalid,
    show_price: options.showPrice,
    show_shop_name: options.showShop,
  };
}

/**
 * The verdict of the back end wins if it is present, even a `false` with an empty `blocking` list.
 * The list decides only if `can_render` is absent.
 */
export const isPrintable = (result?: LabelPreviewResult): boolean =>
  !!result && (result.can_render ?? result.blocking.length === 0);

/** Returns the body of a request that assigns missing barcodes to the products in the list. */
export function assignRequestOf(rows: LabelRow[]): AssignRequest {
  // A row with a variant is sent by its variant id alone. Rows for product 1 without a variant and
  // for its variant 4 give `product_ids` [1] and `product_variant_ids` [4].
  const product_ids = rows.filter(({ variantId }) => variantId === null).map(({ productId }) => productId);
  const product_variant_ids = rows.flatMap(({ variantId }) => variantId ?? []);
  return { ...(product_ids.length > 0 && { product_ids }), ...(product_variant_ids.length > 0 && { product_variant_ids }) };
}

/**
 * Text cells pass through `safeCell`, so `=1+1` is exported as `'=1+1` and a spreadsheet doesn't
 * run it. The symbology is the one that is drawn: an EAN13 barcode with `forced_code128` is listed
 * as CODE128.
 */
export const labelsCsv = (items: LabelItem[]): string =>
  buildCsv<LabelItem>(
    [
      ['name', (item) => safeCell(item.name)],
      ['variant', (item) => safeCell(item.variant_name)],
      ['sku', (item) => safeCell(item.sku)],
      ['barcode', (item) => safeCell(barcodeText(item.barcode))],
      ['symbology', (item) => drawingSymbology(item.barcode)],
      ['price', (item) => item.price],
      ['copies', (item) => item.copies],
    ],
    items,
  );
