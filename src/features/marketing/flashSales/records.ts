import { rowsOf } from '@/lib/net/reply';

type Figure = number | string | null;

/** A product, or one of its variants, at a flash price. */
export type FlashSaleItem = {
  id?: number | null;
  flash_sale_id?: number;
  product_id?: number | null;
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

/** An item as it is edited and handed to a write. One that is not stored yet has a text for an id. */
export type ItemDraft = {
  id: number | string;
  product_id: number | null;
  product_variant_id: number | null;
  price: string;
  stock_qty: string;
  sold_qty: string;
  limit_per_user: string;
  statuss: boolean;
  isNew: boolean;
  isExisting: boolean;
};

export type FlashSalePayload = {
  flash_sale_name: string;
  description: string;
  start_date: string;
  end_date: string;
  is_active: 0 | 1;
  flash_sales_details: ItemDraft[];
};

export const isPresent = (item: Pick<FlashSaleItem, 'statuss'>): boolean => item.statuss !== false;

export const itemsOf = (sale: FlashSale): FlashSaleItem[] => rowsOf(sale.flash_sales_details);

/** An item once the back end has it. */
export const storedAs = (item: ItemDraft, id: number): ItemDraft => ({ ...item, id, isNew: false, isExisting: true });
