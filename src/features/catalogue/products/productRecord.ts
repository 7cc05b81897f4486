import { rowsOf } from '@/lib/net/responseBody';

/** The back end sends some numbers as texts, and flags in several formats. */
type Figure = number | string | null;
type Flag = boolean | number | string | null;

export type ProductImage = { id?: number; image_url_s3?: string | null; url?: string | null; image_url?: string | null };

/** A product. The rows of a list lack long texts, the cost, the reorder point, and the fields of bookings and passes. */
export type ProductRecord = {
  id: number;
  product_name?: string | null;
  product_category_id?: number | null;
  seller_id?: number | null;
  stock?: Figure;
  /** The weight in grams. */
  weight?: Figure;
  price?: Figure;
  /** The price while a discount is on, otherwise 0. */
  discount_price?: Figure;
  discount_value?: Figure;
  discount_percent?: Figure;
  grosir_min_qty?: Figure;
  grosir_price?: Figure;
  cost_price?: Figure;
  reorder_point?: Figure;
  is_discount?: Flag;
  is_grosir?: Flag;
  is_recommended?: Flag;
  is_promoted?: Flag;
  is_bundle?: Flag;
  is_ingredient?: Flag;
  description?: string | null;
  notes?: string | null;
  sku?: string | null;
  barcode?: string | null;
  /** 1 means active, 0 means inactive. */
  status?: Figure;
  calendar_id?: Figure;
  service_mode?: string | null;
  meeting_url?: string | null;
  product_images?: ProductImage[] | null;
  product_tags?: { id?: Figure }[] | null;
  product_addons?: { addon_id?: Figure; addons?: { id?: Figure } | null }[] | null;
  price_rule?: { name?: string | null; end_date?: string | null } | null;
  effective_price?: Figure;
  [passTerm: `pass_${string}`]: unknown;
};

/** Returns the URL of the first picture that has one, or an empty text. */
export const productPicture = (product: Pick<ProductRecord, 'product_images'> | null | undefined): string =>
  rowsOf(product?.product_images)
    .map((image) => image.image_url_s3 || image.url || image.image_url)
    .find(Boolean) ?? '';
