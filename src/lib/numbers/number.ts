import type { AppLocale } from '../texts';

/** Divides a number by a unit such as a thousand, and rounds to one decimal. Halves are rounded up, even below zero. */
export const inTenths = (size: number, unit: number): string => String(Math.round((size * 10) / unit) / 10);

/** Shortens a count: "999", "1,5 rb", "2 jt". The units are Indonesian in both languages. */
export function compactNumber(count: number): string {
  const size = Math.abs(count);
  if (size >= 1e6) return `${inTenths(count, 1e6).replace('.', ',')} jt`;
  if (size >= 1e3) return `${inTenths(count, 1e3).replace('.', ',')} rb`;
  return String(Math.round(count));
}

/** Groups the thousands of a count as the language does: "1.500", in English "1,500". */
export const formatCount = (count: number, locale: AppLocale): string =>
  count.toLocaleString(locale === 'id' ? 'id-ID' : 'en-US');

/** Converts a value to a number. Returns 0 if the value is missing or not a number. */
export const num = (value: unknown): number => (Number.isFinite(Number(value)) ? Number(value) : 0);

export const clamp = (value: number, min: number, max: number): number => Math.min(max, Math.max(min, value));

type FigureName<Item> = { [Name in keyof Item & string]: Item[Name] extends number ? Name : never }[keyof Item & string];

export const sumOf = <Item>(items: readonly Item[], figure: FigureName<Item> | ((item: Item) => number)): number =>
  items.reduce((sum, item) => sum + (typeof figure === 'function' ? figure(item) : (item[figure] as number)), 0);

/** Returns a stored number as text for a field of whole numbers: "2500.00" becomes "2500". */
export const wholeText = (value: unknown): string => String(Math.round(num(value)));

/** Like `wholeText`, but returns an empty text for 0. */
export const wholeUnlessZero = (value: unknown): string => (num(value) ? wholeText(value) : '');

/** Like `wholeText`, but returns an empty text if the number is missing. */
export const wholeUnlessMissing = (value: unknown): string => (value == null ? '' : wholeText(value));

/** Returns a stored number as text, or an empty text for 0. Keeps decimals, so that an unedited number is sent unchanged. */
export const figureText = (value: unknown): string => String(num(value) || '');

/** Converts a value to a whole number by removing its decimals. Returns null if the value is missing or not a number. */
export const intOrNull = (value: unknown): number | null =>
  value == null || value === '' || !Number.isFinite(Number(value)) ? null : Math.trunc(Number(value));

/** Reads a typed whole number. Returns the fallback if the text is not a whole number. */
export const toInt = <Fallback = null>(text: string, fallback = null as Fallback): number | Fallback =>
  /^-?\d+$/.test(text.trim()) ? Number(text) + 0 : fallback;
