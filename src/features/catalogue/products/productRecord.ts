import { rowsOf } from '@/lib/net/responseBody';

/** The back end sends some numbers as texts, and flags in several formats. */
type StoredNumber = number | string | null;
type StoredFlag = boolean | number | string | null;

export type ProductImage = { id?: number; image_url_s3?: string | null; url?: string | null; image_url?: string | null };

/** A product. The rows of a list lack some fields, such as the cost and the fields of bookings and passes. */
export type ProductRecord = {
  id: number;
  product_name?: string | null;
  product_category_id?: number | null;
  seller_id?: number | null;
  stock?: StoredNumber;
  /** The weight in grams. */
  weight?: StoredNumber;
  price?: StoredNumber;
  /** The price while a discount is on, otherwise 0. */
  discount_price?: StoredNumber;
  discount_value?: StoredNumber;
  discount_percent?: StoredNumber;
  grosir_min_qty?: StoredNumber;
  grosir_price?: StoredNumber;
  cost_price?: StoredNumber;
  reorder_point?: StoredNumber;
  is_discount?: StoredFlag;
  is_grosir?: StoredFlag;
  is_recommended?: StoredFlag;
  is_promoted?: StoredFlag;
  is_bundle?: StoredFlag;
  is_ingredient?: StoredFlag;
  description?: string | null;
  notes?: string | null;
  sku?: string | null;
  barcode?: string | null;
  /** 1 means active, 0 means inactive. */
  status?: StoredNumber;
  calendar_id?: StoredNumber;
  service_mode?: string | null;
  meeting_url?: string | null;
  product_images?: ProductImage[] | null;
  product_tags?: { id?: StoredNumber }[] | null;
  product_addons?: { addon_id?: StoredNumber; addons?: { id?: StoredNumber } | null }[] | null;
  price_rule?: { name?: string | null; end_date?: string | null } | null;
  effective_price?: StoredNumber;
  [passTerm: `pass_${string}`]: unknown;
};

export const productPicture = (product: Pick<ProductRecord, 'product_images'> | null | undefined): string =>
  rowsOf(product?.product_images)
    .map((image) => image.image_url_s3 || image.url || image.image_url)
    .find(Boolean) ?? '';
