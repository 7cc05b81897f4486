/*
 * Collects access, error, branch and export wording under the prefix 'stockAdj.', plus one badge
 * under 'ingredientMode.'. The texts are passed to addTexts on load and their keys are merged into
 * TextKeys below. Because the wording is shared, a change to one entry shows wherever its key is
 * used.
 */
import { addTexts } from '@/lib/texts';

/** Texts that several stock pages share. */
const texts = addTexts({
  'stockAdj.forbiddenTitle': { id: 'Tidak ada akses', en: 'No access' },
  'stockAdj.forbiddenDescription': {
    id: 'Peran Anda tidak boleh mengelola stok. Hubungi pemilik toko.',
    en: 'Your role may not manage stock. Ask the owner of the shop.',
  },
  'stockAdj.saveFailed': { id: 'Gagal menyimpan. Coba lagi.', en: 'Could not save. Try again.' },
  'stockAdj.error.insufficient': {
    id: 'Stok tidak cukup: hanya ada {{available}}.',
    en: 'Not enough stock: only {{available}} left.',
  },
  'stockAdj.error.noChange': {
    id: 'Stok sudah sebanyak itu, tidak ada yang berubah.',
    en: 'The stock is already at that level.',
  },
  'stockAdj.error.variantRequired': { id: 'Pilih variannya dulu.', en: 'Choose a variant first.' },
  'stockAdj.error.branchRequired': {
    id: 'Stok barang ini dihitung per cabang. Pilih cabangnya.',
    en: 'This item is stocked per branch. Choose the branch.',
  },
  'stockAdj.error.notTracked': { id: 'Toko ini tidak mencatat stok.', en: 'This shop does not track stock.' },
  'stockAdj.allBranches': { id: 'Semua cabang', en: 'All branches' },
  'stockAdj.defaultBranch': { id: 'Cabang bawaan', en: 'Default branch' },
  'stockAdj.field.branch': { id: 'Cabang', en: 'Branch' },
  'stockAdj.chooseVariant': { id: 'Pilih varian', en: 'Choose a variant' },
  'stockAdj.removeRow': { id: 'Hapus baris', en: 'Remove row' },
  'stockAdj.close': { id: 'Tutup', en: 'Close' },
  'stockAdj.exported': { id: '{{count}} baris diekspor', en: '{{count}} rows exported' },
  'stockAdj.exportFailed': { id: 'Gagal mengekspor.', en: 'Could not export.' },
  'stockAdj.exporting': { id: 'Mengekspor…', en: 'Exporting…' },
  'stockAdj.moreTools': { id: 'Alat lainnya', en: 'More tools' },
  'stockAdj.adjust': { id: 'Sesuaikan stok', en: 'Adjust stock' },
  'ingredientMode.badge': { id: 'Bahan baku', en: 'Ingredient' },
});

/**
 * This augmentation counts for the whole program as soon as the compiler includes the file,
 * whereas the addTexts call runs only once something imports the module. A key can therefore pass
 * the type check on a page although its text has not been handed over yet, so the import must stay
 * in place.
 */
declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
