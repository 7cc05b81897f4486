import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'marketplaceExport.title': { id: 'Ekspor ke marketplace', en: 'Export to a marketplace' },
  'marketplaceExport.selected': { id: '{{n}} produk yang dipilih', en: 'Products chosen: {{n}}' },
  'marketplaceExport.allMatching': {
    id: 'Semua produk sesuai pencarian dan status, dari semua kategori',
    en: 'All products that match the search and status, of every category',
  },
  'marketplaceExport.selectLimit': {
    id: 'Paling banyak {{n}} produk sekali ekspor.',
    en: 'At most {{n}} products in one export.',
  },
  'marketplaceExport.checking': { id: 'Memeriksa produk…', en: 'Checking the products…' },
  'marketplaceExport.counts': { id: '{{products}} produk, {{rows}} baris', en: 'Products: {{products}} · Rows: {{rows}}' },
  'marketplaceExport.checkBefore': { id: 'Periksa sebelum mengunggah', en: 'Check before you upload' },
  'marketplaceExport.sellerFills': { id: 'Anda lengkapi di marketplace', en: 'To fill in at the marketplace' },
  'marketplaceExport.step1': {
    id: '1. Unduh file, lalu buka unggah massal di pusat penjual {{marketplace}}.',
    en: '1. Download the file, then open mass upload in the seller centre of {{marketplace}}.',
  },
  'marketplaceExport.step2': {
    id: '2. Salin isinya ke templat mereka dan lengkapi kolom di atas.',
    en: '2. Copy its rows into their template and fill in the columns above.',
  },
  'marketplaceExport.step3': {
    id: '3. Unggah templatnya, lalu periksa produk sebelum ditayangkan.',
    en: '3. Upload the template, and check the products before they go live.',
  },
  'marketplaceExport.download': { id: 'Unduh CSV', en: 'Download CSV' },
  'marketplaceExport.prepareFailed': { id: 'Ekspor gagal disiapkan.', en: 'Could not prepare the export.' },
  'marketplaceExport.failed': { id: 'File gagal diunduh.', en: 'Could not download the file.' },
  'marketplaceExport.warn.NO_IMAGE': { id: 'Tanpa gambar', en: 'No picture' },
  'marketplaceExport.warn.IMAGES_TRUNCATED': {
    id: 'Gambar terlalu banyak, sisanya dilewati',
    en: 'Too many pictures, the rest are left out',
  },
  'marketplaceExport.warn.NAME_TOO_SHORT': { id: 'Nama terlalu pendek', en: 'Name too short' },
  'marketplaceExport.warn.NAME_TOO_LONG': { id: 'Nama terlalu panjang', en: 'Name too long' },
  'marketplaceExport.warn.DESCRIPTION_SHORT': { id: 'Deskripsi terlalu pendek', en: 'Description too short' },
  'marketplaceExport.warn.AXES_MERGED': { id: 'Opsi varian digabung', en: 'Variant options were merged' },
  'marketplaceExport.warn.TOO_MANY_VARIANTS': { id: 'Varian terlalu banyak', en: 'Too many variants' },
  'marketplaceExport.warn.LEGACY_VARIANT_SKIPPED': { id: 'Varian lama dilewati', en: 'Older variant left out' },
  'marketplaceExport.warn.FILE_TOO_BIG': {
    id: 'File terlalu besar, ekspor sebagian dulu',
    en: 'File too big, export fewer at a time',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
