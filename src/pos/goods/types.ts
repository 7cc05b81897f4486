import type { AddonGroupLink } from '@/lib/sale/addonRule';
import type { LineSession } from '@/pos/data/lineTexts';
import type { PosPassTerms } from '@/pos/passes/passRules';

/** The back end sends amounts sometimes as numbers, sometimes as texts. */
type Amount = number | string | null;
/** A yes-or-no value. 1, true and "1" mean yes. */
type Flag = number | boolean | string | null;

/** The seasonal price rule that is active now. */
export type PriceRule = { id?: number; name?: string | null; end_date?: string | null };

type PriceTier = { min_qty?: Amount; price?: Amount; savings_percent?: Amount };

export type ProductImage = { id?: number; url?: string | null; is_main?: Flag };

export type ProductCategory = { id: number; product_category_name?: string | null; image_url_s3?: string | null };

export type SellerRecord = { id?: number | string | null; display_name?: string | null };

/** One option of a variant, such as "Size: L". */
type VariantOptionValue = {
  option_id: number;
  option_name?: string | null;
  value_id: number;
  value: string;
  swatch?: string | null;
  image?: string | null;
};

export type ProductVariantRecord = {
  id: number;
  product_id?: number;
  product_variant_name?: string | null;
  product_varian_name?: string | null;
  sku?: string | null;
  barcode?: string | null;
  url?: string | null;
  stock?: Amount;
  price?: Amount;
  effective_price?: Amount;
  price_rule?: PriceRule | null;
  price_tiers?: PriceTier[] | null;
  /** The highest quantity of a cart line at the flash-sale price. Only products and variants in cart rows have this field. */
  flash_sales_limit?: Amount;
  is_active?: Flag;
  is_matrix?: Flag;
  option_values?: VariantOptionValue[] | null;
};

export type BundleBlock = {
  items?: {
    qty?: Amount;
    name?: string | null;
    variant_name?: string | null;
    image_url?: string | null;
    unit_price?: Amount;
    line_total?: Amount;
  }[];
  savings?: { amount?: Amount; percent?: Amount; components_total?: Amount } | null;
  components_total?: Amount;
  in_stock?: boolean | null;
  available?: Amount;
};

/** A part of the day, such as 09:00 to 12:00, for which a product can be booked. */
export type BookingSession = LineSession & { id: number; name?: string | null; status?: Amount };

export type PosCatalogProduct = {
  id: number;
  product_name?: string | null;
  sku?: string | null;
  barcode?: string | null;
  description?: string | null;
  product_description?: string | null;
  short_description?: string | null;
  notes?: string | null;
  weight?: Amount;
  stock?: Amount;
  created_at?: string | null;

  price?: Amount;
  discount_price?: Amount;
  discount_percent?: Amount;
  effective_price?: Amount;
  price_rule?: PriceRule | null;
  price_tiers?: PriceTier[] | null;
  flash_sales_limit?: Amount;

  is_promoted?: Flag;
  is_ingredient?: Flag;
  is_bundle?: Flag;
  bundle?: BundleBlock | null;

  product_category_id?: number | string | null;
  product_categories?: Partial<ProductCategory> | null;
  product_images?: ProductImage[] | null;
  product_variants?: ProductVariantRecord[] | null;
  product_addons?: AddonGroupLink[] | null;
  booking_sessions?: BookingSession[] | null;
  pass?: PosPassTerms | null;

  seller_id?: number | string | null;
  seller_name?: string | null;
  sellers?: SellerRecord | null;
};

export type ViewMode = 'grid' | 'compact' | 'list';
