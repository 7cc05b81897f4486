import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'bundles.sale.includes': { id: 'Isi paket', en: 'Bundle contents' },
  'bundles.sale.restored': { id: '{{qty}} kembali ke stok', en: '{{qty}} back in stock' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
