import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'rentals.title': { id: 'Sewa', en: 'Rentals' },
  'rentals.otherShop': {
    id: 'Hanya untuk toko Rental. Ubah jenis toko di Pengaturan Toko untuk mulai menyewakan barang.',
    en: 'Available only for Rental shops. Switch your shop type in Shop Config to rent items out.',
  },
  'rentals.loadFailed': { id: 'Daftar sewa gagal dimuat', en: 'Rentals could not be loaded' },
  'rentals.emptyTitle': { id: 'Tidak ada sewa', en: 'No rentals' },
  'rentals.emptyHint': {
    id: 'Sewa muncul di sini saat pelanggan memesan produk sewa di POS atau online.',
    en: 'Rentals appear here when customers book a rental product at the POS or online.',
  },
  'rentals.seller': { id: 'Penjual: {{name}}', en: 'Seller: {{name}}' },
  'rentals.overdue': { id: 'Terlambat', en: 'Overdue' },
  'rentals.followUp': { id: 'perlu ditindaklanjuti', en: 'need follow-up' },
  'rentals.dueToday': { id: 'Kembali hari ini', en: 'Due today' },
  'rentals.out': { id: 'Sedang disewa', en: 'Out now' },
  'rentals.today': { id: 'Hari ini', en: 'Today' },
  'rentals.status.ALL': { id: 'Semua', en: 'All' },
  'rentals.status.RESERVED': { id: 'Dipesan', en: 'Reserved' },
  'rentals.status.PICKED_UP': { id: 'Diambil', en: 'Picked up' },
  'rentals.status.LATE': { id: 'Terlambat', en: 'Late' },
  'rentals.status.RETURNED': { id: 'Kembali', en: 'Returned' },
  'rentals.status.DAMAGED': { id: 'Rusak', en: 'Damaged' },
  'rentals.status.CANCELED': { id: 'Batal', en: 'Canceled' },
  'rentals.unit.HOUR': { id: 'jam', en: 'hour' },
  'rentals.unit.DAY': { id: 'hari', en: 'day' },
  'rentals.unit.WEEK': { id: 'minggu', en: 'week' },
  'rentals.unit.MONTH': { id: 'bulan', en: 'month' },
  'rentals.rent': { id: 'Sewa', en: 'Rent' },
  'rentals.deposit': { id: 'Deposit', en: 'Deposit' },
  'rentals.lateFee': { id: 'Denda', en: 'Late fee' },
  'rentals.refunded': { id: 'Dikembalikan', en: 'Refunded' },

  'rentals.pickUp': { id: 'Tandai sudah diambil', en: 'Mark picked up' },
  'rentals.pickedUp': { id: 'Ditandai sudah diambil', en: 'Marked as picked up' },
  'rentals.cancel': { id: 'Batalkan sewa', en: 'Cancel rental' },
  'rentals.canceled': { id: 'Sewa dibatalkan', en: 'Rental canceled' },
  'rentals.cancelTitle': { id: 'Batalkan sewa ini?', en: 'Cancel this rental?' },
  'rentals.cancelBody': {
    id: '{{name}} · {{start}}. Pesanan dilepas dan barang tersedia lagi untuk disewa.',
    en: '{{name}} · {{start}}. The reservation is released and the item becomes available again.',
  },
  'rentals.keep': { id: 'Jangan', en: 'Keep' },
  'rentals.return': { id: 'Terima pengembalian', en: 'Return item' },
  'rentals.returnTitle': { id: 'Terima pengembalian', en: 'Return rental' },
  'rentals.returnConfirm': { id: 'Konfirmasi kembali', en: 'Confirm return' },
  'rentals.returnHint': {
    id: 'jatuh tempo {{end}} · Deposit {{deposit}}. Denda keterlambatan dipotong dari deposit.',
    en: 'due {{end}} · Deposit {{deposit}}. Any late fee comes out of the deposit.',
  },
  'rentals.condition': { id: 'Kondisi barang', en: 'Condition' },
  'rentals.good': { id: 'Baik', en: 'Good' },
  'rentals.damaged': { id: 'Rusak — tahan deposit', en: 'Damaged — keep deposit' },
  'rentals.notes': { id: 'Catatan', en: 'Notes' },
  'rentals.notesExample': { id: 'Lecet di lensa, charger tidak ada…', en: 'Scratch on the lens hood, charger missing…' },
  'rentals.returned': { id: 'Sudah kembali. Deposit kembali {{refund}}.', en: 'Returned. Refund {{refund}}.' },
  'rentals.returnedLate': {
    id: 'Sudah kembali. Denda {{fee}}, deposit kembali {{refund}}.',
    en: 'Returned. Late fee {{fee}}, refund {{refund}}.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
