/*
 * Contains the pure logic of label printing, from the catalog to the printed lines. Products
 * become picker rows, the rows chosen from them form a selection, and the selection with its
 * options becomes the request for the server. The answers come back through here too: blocked
 * labels are counted by cause, failures become a sentence for the user, and a label becomes its
 * lines of text.
 */
import { clampCopies } from '@/lib/labels/layout';
import {
  DEFAULT_TEMPLATE,
  type InvalidPolicy,
  type LabelItem,
  type LabelJobRequest,
  type LabelPreviewResult,
  type LabelRenderData,
  MAX_EXPIRY_LENGTH,
  type MissingPolicy,
} from '@/lib/labels/records';
import { rowsOf } from '@/lib/net/responseBody';
import { sumOf } from '@/lib/numbers/number';
import { refusalCode, refusalMessage, textOfCode } from '@/pos/data/refusal';
import type { PosRequestError } from '@/pos/data/request';
import type { PosCatalogProduct, ProductVariantRecord } from '@/pos/goods/types';

/** A row of the label picker: a product without variants, or one variant. */
export type LabelPickerRow = {
  /**
   * Product id and variant id, with 0 for no variant: '1:7' or '2:0'. The colon also keeps a
   * selection in the order of choosing, because JavaScript moves keys that are plain whole numbers
   * to the front and sorts them.
   */
  key: string;
  product_id: number;
  product_variant_id: number | null;
  name: string;
  variant_name: string;
  sku: string;
  barcode: string;
  category_id: string;
};

/** The chosen labels by the keys of their rows, in the order in which they were chosen. */
export type LabelSelection = Record<
  string,
  { product_id: number; product_variant_id: number | null; copies: number; expiry_text?: string }
>;

export type LabelOptions = {
  template?: string;
  onMissing?: MissingPolicy;
  onInvalid?: InvalidPolicy;
  showPrice?: boolean;
  showShopName?: boolean;
  startPosition?: number;
};

/**
 * `total` is the sum of the other three counts.
 */
export type BlockingSummary = { missing: number; invalid: number; variant: number; total: number };

/**
 * A variant without its own SKU or barcode takes that of its product. `||` makes an empty text
 * count as absent too. The variant name can arrive under either of two field names.
 */
const pickerRow = (product: PosCatalogProduct, variant?: ProductVariantRecord): LabelPickerRow => ({
  key: `${product.id}:${variant?.id ?? 0}`,
  product_id: product.id,
  product_variant_id: variant?.id ?? null,
  name: product.product_name || '',
  variant_name: variant?.product_variant_name || variant?.product_varian_name || '',
  sku: variant?.sku || product.sku || '',
  barcode: variant?.barcode || product.barcode || '',
  category_id: String(product.product_category_id ?? ''),
});

export const buildPickerRows = (products?: readonly PosCatalogProduct[] | null): LabelPickerRow[] =>
  rowsOf(products)
    .filter(({ is_ingredient, is_bundle }) => Number(is_ingredient) !== 1 && Number(is_bundle) !== 1)
    .flatMap((product) => {
      // Only 0 and false make a variant inactive, so one without the field is listed. If no active
      // variant is left, the product itself becomes the row.
      const variants = rowsOf(product.product_variants).filter(({ is_active }) => is_active !== 0 && is_active !== false);
      return variants.length > 0 ? variants.map((variant) => pickerRow(product, variant)) : [pickerRow(product)];
    });

/**
 * Each word must occur somewhere in the row, in any order, so "600 mineral" finds "Air Mineral -
 * 600 ml". A search without words returns the same array, not a copy.
 */
export function filterPickerRows(rows: LabelPickerRow[], search: string): LabelPickerRow[] {
  const words = search.toLowerCase().match(/\S+/g);
  if (!words) return rows;
  return rows.filter(({ name, variant_name, sku, barcode }) => {
    const texts = `${name} ${variant_name} ${sku} ${barcode}`.toLowerCase();
    return words.every((word) => texts.includes(word));
  });
}

/**
 * Limits the copies exactly as `buildLabelRequest` does, so the total on the screen matches the
 * request.
 */
export const totalLabels = (selection: LabelSelection): number =>
  sumOf(Object.values(selection), ({ copies }) => clampCopies(copies));

/**
 * Optional fields are left out rather than sent empty: the variant if there is none, the expiry
 * text if it is empty, and the start position unless it is above 1. Prices are shown unless
 * switched off, while the shop name is shown only if switched on.
 */
export const buildLabelRequest = (selection: LabelSelection, options: LabelOptions = {}): LabelJobRequest => ({
  items: Object.values(selection).map(({ product_id, copies, product_variant_id, expiry_text }) => ({
    product_id: Number(product_id),
    copies: clampCopies(copies),
    ...(product_variant_id ? { product_variant_id: Number(product_variant_id) } : {}),
    ...(expiry_text ? { expiry_text: expiry_text.slice(0, MAX_EXPIRY_LENGTH) } : {}),
  })),
  template: options.template || DEFAULT_TEMPLATE,
  on_missing_barcode: options.onMissing ?? 'error',
  on_invalid_barcode: options.onInvalid ?? 'error',
  show_price: options.showPrice !== false,
  show_shop_name: options.showShopName === true,
  ...(Number(options.startPosition) > 1 && { start_position: options.startPosition }),
});

/**
 * Whatever is neither a missing barcode nor a missing variant counts as invalid, even an entry
 * without a cause, so no blocked label is lost. Four entries with one of each known cause and an
 * empty one give invalid = 4 - 1 - 1 = 2.
 */
export function summarizeBlocking(preview?: Partial<LabelPreviewResult> | null): BlockingSummary {
  const causes = rowsOf(preview?.blocking).map(({ code, reason }) => code || reason);
  const missing = causes.filter((cause) => cause === 'BARCODE_MISSING' || cause === 'MISSING').length;
  const variant = causes.filter((cause) => cause === 'VARIANT_REQUIRED').length;
  return { missing, invalid: causes.length - missing - variant, variant, total: causes.length };
}

export const LABEL_REFUSALS = {
  ROLE_FORBIDDEN: 'Your role cannot do this.',
  LABEL_LIMIT_EXCEEDED: 'Too many labels at once (max 500). Reduce the copies.',
  VARIANT_REQUIRED: 'Choose a variant for each product that has variants.',
  BARCODE_MISSING: 'Some items have no barcode. Print their SKU as the barcode, or skip them.',
  BARCODE_INVALID: 'Some barcodes have a wrong check digit. Print them as Code 128, or skip them.',
  NOTHING_TO_RENDER: 'Nothing to print: every item was skipped.',
};

export type LabelFailure = Pick<PosRequestError, 'response'>;

/**
 * A known refusal code wins over the message of the server, which wins over the general sentence.
 * Without a status there was no response at all, so the text speaks of the connection.
 */
export function labelErrorMessage(error?: LabelFailure | null, translate = (text: string) => text): string {
  const body = error?.response?.data;
  const fallback = error?.response?.status
    ? refusalMessage(body) || 'Could not prepare the labels. Please try again.'
    : 'Could not reach the server. Check your connection and try again.';
  return translate(textOfCode(LABEL_REFUSALS, refusalCode(body)) ?? fallback);
}

/**
 * The order here is the order on the paper. Empty parts take no line, and the price is left out
 * only if `show_price` is exactly false.
 */
export const labelTextLines = (item: LabelItem, { show_price }: Pick<LabelRenderData, 'show_price'>): string[] =>
  [item.name, item.variant_name, show_price !== false && item.price_display, item.expiry_text].filter(Boolean).map(String);
