import { STOCK_STATUS } from '@/core/shop/codes';
import { num } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { formatDay } from '@/lib/time/dates';
import type { StockUnitRecord, WithProduct } from './api';

export const recordTitle = ({ products, product_variants }: WithProduct, noProduct: string): string =>
  [products?.product_name || noProduct, product_variants?.product_variant_name].filter(Boolean).join(' • ');

type Status = string | null | undefined;
const normalized = (status: Status) => (status ?? '').trim().toLowerCase();

const UNIT_STATUS_TEXTS: Record<string, Record<AppLocale, string>> = {
  available: { id: 'Tersedia', en: 'In stock' },
  sold: { id: 'Terjual', en: 'Sold' },
  returned: { id: 'Dikembalikan', en: 'Returned' },
  reserved: { id: 'Dipesan', en: 'Reserved' },
  damaged: { id: 'Rusak', en: 'Damaged' },
};
export const unitStatusTexts = (locale: AppLocale) =>
  Object.fromEntries(Object.entries(UNIT_STATUS_TEXTS).map(([status, words]) => [status, words[locale]]));

export const unitStatusText = (status: Status, locale: AppLocale): string =>
  UNIT_STATUS_TEXTS[normalized(status)]?.[locale] ?? (status?.trim() || '-');

const isSold = (status: Status) => ['sold', 'terjual'].includes(normalized(status));

export function unitStatusTone(status: Status): 'success' | 'warning' | 'neutral' {
  if (isSold(status) || normalized(status) === 'available') return 'success';
  return ['returned', 'dikembalikan'].includes(normalized(status)) ? 'warning' : 'neutral';
}

/** Users can set a unit to available or sold. The current `status` is a choice too, so that the form can show it. */
export const unitStatusOptions = (status: string, locale: AppLocale) =>
  [...new Set([...Object.values(STOCK_STATUS), status])]
    .filter(Boolean)
    .map((value) => ({ value, label: unitStatusText(value, locale) }));

/** Returns the number and date of the unit's sale. Returns null if the unit was not sold or is available again. */
export function saleOf({ status, sales_no, sold_date }: StockUnitRecord, locale: AppLocale): string | null {
  if (normalized(status) === 'available') return null;
  if (sales_no) return `#${sales_no} • ${formatDay(sold_date, locale)}`;
  return isSold(status) ? formatDay(sold_date, locale) : null;
}

export const sellingPrice = ({ products, product_variants }: WithProduct): number =>
  num(product_variants?.price) || num(products?.discount_price) || num(products?.price);

const SALE_STATUS_TEXTS: Record<string, string> = {
  sold: 'Terjual',
  available: 'Tersedia',
  returned: 'Retur',
  reserved: 'Dipesan',
};

/** Returns the text for a status in the list of sales. In English, this is the status as the back end sends it. */
export const saleStatusText = (status: Status, locale: AppLocale): string =>
  (locale === 'id' && SALE_STATUS_TEXTS[normalized(status)]) || status || '-';
