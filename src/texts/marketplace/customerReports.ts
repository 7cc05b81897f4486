import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'r19.rep.status.OPEN': { id: 'Baru', en: 'Open' },
  'r19.rep.status.REVIEWING': { id: 'Ditinjau', en: 'Reviewing' },
  'r19.rep.status.RESOLVED': { id: 'Selesai', en: 'Resolved' },
  'r19.rep.status.DISMISSED': { id: 'Diabaikan', en: 'Dismissed' },
  'r19.rep.cat.SAFETY': { id: 'Keselamatan', en: 'Safety' },
  'r19.rep.cat.CONDUCT': { id: 'Perilaku', en: 'Conduct' },
  'r19.rep.cat.NO_SHOW': { id: 'Tidak datang', en: 'No-show' },
  'r19.rep.cat.FRAUD': { id: 'Penipuan', en: 'Fraud' },
  'r19.rep.cat.OTHER': { id: 'Lainnya', en: 'Other' },
  'r19.rep.target.SELLER': { id: 'Penjual', en: 'Seller' },
  'r19.rep.target.BOOKING': { id: 'Booking', en: 'Booking' },
  'r19.rep.outcome.PROVIDER_NO_SHOW': { id: 'Penyedia terbukti tidak datang', en: 'Provider no-show recorded' },
  'r19.rep.all': { id: 'Semua', en: 'All' },
  'r19.rep.anyTarget': { id: 'Penjual dan booking', en: 'Sellers and bookings' },
  'r19.rep.anyCategory': { id: 'Semua kategori', en: 'All categories' },
  'r19.rep.anySeller': { id: 'Semua penjual', en: 'All sellers' },
  'r19.rep.disabledNote': {
    id: 'Laporan pelanggan sedang dimatikan di profil toko. Yang sudah masuk tetap bisa ditangani.',
    en: 'Customer reports are switched off in the shop profile. Those already here can still be handled.',
  },
  'r19.rep.loadFailed': { id: 'Laporan gagal dimuat', en: 'Reports could not be loaded' },
  'r19.rep.empty': { id: 'Tidak ada laporan', en: 'No reports' },
  'r19.rep.emptyHint': {
    id: 'Laporan pelanggan yang cocok dengan pilihan di atas muncul di sini.',
    en: 'Customers’ reports that match the choices above show up here.',
  },

  'r19.rep.detail': { id: 'Rincian laporan', en: 'Report details' },
  'r19.rep.notFound': { id: 'Laporan tidak ditemukan', en: 'Report not found' },
  'r19.rep.received': { id: 'Masuk {{date}}', en: 'Received {{date}}' },
  'r19.rep.closedAt': { id: 'Ditutup {{date}}', en: 'Closed {{date}}' },
  'r19.rep.message': { id: 'Isi laporan', en: 'What the customer says' },
  'r19.rep.reporter': { id: 'Pelapor', en: 'Reported by' },
  'r19.rep.reporterGone': { id: 'Akun pelapor sudah tidak ada.', en: 'The reporter’s account no longer exists.' },
  'r19.rep.reporterPrivate': {
    id: 'Jangan bagikan identitas pelapor kepada penjual atau penyedia.',
    en: 'Do not tell the seller or provider who made this report.',
  },
  'r19.rep.seller': { id: 'Penjual', en: 'Seller' },
  'r19.rep.booking': { id: 'Booking', en: 'Booking' },
  'r19.rep.openBooking': { id: 'Buka booking', en: 'Open booking' },
  'r19.rep.note': { id: 'Catatan penanganan', en: 'Resolution note' },
  'r19.rep.noteHint': { id: 'Apa yang sudah diperiksa dan diputuskan.', en: 'What was checked and decided.' },
  'r19.rep.nsNoteHint': { id: 'Opsional. Disimpan pada laporan ini.', en: 'Optional. It is kept on this report.' },
  'r19.rep.saveNote': { id: 'Simpan catatan', en: 'Save note' },
  'r19.rep.noteSaved': { id: 'Catatan tersimpan', en: 'Note saved' },
  'r19.rep.act.OPEN': { id: 'Kembalikan ke Baru', en: 'Move back to open' },
  'r19.rep.act.REVIEWING': { id: 'Mulai tinjau', en: 'Start reviewing' },
  'r19.rep.act.RESOLVED': { id: 'Tandai selesai', en: 'Mark as resolved' },
  'r19.rep.act.DISMISSED': { id: 'Abaikan laporan', en: 'Dismiss report' },
  'r19.rep.act.reopen': { id: 'Buka kembali', en: 'Reopen' },
  'r19.rep.updated': { id: 'Laporan diperbarui', en: 'Report updated' },
  'r19.rep.dismissTitle': { id: 'Abaikan laporan ini?', en: 'Dismiss this report?' },
  'r19.rep.dismissBody': {
    id: 'Laporan ditutup tanpa tindakan. Anda masih bisa membukanya kembali.',
    en: 'The report is closed without action. You can reopen it later.',
  },
  'r19.rep.suspend': { id: 'Tangguhkan penjual', en: 'Suspend seller' },
  'r19.rep.suspendTitle': { id: 'Tangguhkan {{name}}?', en: 'Suspend {{name}}?' },
  'r19.rep.suspendBody': {
    id: 'Penjual tidak bisa berjualan sampai Anda mengaktifkannya kembali.',
    en: 'The seller cannot sell until you reactivate them.',
  },
  'r19.rep.suspendReason': { id: 'Alasan penangguhan', en: 'Reason for suspending' },
  'r19.rep.suspendWarn': {
    id: 'Penjual dapat membaca alasan ini. Jangan sebut siapa pelapornya.',
    en: 'The seller can read this. Do not say who made the report.',
  },
  'r19.rep.suspended': { id: 'Penjual ditangguhkan', en: 'Seller suspended' },

  'r19.err.REPORT_INVALID_STATE': {
    id: 'Status laporan ini sudah diubah orang lain. Periksa lagi, lalu ulangi.',
    en: 'Someone else has changed this report’s status. Check it and try again.',
  },
  'r19.err.REPORT_CLOSED': { id: 'Laporan ini sudah ditutup. Buka kembali dulu.', en: 'This report is closed. Reopen it first.' },
  'r19.err.REPORT_ACTION_UNAVAILABLE': {
    id: 'Tindakan ini tidak tersedia untuk laporan ini.',
    en: 'This action is not available for this report.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
