import { addTexts } from '@/lib/texts';

/** Texts for the sheets that change a booking. */
const texts = addTexts({
  'booking.rs.title': { id: 'Ubah jadwal', en: 'Reschedule' },
  'booking.rs.confirm': { id: 'Pindahkan', en: 'Move it' },
  'booking.rs.date': { id: 'Tanggal baru', en: 'New date' },
  'booking.rs.quickDates': { id: 'Pilihan tanggal', en: 'Quick dates' },
  'booking.rs.current': { id: 'Saat ini', en: 'Current' },
  'booking.rs.tomorrow': { id: 'Besok', en: 'Tomorrow' },
  'booking.rs.plus7': { id: '7 hari lagi', en: 'In 7 days' },
  'booking.rs.staff': { id: 'Staf', en: 'Staff' },
  'booking.rs.keepStaff': { id: 'Tetap sama', en: 'Same staff' },
  'booking.rs.slots': { id: 'Jam', en: 'Time' },
  'booking.rs.sessions': { id: 'Sesi', en: 'Session' },
  'booking.rs.left': { id: 'Sisa {{count}}', en: '{{count}} left' },
  'booking.rs.dateInvalid': { id: 'Tulis tanggal yang benar sebagai YYYY-MM-DD.', en: 'Write a real date as YYYY-MM-DD.' },
  'booking.rs.blocked': { id: 'Tanggal ini ditutup: {{reason}}', en: 'This day is closed: {{reason}}' },
  'booking.rs.noSlots': { id: 'Tidak ada jadwal pada tanggal ini.', en: 'There are no times on this day.' },
  'booking.rs.pick': { id: 'Pilih jam atau sesinya dulu.', en: 'Pick a time or a session first.' },
  'booking.rs.reason': { id: 'Alasan (opsional)', en: 'Reason (optional)' },
  'booking.rs.priceNote': { id: 'Harga dan pembayaran tidak berubah.', en: 'The price and what was paid stay as they are.' },
  'booking.rs.done': { id: 'Jadwal diubah', en: 'Booking moved' },

  'booking.ns.title': { id: 'Pelanggan tidak datang', en: 'No-show' },
  'booking.ns.intro': { id: 'Booking ini ditutup dan tidak bisa dibuka lagi.', en: 'This closes the booking for good.' },
  'booking.ns.confirm': { id: 'Tandai', en: 'Mark no-show' },
  'booking.ns.tooEarly': {
    id: 'Belum bisa ditandai tidak datang. {{message}}',
    en: 'A no-show can’t be recorded yet. {{message}}',
  },
  'booking.ns.keep': { id: 'DP hangus', en: 'Keep the deposit' },
  'booking.ns.refund': { id: 'Kembalikan DP', en: 'Refund the deposit' },
  'booking.ns.keepHint': { id: 'DP {{amount}} menjadi milik toko.', en: 'The shop keeps the deposit of {{amount}}.' },
  'booking.ns.refundHint': {
    id: 'DP {{amount}} perlu Anda kembalikan ke pelanggan.',
    en: 'You owe the customer the deposit of {{amount}}.',
  },
  'booking.ns.noDeposit': { id: 'Tidak ada DP yang ditahan untuk booking ini.', en: 'No deposit is held for this booking.' },
  'booking.ns.done': { id: 'Ditandai tidak datang', en: 'Marked as no-show' },
  'booking.ns.money.FORFEITED': { id: 'DP hangus.', en: 'The deposit is kept.' },
  'booking.ns.money.REFUND_DUE': { id: 'DP perlu dikembalikan.', en: 'The deposit is to be refunded.' },
  'booking.ns.money.REFUNDED': { id: 'DP dikembalikan.', en: 'The deposit was refunded.' },
  'booking.ns.money.NONE': { id: 'Pembayaran tidak berubah.', en: 'The payment is unchanged.' },

  'booking.cx.title': { id: 'Batalkan booking ini?', en: 'Cancel this booking?' },
  'booking.cx.confirm': { id: 'Ya, batalkan', en: 'Yes, cancel' },
  'booking.cx.keep': { id: 'Jangan', en: 'Keep it' },
  'booking.cx.refundToggle': { id: 'Kembalikan DP', en: 'Refund the deposit' },
  'booking.cx.keepToggle': { id: 'DP hangus', en: 'Keep the deposit' },
  'booking.cx.preview': { id: 'Yang terjadi dengan uangnya', en: 'What happens to the money' },
  'booking.cx.refundLine': { id: '{{amount}} dikembalikan ke pelanggan', en: '{{amount}} goes back to the customer' },
  'booking.cx.forfeitLine': { id: '{{amount}} menjadi milik toko', en: 'The shop keeps {{amount}}' },
  'booking.cx.blockedFull': {
    id: 'Pesanan ini sudah dibayar penuh. Kembalikan dananya lewat halaman pesanan.',
    en: 'This order is paid in full. Refund it from the order.',
  },
  'booking.cx.reason': { id: 'Alasan (opsional)', en: 'Reason (optional)' },
  'booking.cx.done': { id: 'Booking dibatalkan', en: 'Booking canceled' },

  'booking.cb.title': { id: 'Pelunasan', en: 'Collect the balance' },
  'booking.cb.intro': { id: 'Sisa pembayaran {{amount}}.', en: '{{amount}} is still to be paid.' },
  'booking.cb.confirm': { id: 'Terima', en: 'Collect' },
  'booking.cb.waive': { id: 'Bebaskan sisanya', en: 'Waive it' },
  'booking.cb.confirmWaive': { id: 'Bebaskan', en: 'Waive' },
  'booking.cb.method': { id: 'Dibayar dengan', en: 'Paid by' },
  'booking.cb.method.CASH': { id: 'Tunai', en: 'Cash' },
  'booking.cb.method.TRANSFER': { id: 'Transfer', en: 'Transfer' },
  'booking.cb.method.QRIS': { id: 'QRIS', en: 'QRIS' },
  'booking.cb.method.CARD': { id: 'Kartu', en: 'Card' },
  'booking.cb.method.OTHER': { id: 'Lainnya', en: 'Other' },
  'booking.cb.done': { id: 'Pelunasan diterima', en: 'Balance collected' },
  'booking.cb.waived': { id: 'Sisa pembayaran dibebaskan', en: 'Balance waived' },

  'booking.dr.title': { id: 'DP sudah dikembalikan?', en: 'Deposit refunded?' },
  'booking.dr.body': {
    id: 'Catat bahwa DP {{amount}} sudah Anda kembalikan ke pelanggan. Aplikasi tidak mengirim uangnya.',
    en: 'Record that you have given the deposit of {{amount}} back to the customer. The app does not send the money.',
  },
  'booking.dr.confirm': { id: 'Ya, sudah', en: 'Yes, refunded' },
  'booking.dr.done': { id: 'Pengembalian DP dicatat', en: 'Refund recorded' },

  'r18.cmp.title': { id: 'Selesaikan booking ini?', en: 'Complete this booking?' },
  'r18.cmp.intro': {
    id: 'Layanan sudah diberikan. Pesanannya ikut selesai bila tidak ada item lain yang menunggu.',
    en: 'The service was given. Its order is finished too, unless something else in it is still open.',
  },
  'r18.cmp.confirm': { id: 'Selesaikan', en: 'Complete' },
  'r18.cmp.done': { id: 'Booking selesai', en: 'Booking completed' },
  'r18.cmp.already': { id: 'Booking ini sudah selesai sebelumnya', en: 'This booking was already completed' },
  'r18.cmp.orderNotDelivered': {
    id: 'Pesanannya belum bisa diselesaikan. Periksa di halaman pesanan.',
    en: 'Its order could not be finished. Check it under orders.',
  },
  'r18.cmp.shopFinishes': {
    id: 'Pesanannya masih berisi item lain; selesaikan lewat halaman pesanan.',
    en: 'Its order holds more; finish it under orders.',
  },

  'r18.meet.editTitle': { id: 'Atur link meeting', en: 'Set the meeting link' },
  'r18.meet.linkHint': {
    id: 'Diawali https://. Kosongkan untuk menghapus link.',
    en: 'Starts with https://. Leave it empty to remove the link.',
  },
  'r18.meet.saved': { id: 'Link meeting tersimpan', en: 'Meeting link saved' },
  'r18.meet.cleared': { id: 'Link meeting dihapus', en: 'Meeting link removed' },

  'r19.pc.title': { id: 'Batalkan dari pihak penyedia?', en: 'Cancel as the provider?' },
  'r19.pc.intro': {
    id: 'Untuk booking yang tidak bisa Anda layani. Pelanggan tidak dikenai biaya.',
    en: 'For a booking that you can’t serve. The customer is not charged.',
  },
  'r19.pc.confirm': { id: 'Ya, batalkan', en: 'Yes, cancel' },
  'r19.pc.done': { id: 'Booking dibatalkan oleh penyedia', en: 'Canceled by the provider' },
  'r19.pn.title': { id: 'Penyedia tidak datang?', en: 'Provider didn’t come?' },
  'r19.pn.intro': {
    id: 'Pelanggan sudah siap, tetapi layanannya tidak diberikan.',
    en: 'The customer was there, but the service was not given.',
  },
  'r19.pn.confirm': { id: 'Ya, catat', en: 'Yes, record it' },
  'r19.pn.done': { id: 'Dicatat: penyedia tidak datang', en: 'Provider no-show recorded' },
  'r19.pc.money.REFUND_DUE': { id: '{{amount}} dikembalikan ke pelanggan.', en: '{{amount}} goes back to the customer.' },
  'r19.pc.money.MANUAL': {
    id: '{{amount}} sudah dibayar: urus pengembaliannya langsung dengan pelanggan.',
    en: '{{amount}} was paid: settle it with the customer yourself.',
  },
  'r19.pc.money.PASS_RESTORED': { id: 'Kredit paket pelanggan dikembalikan.', en: 'The customer’s plan gets its credit back.' },
  'r19.pc.money.NONE': { id: 'Belum ada pembayaran yang perlu dikembalikan.', en: 'Nothing was paid, so nothing goes back.' },
  'r19.pc.method': { id: 'Dikembalikan lewat', en: 'Refund by' },
  'r19.pc.reason': { id: 'Alasan (opsional)', en: 'Reason (optional)' },
  'r19.pc.refundDone': { id: 'Pengembalian {{amount}} dicatat', en: 'A refund of {{amount}} is recorded' },
  'r19.pc.refundNext': {
    id: 'Serahkan uangnya ke pelanggan. Rinciannya ada di pesanan.',
    en: 'Hand the money to the customer. The order has the details.',
  },
  'r19.pc.settleManually': { id: 'Urus uangnya langsung dengan pelanggan', en: 'Settle the money with the customer yourself' },
  'r19.pc.delivered': { id: 'Pesanannya selesai', en: 'Its order is finished' },
  'r19.pc.openOrder': { id: 'Buka pesanan', en: 'Open the order' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
