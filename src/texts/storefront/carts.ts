import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'carts.search': { id: 'Cari pelanggan atau produk', en: 'Search customer or product' },
  'carts.open': { id: 'Keranjang aktif', en: 'Open carts' },
  'carts.abandoned': { id: 'Ditinggalkan', en: 'Abandoned' },
  'carts.abandonedCaption': { id: 'perlu dihubungi', en: 'follow up with them' },
  'carts.items': { id: 'item', en: 'items' },
  'carts.guest': { id: 'Keranjang tamu', en: 'Guest cart' },
  'carts.needsFollowUp': { id: 'Keranjang ditinggalkan', en: 'Abandoned carts' },
  'carts.activeCarts': { id: 'Keranjang aktif', en: 'Active carts' },
  'carts.active': { id: 'Aktif', en: 'Active' },
  'carts.justNow': { id: 'Baru saja', en: 'Just now' },
  'carts.detailTitle': { id: 'Keranjang', en: 'Cart' },
  'carts.close': { id: 'Tutup', en: 'Close' },
  'carts.contents': { id: 'Isi keranjang', en: 'Contents' },
  'carts.noItems': { id: 'Keranjang ini kosong.', en: 'No items in this cart.' },
  'carts.total': { id: 'Total', en: 'Total' },
  'carts.lastActivity': { id: 'Aktivitas terakhir', en: 'Last activity' },
  'carts.product': { id: 'Produk', en: 'Product' },
  'carts.emptyHint': {
    id: 'Keranjang muncul di sini saat pembeli menambah produk di toko online Anda.',
    en: 'Carts appear here when shoppers add products in your online store.',
  },
  'carts.loadFailed': { id: 'Keranjang gagal dimuat', en: 'Unable to load carts' },
  'carts.emptyTitle': { id: 'Belum ada keranjang', en: 'No carts' },
  'carts.noneLoaded': { id: 'Tidak ada di {{count}} keranjang yang dimuat', en: 'Not among the {{count}} loaded carts' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
