/** The requests and responses of the back end's label service, for dashboard and till. */

/** The largest number of labels for one item, and also for a whole print job. */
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

/** A template in which all fields are set. */
export type LabelLayout = {
  label: Size;
  page: Size;
  columns: number;
  rows: number;
  margins_mm: Record<'top' | 'right' | 'bottom' | 'left', number>;
  gap_mm: Record<'column' | 'row', number>;
  padding_mm: number;
  /** The parts of the label from top to bottom: "name", "variant", "barcode", "price". */
  zones: string[];
  name_max_lines: number;
  fonts: Record<`${'name' | 'variant' | 'price' | 'barcode_text' | 'sku' | 'shop'}_pt`, number>;
  barcode: { height_mm: number; quiet_zone_mm: number; show_text: boolean };
};

export type LabelTemplate = {
  id: string;
  name?: string;
  /** "SHEET" is a page with a grid of labels. Any other kind is a roll, on which each label is a page. */
  kind?: string;
} & { [Field in keyof LabelLayout]?: Partial<LabelLayout[Field]> };

export type LabelBarcode = {
  value?: string | number | null;
  symbology?: string | null;
  /** "OK", "MISSING", or the reason why the barcode cannot be printed as it is. */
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
  /** The items that must be corrected before any label can be printed. */
  blocking: { code?: string; reason?: string }[];
  skipped: unknown[];
};

export type LabelRenderData = {
  template: LabelTemplate;
  items: LabelItem[];
  /** For sheets: the cells of each page in reading order. A cell is an index in `items`, or null if the label stays empty. */
  pages?: (number | null)[][] | null;
  shop?: { name?: string | null; show_shop_name?: boolean };
  show_price?: boolean;
};

/** Returns "CODE128" if an invalid barcode is printed as Code 128, and otherwise the barcode's own symbology. */
export const drawingSymbology = (barcode?: LabelBarcode | null): string =>
  barcode?.forced_code128 ? 'CODE128' : (barcode?.symbology ?? '');

export const barcodeText = (barcode?: LabelBarcode | null): string => String(barcode?.value ?? '');

export const isDrawable = (barcode?: LabelBarcode | null): boolean =>
  !!barcodeText(barcode) && !!drawingSymbology(barcode) && (barcode?.status === 'OK' || !!barcode?.forced_code128);
