import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'sellers.d.title': { id: 'Penjual', en: 'Seller' },
  'sellers.d.notFound': { id: 'Penjual tidak ditemukan', en: 'Seller not found' },
  'sellers.d.loadFailed': { id: 'Data penjual gagal dimuat', en: 'Unable to load the seller' },
  'sellers.d.pendingHint': { id: 'Penjual ini menunggu persetujuan Anda.', en: 'This seller is waiting for your approval.' },
  'sellers.d.profile': { id: 'Profil', en: 'Profile' },
  'sellers.customerId': { id: 'Pelanggan', en: 'Customer' },
  'r19.sel.recordTitle': { id: 'Rekam jejak penyedia', en: 'Provider record' },
  'r19.sel.cancels': { id: 'Membatalkan booking', en: 'Bookings cancelled' },
  'r19.sel.noShows': { id: 'Tidak hadir', en: 'No-shows' },
  'r19.sel.recordHint': {
    id: 'Hanya booking yang batal karena penjual ini, bukan karena pelanggan.',
    en: 'Only bookings that fell through because of this seller, not the customer.',
  },

  'sellers.d.action.approve': { id: 'Setujui penjual', en: 'Approve seller' },
  'sellers.d.action.reject': { id: 'Tolak penjual', en: 'Reject seller' },
  'sellers.d.action.suspend': { id: 'Tangguhkan', en: 'Suspend' },
  'sellers.d.action.reactivate': { id: 'Aktifkan lagi', en: 'Reactivate' },
  'sellers.d.actionDone': { id: 'Status penjual diperbarui', en: 'Seller status updated' },
  'sellers.d.reason': { id: 'Alasan', en: 'Reason' },
  'sellers.d.reasonOptional': { id: 'Alasan (opsional)', en: 'Reason (optional)' },
  'sellers.d.reasonHint': { id: 'Alasan disimpan bersama status penjual.', en: 'The reason is kept with the seller’s status.' },
  'sellers.d.reasonRequired': { id: 'Alasan wajib diisi.', en: 'A reason is required.' },

  'sellers.d.override': { id: 'Khusus penjual ini', en: 'This seller’s own' },
  'sellers.d.commissionHint': {
    id: 'Bagian toko dari setiap penjualan penjual ini.',
    en: 'The shop’s share of each of this seller’s sales.',
  },
  'sellers.d.editCommission': { id: 'Ubah komisi', en: 'Edit commission' },
  'sellers.d.useDefault': { id: 'Ikuti toko', en: 'Default' },
  'sellers.d.percent': { id: 'Persen', en: 'Percent' },
  'sellers.d.flat': { id: 'Nominal tetap', en: 'Flat amount' },
  'sellers.d.inheritHint': {
    id: 'Penjual ini mengikuti komisi toko: {{value}}.',
    en: 'This seller goes by the shop’s commission: {{value}}.',
  },
  'sellers.d.valuePercent': { id: 'Komisi (%)', en: 'Commission (%)' },
  'sellers.d.valueFlat': { id: 'Komisi per unit (Rp)', en: 'Commission per unit (Rp)' },
  'sellers.d.commissionInvalid': {
    id: 'Isi persen dari 0 sampai 100, atau rupiah bulat untuk nominal tetap.',
    en: 'Enter a percentage from 0 to 100, or whole rupiah for a flat amount.',
  },
  'sellers.d.commissionSaved': { id: 'Komisi tersimpan', en: 'Commission saved' },

  'sellers.d.balance': { id: 'Saldo', en: 'Balance' },
  'sellers.d.balanceUnavailable': {
    id: 'Saldo belum bisa ditampilkan. Tarik ke bawah untuk mencoba lagi.',
    en: 'The balance cannot be shown. Pull down to try again.',
  },
  'sellers.d.withdrawn': { id: 'Sudah dicairkan', en: 'Paid out' },
  'sellers.d.pendingWithdrawals': { id: 'Pencairan diajukan', en: 'Payouts requested' },
  'r18.bal.total': { id: 'Total saldo', en: 'Total balance' },
  'r18.bal.pendingHint': {
    id: 'Saldo tertahan bisa dicairkan setelah masa tahannya lewat.',
    en: 'Money on hold can be paid out once its hold has ended.',
  },
  'r18.bal.availableOn': { id: 'Tersedia {{date}}', en: 'Available {{date}}' },
  'sellers.d.ledger': { id: 'Riwayat saldo', en: 'Ledger' },
  'sellers.d.ledgerFailed': { id: 'Riwayat saldo gagal dimuat', en: 'Unable to load the ledger' },
  'sellers.d.ledgerEmpty': { id: 'Belum ada riwayat', en: 'No entries yet' },

  'sellers.t.loadFailed': { id: 'Data ini gagal dimuat', en: 'Unable to load this' },
  'sellers.t.rentalUnits': { id: 'Barang sewa', en: 'Rental items' },
  'sellers.t.noRentalProducts': { id: 'Belum ada barang sewa', en: 'No rental items yet' },
  'sellers.t.rate': { id: 'Tarif', en: 'Rate' },
  'sellers.t.units': { id: 'Jumlah unit', en: 'Units' },
  'sellers.t.minMax': { id: 'Durasi min. / maks.', en: 'Min. / max. duration' },
  'sellers.t.deposit': { id: 'Deposit', en: 'Deposit' },
  'sellers.t.lateFee': { id: 'Denda terlambat', en: 'Late fee' },
  'sellers.t.rentals': { id: 'Penyewaan', en: 'Rentals' },
  'sellers.t.rentalsHint': { id: 'Penyewaan terbaru atas barang penjual ini.', en: 'The latest rentals of this seller’s items.' },
  'sellers.t.noRentals': { id: 'Belum ada penyewaan', en: 'No rentals yet' },
  'sellers.t.rentalsMore': {
    id: 'Menampilkan {{shown}} dari {{total}} penyewaan.',
    en: 'Showing {{shown}} of {{total}} rentals.',
  },
  'sellers.t.calendars': { id: 'Kalender booking', en: 'Booking calendars' },
  'sellers.t.calendarsHint': { id: 'Jadwal milik penjual ini.', en: 'The schedules that belong to this seller.' },
  'sellers.t.noCalendars': { id: 'Belum ada kalender', en: 'No calendars yet' },
  'sellers.t.active': { id: 'Aktif', en: 'Active' },
  'sellers.t.inactive': { id: 'Nonaktif', en: 'Inactive' },
  'sellers.t.licenseKeys': { id: 'Kode lisensi', en: 'Licence keys' },
  'sellers.t.licenseKeysHint': {
    id: 'Untuk semua produk digital penjual ini.',
    en: 'For all of this seller’s digital products.',
  },
  'sellers.t.noDigital': { id: 'Belum ada produk digital', en: 'No digital products yet' },
  'sellers.t.keysTotal': { id: 'Total kode', en: 'All keys' },
  'sellers.t.keysAvailable': { id: 'Tersedia', en: 'Available' },
  'sellers.t.keysAssigned': { id: 'Diberikan ke pelanggan', en: 'Assigned' },
  'sellers.t.keysRevoked': { id: 'Dicabut', en: 'Revoked' },
  'sellers.t.kitchen': { id: 'Stasiun dapur', en: 'Kitchen stations' },
  'sellers.t.kitchenHint': { id: 'Tempat pesanan penjual ini disiapkan.', en: 'Where this seller’s orders are prepared.' },
  'sellers.t.noStation': { id: 'Belum ada stasiun dapur', en: 'No kitchen station yet' },
  'sellers.t.openTickets': { id: '{{count}} tiket terbuka', en: 'Open tickets: {{count}}' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
