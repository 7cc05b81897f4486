import type { AppLocale } from '../texts';
import { inTenths, num } from './number';

/** Rounds an amount and groups its digits: 1500000 is "1.500.000". */
export const groupedThousands = (amount: number): string => String(Math.round(amount) || 0).replace(/\B(?=(\d{3})+$)/g, '.');

/** Writes rupiah without a space: "Rp15.000". */
export const formatRupiah = (amount: number): string => `Rp${groupedThousands(amount)}`;

/** Writes rupiah with a non-breaking space: "Rp 1.500.000". */
export function formatIdr(amount: number): string {
  const whole = groupedThousands(amount);
  return whole.startsWith('-') ? `-Rp\u00a0${whole.slice(1)}` : `Rp\u00a0${whole}`;
}

/** Like `formatIdr`, for a value from a response, which may be a text or missing. */
export const formatCurrency = (amount: unknown): string => formatIdr(num(amount));

/** Create this formatter only once, because creating one for each price is slow on Android. */
let deviceNumbers: Intl.NumberFormat | undefined;

/** Writes an amount for the till, with at most one decimal. */
export function money(prefix?: string | null, amount?: number | string | null): string {
  deviceNumbers ??= new Intl.NumberFormat();
  const value = Number(amount) || 0;
  const rounded = (Math.sign(value) * Math.round(Math.abs(value) * 10)) / 10;
  return `${prefix ?? ''}${deviceNumbers.format(rounded || 0)}`;
}

/** Like `money`, but rounded to a whole amount, as on the bills of tables. */
export const wholeMoney = (prefix: string | null | undefined, amount: number): string => money(prefix, Math.round(amount));

/** Shortens amounts of ten thousand rupiah or more: "Rp 12,3 rb", "Rp 1,5 jt", "Rp 2 M". */
export function compactIdrLong(amount: number): string {
  const size = Math.abs(amount);
  if (size < 1e4) return `Rp ${groupedThousands(amount)}`;
  const [unit, suffix] = size >= 1e9 ? [1e9, 'M'] : size >= 1e6 ? [1e6, 'jt'] : [1e3, 'rb'];
  const [whole, tenth] = inTenths(size, unit).split('.');
  return `Rp ${amount < 0 ? '-' : ''}${groupedThousands(Number(whole))}${tenth ? `,${tenth}` : ''} ${suffix}`;
}

const SHORT_UNITS: [from: number, units: Record<AppLocale, string>][] = [
  [1e9, { id: ' M', en: 'B' }],
  [1e6, { id: ' jt', en: 'M' }],
  [1e3, { id: ' rb', en: 'K' }],
];

/** Shortens rupiah, with units from a thousand: "Rp 1,3 jt", in English "Rp 1.3M". */
export function compactIdr(amount: number, locale: AppLocale = 'id'): string {
  const size = Math.abs(amount);
  const rupiah = amount < 0 ? '-Rp' : 'Rp';
  const shortUnit = SHORT_UNITS.find(([from]) => size >= from);
  if (!shortUnit) return `${rupiah} ${Math.round(size)}`;
  const [unit, suffixes] = shortUnit;
  const number = inTenths(size, unit);
  return `${rupiah} ${locale === 'id' ? number.replace('.', ',') : number}${suffixes[locale]}`;
}

/** Prevents line breaks at the spaces of a short text, such as an amount or a date. */
export const unbroken = (amount: string): string => amount.replaceAll(' ', '\u00a0');

/** Replaces non-breaking spaces, because they would become question marks on a printed receipt. */
export const receiptMoney = (currency?: string | null, amount?: number | string | null): string =>
  `${currency ?? ''}${(Number(amount) || 0).toLocaleString()}`.replace(/[\u00a0\u202f]/g, ' ');

/** Writes a whole amount with commas on every device, as the till does for credit: "Rp1,250,000". */
export const commaMoney = (amount: unknown, currency = 'Rp'): string =>
  currency + groupedThousands(Number(amount)).replaceAll('.', ',');

/** Writes a gain or a loss: "+Rp 1.500", "−Rp 1.500" (with a real minus sign) or "Rp 0". Returns "-" if there is no amount. */
export function formatSignedIdr(amount: number | string | null | undefined): string {
  const change = Number(amount ?? Number.NaN);
  if (!Number.isFinite(change)) return '-';
  return (change > 0 ? '+' : change < 0 ? '−' : '') + formatIdr(Math.abs(change));
}
