import type { Translate } from '@/pos/phrases/translate';

/** "1.204 pelanggan", "1,204 customers", "1 customer". */
export function counted(t: Translate, count: number, things: string): string {
  const word = t(things);
  return `${count.toLocaleString()} ${count === 1 && word === things ? things.slice(0, -1) : word}`;
}
