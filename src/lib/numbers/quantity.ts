import type { AppLocale } from '../texts';
import { formatCount } from './number';

type Quantity = number | string | null | undefined;

/** Writes a quantity: "1.234,5", in English "1,234.5". Returns "-" if the value is not a number. */
export function formatQty(value: Quantity, locale: AppLocale): string {
  const quantity = Number(value ?? Number.NaN);
  return Number.isFinite(quantity) ? formatCount(quantity || 0, locale) : '-';
}

/** Writes a change of stock: "+12", "−3" with a real minus sign, "0". */
export function formatSignedQty(value: Quantity, locale: AppLocale): string {
  const change = Number(value ?? Number.NaN);
  if (!Number.isFinite(change)) return '-';
  return { in: '+', out: '−', none: '' }[qtyTone(change)] + formatQty(Math.abs(change), locale);
}

export function qtyTone(value: Quantity): 'in' | 'out' | 'none' {
  if (Number(value) > 0) return 'in';
  return Number(value) < 0 ? 'out' : 'none';
}

/** Adds the unit, if there is one: "250 g". */
export const withUnit = (quantity: string, unit?: string | null): string => (unit ? `${quantity} ${unit}` : quantity);

/** Joins the names of a product and its variant: "Teh · Besar". */
export const itemName = (name?: string | null, variant?: string | null): string =>
  [name || '-', variant].filter(Boolean).join(' · ');

/** Like `formatQty`, but with a maximum number of decimals. Halves are rounded away from zero. */
export function fmtNum(value: Quantity, locale: AppLocale, maximumFractionDigits = 2): string {
  const number = Number(value ?? Number.NaN);
  const scale = 10 ** maximumFractionDigits;
  // Round to 15 digits first, because 1.005 * 100 is 100.49999999999999.
  const size = Math.round(Number((Math.abs(number) * scale).toPrecision(15))) / scale;
  return formatQty(Math.sign(number) * size, locale);
}

/** Writes a percentage: "7,5%", in English "7.5%". */
export const percentText = (value: Quantity, locale: AppLocale, maximumFractionDigits?: number): string =>
  `${fmtNum(value, locale, maximumFractionDigits)}%`;
