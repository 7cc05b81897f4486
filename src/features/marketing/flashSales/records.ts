import { rowsOf } from '@/lib/net/reply';

type Figure = number | string | null;

/** A product, or one of its variants, at a flash price. */
export type FlashSaleItem = {
  id?: number | null;
  flash_sale_id?: number;
  product_id?: number | null;
  products?: { product_name?: string | null } | null;
  /** Null for all of the product's variants. */
  product_variant_id?: number | null;
  price?: Figure;
  /** How many are offered at that price. */
  stock_qty?: Figure;
  sold_qty?: Figure;
  /** 0 for no limit. */
  limit_per_user?: Figure;
  /** False marks a removed row. The back end spells it so. */
  statuss?: boolean | null;
};

export type FlashSale = {
  id: number;
  flash_sale_name?: string | null;
  description?: string | null;
  /** Written as "YYYY-MM-DD HH:mm", without a zone. */
  start_date?: string | null;
  end_date?: string | null;
  is_active?: boolean | Figure;
  flash_sales_details?: FlashSaleItem[] | null;
};

export const isPresent = (item: Pick<FlashSaleItem, 'statuss'>): boolean => item.statuss !== false;

export const itemsOf = (sale: FlashSale): FlashSaleItem[] => rowsOf(sale.flash_sales_details);
