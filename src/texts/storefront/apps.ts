import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'apps.heading': { id: 'Ekosistem Korvanta', en: 'Korvanta Ecosystem' },
  'apps.open': { id: 'Buka', en: 'Open' },
  'apps.manage': { id: 'Kelola', en: 'Manage' },
  'apps.desc.store': {
    id: 'Toko online Anda, tempat pembeli melihat dan memesan kapan saja.',
    en: 'Your online store, where buyers browse and order at any hour.',
  },
  'apps.desc.ai': {
    id: 'Tanya soal penjualan dan stok dengan bahasa sehari-hari.',
    en: 'Ask about sales and stock in your own words.',
  },
  'apps.desc.link': {
    id: 'Satu halaman berisi semua link toko, untuk bio media sosial.',
    en: 'One page with all your links, for your social media bio.',
  },
  'apps.desc.catalog': {
    id: 'Bagikan menu atau daftar harga sebagai PDF atau gambar.',
    en: 'Share your menu or price list as a PDF or an image.',
  },
  'apps.desc.pos': {
    id: 'Catat penjualan, terima pembayaran, dan cetak struk.',
    en: 'Ring up sales, take payments and print receipts.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
