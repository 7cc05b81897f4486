import { slug } from '@/lib/text/slug';

/** The shop as a folder: "kopi-teh-88". */
export const shopSlug = (name: string) => slug(name, '-') || 'shop';

/** The shop as an account: "kopiteh88". */
export const shopHandle = (name: string) => slug(name, '') || 'shop';

/** Written with two characters, of which one alone shows as a letter in a box. */
const FLAG = /^[\u{1F1E6}-\u{1F1FF}]{2}/u;

/** The first whole character as a capital, and what follows it. */
export function splitInitial(text: string): [initial: string, rest: string] {
  const trimmed = text.trim();
  const [first = ''] = FLAG.exec(trimmed) ?? trimmed;
  return [first.toUpperCase(), trimmed.slice(first.length)];
}

/** Big sales fall on the day that doubles the month: 11.11. */
export const saleDate = (month: number) => `${month}.${month}`;

/** What the sample product cost before its discount. */
export const oldPrice = (currency: string) => (currency === '$' ? '$5.60' : 'Rp56.000');
