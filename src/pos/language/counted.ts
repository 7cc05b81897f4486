import type { Translate } from '@/pos/phrases/translate';

/** Returns a text such as "3 pelanggan", "3 customers" or "1 customer". */
export function counted(t: Translate, count: number, things: string): string {
  const word = t(things);
  return `${count.toLocaleString()} ${count === 1 && word === things ? things.slice(0, -1) : word}`;
}
