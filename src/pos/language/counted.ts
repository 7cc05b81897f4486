import type { Translate } from '@/pos/phrases/translate';

/** Returns a text such as "3 pelanggan", "3 customers" or "1 customer". */
export function counted(t: Translate, count: number, plural: string): string {
  const translated = t(plural);
  return `${count.toLocaleString()} ${count === 1 && translated === plural ? plural.slice(0, -1) : translated}`;
}
