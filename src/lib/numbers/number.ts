import type { AppLocale } from '../texts';

/** A size in thousands, millions or the like, to one decimal. Halves go up, also below zero. */
export const inTenths = (size: number, unit: number): string => String(Math.round((size * 10) / unit) / 10);

/** A count in a few characters, in Indonesian whatever the language: "999", "1,5 rb", "2 jt". */
export function compactNumber(count: number): string {
  const size = Math.abs(count);
  if (size >= 1e6) return `${inTenths(count, 1e6).replace('.', ',')} jt`;
  if (size >= 1e3) return `${inTenths(count, 1e3).replace('.', ',')} rb`;
  return String(Math.round(count));
}

/** A count in full, with thousands as each language groups them: "1.500", in English "1,500". */
export const formatCount = (count: number, locale: AppLocale): string =>
  count.toLocaleString(locale === 'id' ? 'id-ID' : 'en-US');

/** A figure of a reply as a number: 0 where it is missing or is none. */
export const num = (value: unknown): number => (Number.isFinite(Number(value)) ? Number(value) : 0);

export const clamp = (value: number, least: number, most: number): number => Math.min(most, Math.max(least, value));

type FigureName<Item> = { [Name in keyof Item & string]: Item[Name] extends number ? Name : never }[keyof Item & string];

/** Adds up one figure of each item: the field of this name, or what a function makes of the item. */
export const sumOf = <Item>(items: readonly Item[], figure: FigureName<Item> | ((item: Item) => number)): number =>
  items.reduce((sum, item) => sum + (typeof figure === 'function' ? figure(item) : (item[figure] as number)), 0);

/** A stored figure as a field of whole numbers holds it: "2500.00" is "2500". */
export const wholeText = (value: unknown): string => String(Math.round(num(value)));

/** The same for a field that stays empty in place of 0. */
export const wholeUnlessZero = (value: unknown): string => (num(value) ? wholeText(value) : '');

/** The same for a field where 0 says something, and only a missing figure leaves it empty. */
export const wholeUnlessMissing = (value: unknown): string => (value == null ? '' : wholeText(value));

/** A stored figure for a field that is empty in place of 0. A fraction stays, and goes back as it came unless typed over. */
export const figureText = (value: unknown): string => String(num(value) || '');

/** A figure of a reply, cut toward zero; null where it is missing or is none. */
export const intOrNull = (value: unknown): number | null =>
  value == null || value === '' || !Number.isFinite(Number(value)) ? null : Math.trunc(Number(value));

/** A typed whole number: digits, perhaps after a minus, and nothing else. */
export const toInt = <Fallback = null>(text: string, fallback = null as Fallback): number | Fallback =>
  /^-?\d+$/.test(text.trim()) ? Number(text) + 0 : fallback;
