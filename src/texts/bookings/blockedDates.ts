import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'blockedDates.created': { id: 'Tanggal diblokir', en: 'Dates blocked' },
  'blockedDates.updated': { id: 'Blokir diperbarui', en: 'Block updated' },
  'blockedDates.deleted': { id: 'Blokir dihapus', en: 'Block deleted' },
  'blockedDates.loadFailed': { id: 'Gagal memuat tanggal yang diblokir', en: 'Unable to load blocked dates' },
  'blockedDates.emptyTitle': { id: 'Tidak ada tanggal diblokir', en: 'No blocked dates' },
  'blockedDates.upcomingBlocks': { id: 'Blokir mendatang', en: 'Upcoming blocks' },
  'blockedDates.fromToday': { id: 'mulai hari ini', en: 'from today on' },
  'blockedDates.thisMonth': { id: 'Bulan ini', en: 'This month' },
  'blockedDates.search': { id: 'Cari catatan, tanggal, atau nama', en: 'Search notes, dates or names' },
  'blockedDates.add': { id: 'Tambah blokir', en: 'Add block' },
  'blockedDates.time.upcoming': { id: 'Mendatang', en: 'Upcoming' },
  'blockedDates.time.past': { id: 'Lewat', en: 'Past' },
  'blockedDates.time.all': { id: 'Semua', en: 'All' },
  'blockedDates.now': { id: 'Berlangsung', en: 'Now' },
  'blockedDates.ended': { id: 'Selesai', en: 'Ended' },
  'blockedDates.scope.global': { id: 'Seluruh toko', en: 'Whole shop' },
  'blockedDates.scope.seller': { id: 'Penjual', en: 'Seller' },
  'blockedDates.scope.product': { id: 'Produk', en: 'Product' },
  'blockedDates.scope.calendar': { id: 'Kalender', en: 'Calendar' },
  'blockedDates.allSellers': { id: 'Semua penjual', en: 'All sellers' },
  'blockedDates.showingOn': { id: 'Menampilkan blokir pada {{day}}', en: 'Showing blocks on {{day}}' },
  'blockedDates.tapADay': { id: 'Ketuk tanggal untuk melihat blokirnya saja', en: 'Tap a day to see only its blocks' },
  'blockedDates.clear': { id: 'Hapus filter', en: 'Clear' },
  'blockedDates.blocked': { id: 'Diblokir', en: 'Blocked' },
  'blockedDates.emptyDay': { id: 'Tidak ada blokir di tanggal ini.', en: 'Nothing is blocked on this day.' },
  'blockedDates.emptyHint': {
    id: 'Ketuk “Tambah blokir” untuk menutup booking saat libur atau perawatan.',
    en: 'Tap “Add block” to close bookings for holidays or maintenance.',
  },
  'blockedDates.dates': { id: 'Tanggal', en: 'Dates' },
  'blockedDates.what': { id: 'Yang ditutup', en: 'What is closed' },
  'blockedDates.whatHint': {
    id: 'Pilih apa yang tidak bisa dipesan pelanggan pada tanggal ini.',
    en: 'Choose what customers cannot book on these dates.',
  },
  'blockedDates.notes': { id: 'Catatan', en: 'Notes' },
  'blockedDates.notesPh': { id: 'mis. Libur Lebaran', en: 'e.g. Eid holiday' },
  'blockedDates.from': { id: 'Dari (TTTT-BB-HH)', en: 'From (YYYY-MM-DD)' },
  'blockedDates.until': { id: 'Sampai (TTTT-BB-HH)', en: 'Until (YYYY-MM-DD)' },
  'blockedDates.dayFormat': { id: 'Format TTTT-BB-HH, mis. 2026-12-25', en: 'Use YYYY-MM-DD, e.g. 2026-12-25' },
  'blockedDates.endBeforeStart': { id: 'Tidak boleh sebelum tanggal mulai', en: 'Must be on or after the start date' },
  'blockedDates.oneDay': { id: 'Sehari saja', en: 'One day' },
  'blockedDates.choose': { id: 'Pilih…', en: 'Choose…' },
  'blockedDates.editTitle': { id: 'Ubah tanggal diblokir', en: 'Edit blocked dates' },
  'blockedDates.newTitle': { id: 'Blokir tanggal', en: 'Block dates' },
  'blockedDates.named': { id: 'Blokir {{range}}', en: 'Blocked {{range}}' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
