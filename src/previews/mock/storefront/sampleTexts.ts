import { slug } from '@/lib/text/slug';

/** Returns the shop's name as the name of a folder, such as "kopi-teh-88". */
export const shopSlug = (name: string) => slug(name, '-') || 'shop';

/** Returns the shop's name as the name of an account, such as "kopiteh88". */
export const shopHandle = (name: string) => slug(name, '') || 'shop';

/** The emoji of a flag consists of two characters. The first character alone would look like a letter in a box. */
const FLAG = /^[\u{1F1E6}-\u{1F1FF}]{2}/u;

export function splitInitial(text: string): [initial: string, rest: string] {
  const trimmed = text.trim();
  const [first = ''] = FLAG.exec(trimmed) ?? trimmed;
  return [first.toUpperCase(), trimmed.slice(first.length)];
}

/** Returns the date of a big sale, such as 11.11: the day and the month are the same number. */
export const saleDate = (month: number) => `${month}.${month}`;

/** The price of the sample product before its discount. */
export const oldPrice = (currency: string) => (currency === '$' ? '$5.60' : 'Rp56.000');
