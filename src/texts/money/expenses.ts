import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'expenses.thisMonth': { id: 'Biaya · bulan ini', en: 'Expenses · this month' },
  'expenses.records': { id: '{{count}} catatan', en: '{{count}} records' },
  'expenses.loadedCaption': { id: 'Catatan dimuat {{count}}', en: 'Loaded records {{count}}' },
  'expenses.totalFailed': { id: 'Total gagal dimuat. Ketuk untuk coba lagi.', en: 'Total not loaded. Tap to try again.' },
  'expenses.add': { id: 'Tambah biaya', en: 'Add expense' },
  'expenses.search': { id: 'Cari biaya atau catatan', en: 'Search expense or note' },
  'expenses.all': { id: 'Semua', en: 'All' },
  'expenses.loadFailed': { id: 'Biaya gagal dimuat', en: 'Could not load the expenses' },
  'expenses.emptyTitle': { id: 'Tidak ada catatan biaya', en: 'No expenses here' },
  'expenses.emptyDesc': {
    id: 'Ketuk “Tambah biaya” untuk mencatat sewa, gaji atau belanja.',
    en: 'Tap “Add expense” to record rent, salaries or supplies.',
  },
  'expenses.noNotes': { id: 'Tanpa catatan', en: 'No notes' },
  'expenses.create': { id: 'Biaya baru', en: 'New expense' },
  'expenses.editTitle': { id: 'Ubah biaya', en: 'Edit expense' },
  'expenses.modalDescription': {
    id: 'Biaya ikut dihitung di laporan laba rugi.',
    en: 'Expenses count in the profit and loss report.',
  },
  'expenses.tileMain': { id: 'Biaya', en: 'Expense' },
  'expenses.tileMore': { id: 'Kategori dan catatan', en: 'Category and notes' },
  'expenses.fieldName': { id: 'Nama biaya', en: 'Name' },
  'expenses.namePlaceholder': { id: 'mis. Sewa toko Oktober', en: 'e.g. October shop rent' },
  'expenses.fieldAmount': { id: 'Jumlah', en: 'Amount' },
  'expenses.fieldDate': { id: 'Tanggal', en: 'Date' },
  'expenses.fieldCategory': { id: 'Kategori', en: 'Category' },
  'expenses.notesHint': { id: 'Paling banyak {{max}} karakter.', en: 'At most {{max}} characters.' },
  'expenses.dateInvalid': { id: 'Tulis tanggal yang benar, mis. 2026-01-31.', en: 'Enter a real date, e.g. 2026-01-31.' },
  'expenses.amountInvalid': { id: 'Tulis jumlah dalam rupiah, hanya angka.', en: 'Enter whole rupiah, digits only.' },
  'expenses.created': { id: 'Biaya dicatat', en: 'Expense recorded' },
  'expenses.updated': { id: 'Biaya diperbarui', en: 'Expense updated' },
  'expenses.deleted': { id: 'Biaya dihapus', en: 'Expense deleted' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
