/** What dashboard and till say to the back end's label service, and what it answers. */

/** Of one item, and of a whole job. */
export const MAX_LABELS = 500;
export const MAX_EXPIRY_LENGTH = 60;
export const DEFAULT_TEMPLATE = 'roll_2x1in';

export type MissingPolicy = 'error' | 'skip' | 'sku';
export type InvalidPolicy = 'error' | 'code128' | 'skip';

export type LabelJobRequest = {
  items: { product_id: number; copies: number; product_variant_id?: number; expiry_text?: string }[];
  template: string;
  on_missing_barcode: MissingPolicy;
  on_invalid_barcode: InvalidPolicy;
  show_price: boolean;
  show_shop_name: boolean;
  /** The first free label of the first sheet, counted from 1. */
  start_position?: number;
};

type Size = { width_mm: number; height_mm: number };

/** A template with nothing left out. */
export type LabelLayout = {
  label: Size;
  page: Size;
  columns: number;
  rows: number;
  margins_mm: Record<'top' | 'right' | 'bottom' | 'left', number>;
  gap_mm: Record<'column' | 'row', number>;
  padding_mm: number;
  /** From top to bottom: "name", "variant", "barcode", "price". */
  zones: string[];
  name_max_lines: number;
  fonts: Record<`${'name' | 'variant' | 'price' | 'barcode_text' | 'sku' | 'shop'}_pt`, number>;
  barcode: { height_mm: number; quiet_zone_mm: number; show_text: boolean };
};

export type LabelTemplate = {
  id: string;
  name?: string;
  /** "SHEET" holds a grid of labels; anything else is a roll, with a page for each. */
  kind?: string;
} & { [Field in keyof LabelLayout]?: Partial<LabelLayout[Field]> };

export type LabelBarcode = {
  value?: string | number | null;
  symbology?: string | null;
  /** "OK", "MISSING", or why it cannot be printed as it is. */
  status?: string;
  forced_code128?: boolean;
};

export type LabelItem = {
  index: number;
  product_id: number;
  product_variant_id?: number | null;
  name?: string | null;
  variant_name?: string | null;
  sku?: string | null;
  barcode?: LabelBarcode | null;
  price?: number | null;
  price_display?: string | null;
  unit?: string | null;
  expiry_text?: string | null;
  note?: string | null;
  copies: number;
};

export type LabelPreviewResult = {
  template: LabelTemplate;
  items: LabelItem[];
  shop?: { name?: string | null };
  total_labels: number;
  page_count?: number | null;
  can_render?: boolean;
  /** One for each item that stops the job. */
  blocking: { code?: string; reason?: string }[];
  skipped: unknown[];
};

export type LabelRenderData = {
  template: LabelTemplate;
  items: LabelItem[];
  /** Of sheets: the cells of each page in reading order, as places in `items`; null is left free. */
  pages?: (number | null)[][] | null;
  shop?: { name?: string | null; show_shop_name?: boolean };
  show_price?: boolean;
};

/** The barcode's own, unless the job asked for Code 128 in its place. */
export const drawingSymbology = (barcode?: LabelBarcode | null): string =>
  barcode?.forced_code128 ? 'CODE128' : (barcode?.symbology ?? '');

export const barcodeText = (barcode?: LabelBarcode | null): string => String(barcode?.value ?? '');

export const isDrawable = (barcode?: LabelBarcode | null): boolean =>
  !!barcodeText(barcode) && !!drawingSymbology(barcode) && (barcode?.status === 'OK' || !!barcode?.forced_code128);
