import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'shopCatalog.label': { id: 'Katalog Toko', en: 'Shop Catalog' },
  'shopCatalog.subtitle': { id: 'Pengaturan halaman katalog.', en: 'Catalog page settings.' },
  'shopCatalog.open': { id: 'Buka Korvanta Katalog', en: 'Open Korvanta Catalog' },
  'shopCatalog.content': { id: 'Isi katalog', en: 'Catalog content' },
  'shopCatalog.title': { id: 'Judul katalog', en: 'Catalog title' },
  'shopCatalog.file': { id: 'File katalog', en: 'Catalog file' },
  'shopCatalog.publicLink': { id: 'Tautan publik', en: 'Public link' },
  'shopCatalog.username': { id: 'Nama pengguna publik', en: 'Public username' },
  'shopCatalog.hint': {
    id: 'Layar ini memakai API katalog satu-record. Hanya ada satu record katalog untuk diperbarui.',
    en: 'This screen uses a single-record catalog API. There is one catalog record to update, not a create/delete collection.',
  },
  'shopCatalog.save': { id: 'Simpan Katalog', en: 'Save Shop Catalog' },
  'shopCatalog.updated': { id: 'Katalog toko diperbarui.', en: 'Shop catalog updated.' },
  'shopCatalog.updateFailed': { id: 'Gagal memperbarui katalog toko.', en: 'Unable to update shop catalog.' },
  'shopCatalog.loadFailed': { id: 'Gagal memuat katalog toko', en: 'Unable to load shop catalog' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
