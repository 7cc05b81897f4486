import { addTexts } from '@/lib/texts';

/** Texts for the choice of the kind of business when a shop is created. */
const texts = addTexts({
  'm1.preset.title': { id: 'Apa jenis usahanya?', en: 'What kind of business is it?' },
  'm1.preset.hint': {
    id: 'Kami siapkan fitur yang cocok. Bisa diubah kapan saja.',
    en: 'We set up the features that fit. You can change them any time.',
  },
  'm1.preset.includes': { id: 'Termasuk {{list}}', en: 'Includes {{list}}' },
  'm1.preset.other': { id: 'Usaha lain', en: 'Something else' },
  'm1.preset.otherHint': { id: 'Pilih jenis tokonya saja', en: 'Only choose the type of shop' },
  'm1.preset.shopTypeTitle': { id: 'Jenis toko', en: 'Type of shop' },
  'm1.preset.required': { id: 'Pilih jenis usaha dulu.', en: 'Choose a kind of business first.' },
  'm1.preset.typeRequired': { id: 'Pilih jenis toko dulu.', en: 'Choose a type of shop first.' },
  'm1.preset.typeOverrides': {
    id: 'Jenis toko sesuai pilihan, bukan bawaan paket usaha.',
    en: 'The chosen type of shop was kept instead of the one that comes with the business.',
  },
  'm1.preset.skipped': { id: '{{name}} belum aktif: {{reason}}.', en: '{{name}} is not on yet: {{reason}}.' },
  'm1.preset.reason.MODULE_UNKNOWN': { id: 'fitur ini tidak dikenal', en: 'this feature is not known' },
  'm1.preset.reason.MODULE_UNAVAILABLE': { id: 'fitur ini belum tersedia', en: 'this feature is not available yet' },
  'm1.preset.reason.MODULE_SHOP_TYPE': { id: 'bukan untuk jenis toko ini', en: 'not for this type of shop' },
  'm1.preset.reason.MODULE_DEPENDENCY': { id: 'perlu fitur lain dulu', en: 'it needs another feature first' },

  'm1.shopType.RETAIL': { id: 'Toko barang', en: 'Retail' },
  'm1.shopType.FNB': { id: 'Makanan & minuman', en: 'Food & drinks' },
  'm1.shopType.BOOKING': { id: 'Jasa & booking', en: 'Services & bookings' },
  'm1.shopType.RENTAL': { id: 'Penyewaan', en: 'Rental' },
  'm1.shopType.DIGITAL': { id: 'Produk digital', en: 'Digital products' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
