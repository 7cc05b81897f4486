import { isOn } from '@/lib/net/flags';
import { wholeText } from '@/lib/numbers/number';
import { clockIn, DAY, formatClock, HOUR, readLocalInstant } from '@/lib/time/dates';
import '@/texts/marketing/flashSales';
import {
  type FlashSale,
  type FlashSaleItem,
  type FlashSalePayload,
  type ItemDraft,
  isPresent,
  itemsOf,
  storedAs,
} from './records';

/** A flash sale as its form holds it. Without an id it is not stored yet. */
export type SaleValues = FlashSalePayload & {
  id?: number;
  /** Tells one opening of the form from the next. */
  key: string;
  /** What the form began with, until a write has gone out: what still reads so has not been edited. */
  opened?: FlashSalePayload;
  /** The new items that went through in a save that failed: their stored ids by their draft ids. */
  itemIds?: ReadonlyMap<ItemDraft['id'], number>;
  /** A create that got no answer: the name it was sent under, and the sales that were there before it. */
  unanswered?: { name: string; before: readonly FlashSale[] };
};

const draftId = () => `flash-detail-${Date.now()}-${Math.random().toString(36).slice(2)}`;

/** Stored figures are read as numbers first: the digits of "15000.00" would be a hundred times too much. */
const draftOf = (item: FlashSaleItem): ItemDraft => ({
  id: item.id ?? draftId(),
  product_id: item.product_id ?? null,
  product_variant_id: item.product_variant_id ?? null,
  price: wholeText(item.price),
  stock_qty: wholeText(item.stock_qty),
  sold_qty: wholeText(item.sold_qty),
  limit_per_user: wholeText(item.limit_per_user),
  statuss: isPresent(item),
  isNew: false,
  isExisting: true,
});

/** An empty item, or a copy of one. */
export const newItem = (like: FlashSaleItem = {}): ItemDraft => ({
  ...draftOf({ ...like, id: null, sold_qty: 0 }),
  isNew: true,
  isExisting: false,
});

/** A sale that was read, ready to be written again as it is. */
export const payloadOf = (sale: FlashSale): FlashSalePayload => ({
  flash_sale_name: sale.flash_sale_name ?? '',
  description: sale.description ?? '',
  start_date: sale.start_date ?? '',
  end_date: sale.end_date ?? '',
  is_active: isOn(sale.is_active) ? 1 : 0,
  flash_sales_details: itemsOf(sale).map(draftOf),
});

export const BLANK_SALE: SaleValues = { ...payloadOf({ id: 0, is_active: 1 }), key: '' };

export function valuesOf(sale: FlashSale): SaleValues {
  const opened = payloadOf(sale);
  return { ...opened, opened, id: sale.id, key: draftId() };
}

/** A day, from the full hour in which `start` lies. */
function lastingADay(start: number): SaleValues {
  const [start_date, end_date] = [start, start + DAY].map((at) => formatClock(clockIn(undefined, at)!, 'YYYY-MM-DD HH:00', 'en'));
  return { ...BLANK_SALE, key: draftId(), start_date, end_date };
}

export const newSale = (now: number): SaleValues => ({ ...lastingADay(now + HOUR), flash_sales_details: [newItem()] });

export const copyOf = (sale: FlashSale, suffix: string, now: number): SaleValues => ({
  ...lastingADay(now + DAY),
  flash_sale_name: `${sale.flash_sale_name ?? ''} ${suffix}`.trim(),
  description: sale.description ?? '',
  flash_sales_details: itemsOf(sale).filter(isPresent).map(newItem),
});

/** The form's sale as last read. That may be one whose create arrived although its reply did not. */
export const storedSale = ({ id, unanswered }: SaleValues, sales: readonly FlashSale[]): FlashSale | undefined =>
  sales.find((sale) =>
    id || !unanswered
      ? sale.id === id
      : sale.flash_sale_name === unanswered.name && !unanswered.before.some((old) => old.id === sale.id),
  );

/** `edited`, in which every field that still reads as in `opened` reads as it does `now`. */
function withNews<Fields extends object>(edited: Fields, opened: Partial<Fields> | undefined, now: Partial<Fields>): Fields {
  const news = Object.entries(now).filter(([field]) => edited[field as keyof Fields] === opened?.[field as keyof Fields]);
  return { ...edited, ...Object.fromEntries(news) };
}

/** The form's edits over the sale as it is stored: buyers go on buying, and a colleague may have changed a price. */
export function overStored(values: SaleValues, stored: FlashSale): SaleValues {
  const now = payloadOf(stored);
  const flash_sales_details = values.flash_sales_details.map((item) => {
    const [before, held] = [values.opened, now].map((sale) => sale?.flash_sales_details.find(({ id }) => id === item.id));
    return held ? { ...withNews(item, before, held), sold_qty: held.sold_qty } : item;
  });
  return { ...withNews(values, values.opened, now), flash_sales_details };
}

/**
 * What a save sends. New items that an earlier try has stored go as stored ones, so that none is made twice: those whose
 * ids came back, and those whose reply was lost but which `stored`, the sale as last read, holds.
 */
export function payloadToSave(values: SaleValues, stored?: FlashSale): FlashSalePayload {
  const items = values.flash_sales_details.map((item) => {
    const id = values.itemIds?.get(item.id);
    return id ? storedAs(item, id) : item;
  });
  const strays = (stored ? itemsOf(stored) : []).filter((row) => isPresent(row) && !items.some(({ id }) => id === row.id));
  function withStrayId(item: ItemDraft) {
    const at = strays.findIndex(
      (row) => row.product_id === item.product_id && (row.product_variant_id ?? null) === item.product_variant_id,
    );
    const id = item.isNew && at >= 0 && strays.splice(at, 1)[0].id;
    return id ? storedAs(item, id) : item;
  }
  return {
    flash_sale_name: values.flash_sale_name.trim(),
    description: values.description.trim(),
    start_date: values.start_date.trim(),
    end_date: values.end_date.trim(),
    is_active: values.is_active,
    flash_sales_details: items.map(withStrayId),
  };
}

/** The key of a text for each field that is wrong. */
export function saleErrors(sale: FlashSalePayload): Record<string, string> {
  const errors: Record<string, string> = {};
  if (!sale.flash_sale_name.trim()) errors.flash_sale_name = 'flashSales.required';
  const [start, end] = (['start_date', 'end_date'] as const).map((field) => {
    const instant = readLocalInstant(sale[field]);
    if (instant === undefined) errors[field] = sale[field].trim() ? 'flashSales.dateInvalid' : 'flashSales.required';
    return instant;
  });
  if (start !== undefined && end !== undefined && end <= start) errors.end_date = 'flashSales.endBeforeStart';
  for (const { id, product_id, price } of sale.flash_sales_details.filter(isPresent)) {
    if (!product_id) errors[`product_${id}`] = 'flashSales.required';
    if (!(Number(price) > 0)) errors[`price_${id}`] = 'flashSales.priceMin';
  }
  return errors;
}
