import type { AppLocale } from '../texts';
import { inTenths, num } from './number';

/** 1500000 as "1.500.000": whole, halves upward. */
export const groupedThousands = (amount: number): string => String(Math.round(amount) || 0).replace(/\B(?=(\d{3})+$)/g, '.');

/** Without the space, for lines that hold several amounts: "Rp15.000". */
export const formatRupiah = (amount: number): string => `Rp${groupedThousands(amount)}`;

/** Rupiah, as every amount of the dashboard is shown: "Rp 1.500.000", with a space that never breaks. */
export function formatIdr(amount: number): string {
  const whole = groupedThousands(amount);
  return whole.startsWith('-') ? `-Rp\u00a0${whole.slice(1)}` : `Rp\u00a0${whole}`;
}

/** The same for a figure of a reply, which may be a text or missing. */
export const formatCurrency = (amount: unknown): string => formatIdr(num(amount));

/** Made once: Android's engine would make one anew for every price on the screen. */
let deviceNumbers: Intl.NumberFormat | undefined;

/** An amount in the currency of a till's shop, in the way the device writes numbers, with one decimal at most. */
export function money(prefix?: string | null, amount?: number | string | null): string {
  deviceNumbers ??= new Intl.NumberFormat();
  const value = Number(amount) || 0;
  const rounded = (Math.sign(value) * Math.round(Math.abs(value) * 10)) / 10;
  return `${prefix ?? ''}${deviceNumbers.format(rounded || 0)}`;
}

/** The same in whole units, halves upward, as on a table's bills. */
export const wholeMoney = (prefix: string | null | undefined, amount: number): string => money(prefix, Math.round(amount));

/** For tight spaces, in Indonesian units from ten thousand up: "Rp 9.999", "Rp 12,3 rb", "Rp 1,5 jt", "Rp 2 M". */
export function compactIdrLong(amount: number): string {
  const size = Math.abs(amount);
  if (size < 1e4) return `Rp ${groupedThousands(amount)}`;
  const [unit, word] = size >= 1e9 ? [1e9, 'M'] : size >= 1e6 ? [1e6, 'jt'] : [1e3, 'rb'];
  const [whole, tenth] = inTenths(size, unit).split('.');
  return `Rp ${amount < 0 ? '-' : ''}${groupedThousands(Number(whole))}${tenth ? `,${tenth}` : ''} ${word}`;
}

const SHORT_UNITS: [from: number, units: Record<AppLocale, string>][] = [
  [1e9, { id: ' M', en: 'B' }],
  [1e6, { id: ' jt', en: 'M' }],
  [1e3, { id: ' rb', en: 'K' }],
];

/** For charts and tiles, in units from a thousand up: "Rp 1,3 jt", in English "Rp 1.3M". */
export function compactIdr(amount: number, locale: AppLocale = 'id'): string {
  const size = Math.abs(amount);
  const rupiah = amount < 0 ? '-Rp' : 'Rp';
  const found = SHORT_UNITS.find(([from]) => size >= from);
  if (!found) return `${rupiah} ${Math.round(size)}`;
  const [unit, words] = found;
  const number = inTenths(size, unit);
  return `${rupiah} ${locale === 'id' ? number.replace('.', ',') : number}${words[locale]}`;
}

/** For an amount within a sentence: it never breaks between two lines. */
export const unbroken = (amount: string): string => amount.replaceAll(' ', '\u00a0');

/** On paper: every fraction is kept, and where the device groups with a space that never breaks, a printer gets a plain one. */
export const receiptMoney = (currency?: string | null, amount?: number | string | null): string =>
  `${currency ?? ''}${(Number(amount) || 0).toLocaleString()}`.replace(/[\u00a0\u202f]/g, ' ');

/** Whole and grouped by commas on every device, as the till writes credit: "Rp1,250,000". */
export const commaMoney = (amount: unknown, currency = 'Rp'): string =>
  currency + groupedThousands(Number(amount)).replaceAll('.', ',');

/** A gain or a loss: "+Rp 1.500", "−Rp 1.500" with a real minus sign, "Rp 0"; a dash for what is no amount. */
export function formatSignedIdr(amount: number | string | null | undefined): string {
  const change = Number(amount ?? Number.NaN);
  if (!Number.isFinite(change)) return '-';
  return (change > 0 ? '+' : change < 0 ? '−' : '') + formatIdr(Math.abs(change));
}
