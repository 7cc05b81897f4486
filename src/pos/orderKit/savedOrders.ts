/*
 * Turns an order that was put aside into short descriptive texts: a product name cut to a given
 * length, then the time of saving.
 */
import type { AppLocale } from '@/lib/texts';
import { TextHelper } from '@/pos/data/helpers';
import { posDateFormat } from '@/pos/data/posDate';

type Picture = { is_main?: number | string | boolean | null; url?: string | null };

/** An order that was saved for later, with the product of its first line. */
export type PosSavedOrder = {
  id: number;
  cart_session: string;
  customer_id?: number | null;
  product_varian_id?: number | null;
  product_variants?: { url?: string | null } | null;
  products?: { product_name?: string | null; product_images?: Picture[] | null } | null;
  created_at?: string | null;
};

export function savedOrderFacts({ products, created_at }: PosSavedOrder, language: AppLocale = 'en', letters = 40): string[] {
  const time = posDateFormat(created_at, 'DD MMM YYYY · HH:mm', language);
  // The dash replaces a missing or empty name, while an empty time is filtered out, so an order
  // with neither gives ['-'].
  return [TextHelper.trimText(products?.product_name || '-', letters), time].filter(Boolean);
}
