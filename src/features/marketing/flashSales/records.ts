import { rowsOf } from '@/lib/net/responseBody';

type Figure = number | string | null;

/** A product or one of its variants, with its flash sale price. */
export type FlashSaleItem = {
  id?: number | null;
  flash_sale_id?: number;
  product_id?: number | null;
  products?: { product_name?: string | null } | null;
  /** Null means all variants of the product. */
  product_variant_id?: number | null;
  price?: Figure;
  /** The total number of pieces at this price, including those already sold. */
  stock_qty?: Figure;
  sold_qty?: Figure;
  /** 0 means no limit. */
  limit_per_user?: Figure;
  /** False marks a removed item. The name is spelled as in the back end. */
  statuss?: boolean | null;
};

export type FlashSale = {
  id: number;
  flash_sale_name?: string | null;
  description?: string | null;
  /** "YYYY-MM-DD HH:mm", or a date and time with a time zone. */
  start_date?: string | null;
  end_date?: string | null;
  is_active?: boolean | Figure;
  flash_sales_details?: FlashSaleItem[] | null;
};

export const isPresent = (item: Pick<FlashSaleItem, 'statuss'>): boolean => item.statuss !== false;

export const itemsOf = (sale: FlashSale): FlashSaleItem[] => rowsOf(sale.flash_sales_details);
