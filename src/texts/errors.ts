import { addTexts } from '@/lib/texts';

/** Texts for refusals by the back end. The last part of most keys is the code of the refusal. */
export const errors = addTexts({
  'r18.err.generic': { id: 'Ada yang salah. Silakan coba lagi.', en: 'Something went wrong. Please try again.' },
  'r18.err.AUTO_RULES_CONFLICT': {
    id: 'Kedua aturan otomatis ini tidak bisa berjalan bersama. Matikan salah satunya.',
    en: 'These two automatic rules cannot run together. Switch one of them off.',
  },
  'r18.err.BOOKING_SHOP_ONLY': { id: 'Ini hanya untuk toko booking.', en: 'This is only for booking shops.' },
  'r18.err.NOT_BOOKING_SHOP': { id: 'Toko ini bukan toko booking.', en: 'This shop is not a booking shop.' },
  'r18.err.SERVICE_ADDRESS_REQUIRED': { id: 'Isi alamat layanannya.', en: 'Enter the address for the service.' },
  'r18.err.SERVICE_ADDRESS_INVALID': { id: 'Alamat layanan ini belum benar.', en: 'Check the address for the service.' },
  'r18.err.SERVICE_MODE_MIXED': {
    id: 'Layanan online, di tempat, dan panggilan tidak bisa dalam satu pesanan.',
    en: 'Online, on-site and home services can’t be in one order.',
  },
  'r18.err.INVALID_SERVICE_MODE': {
    id: 'Layanan ini tidak tersedia dengan cara itu.',
    en: 'The service is not offered in that way.',
  },
  'r18.err.NOT_ONLINE_SERVICE': { id: 'Layanan ini bukan layanan online.', en: 'This is not an online service.' },
  'r18.err.BOOKING_NOT_ACTIVE': { id: 'Booking ini sudah tidak aktif.', en: 'This booking is no longer active.' },
  'r18.err.INVALID_MEETING_URL': {
    id: 'Link meeting harus lengkap dan diawali https://',
    en: 'Enter a full meeting link that starts with https://',
  },
  'r18.err.COMPLETE_BALANCE_DUE': {
    id: 'Masih ada sisa pembayaran. Lunasi dulu sebelum menyelesaikan booking.',
    en: 'There is still a balance to pay. Settle it before completing the booking.',
  },
  'r18.err.COMPLETE_NOT_BOOKED': {
    id: 'Hanya booking yang masih terjadwal yang bisa diselesaikan.',
    en: 'Only a booking that is still scheduled can be completed.',
  },
  'r18.err.COMPLETE_ORDER_STATUS': {
    id: 'Status pesanan belum memungkinkan booking ini diselesaikan.',
    en: 'The status of the order doesn’t allow completing this booking yet.',
  },
  'r18.err.COMPLETE_TOO_EARLY': {
    id: 'Booking ini belum bisa diselesaikan sebelum waktunya{{earliest}}.',
    en: 'It is too early to complete this booking{{earliest}}.',
  },
  'r18.err.EMAIL_UNVERIFIED': { id: 'Email ini belum diverifikasi.', en: 'This email address is not verified yet.' },
  'r18.err.EMAIL_NOT_VERIFIED': { id: 'Verifikasi email dulu.', en: 'Verify the email address first.' },
  'r18.err.NO_REQUIRED_DOCUMENTS': {
    id: 'Toko belum menentukan dokumen yang wajib.',
    en: 'The shop has not chosen any required documents yet.',
  },
  'r18.err.DOCUMENTS_INCOMPLETE': { id: 'Dokumen wajib belum lengkap.', en: 'Some required documents are missing.' },
  'r18.err.STALE_REVISION': {
    id: 'Data ini baru saja berubah. Muat ulang, lalu coba lagi.',
    en: 'This has just been changed. Reload it, then try again.',
  },
  'r18.err.INVALID_STATE': { id: 'Tidak bisa dilakukan pada status saat ini.', en: 'Not possible in its current status.' },
  'r18.err.ALREADY_VERIFIED': { id: 'Penjual ini sudah terverifikasi.', en: 'This seller is already verified.' },
  'r18.err.NOT_VERIFIED': { id: 'Penjual ini belum terverifikasi.', en: 'This seller is not verified.' },
  'r18.err.ACCOUNT_EXISTS': { id: 'Akun dengan data ini sudah ada.', en: 'There is already an account with these details.' },
  'r18.err.INVALID_CREDENTIAL_FIELD': {
    id: 'Periksa email, nama pengguna, atau kata sandinya.',
    en: 'Check the email address, username or password.',
  },
  'r18.err.ROLE_FORBIDDEN': { id: 'Akun Anda tidak punya akses untuk ini.', en: 'Your account is not allowed to do this.' },
  'r18.err.MULTIVENDOR_DISABLED': { id: 'Fitur multi-penjual sedang mati.', en: 'Selling for other sellers is switched off.' },
  'r18.err.NOT_YOUR_BOOKING': { id: 'Ini bukan booking Anda.', en: 'This is not your booking.' },

  'r19.err.PROVIDER_CANCEL_NOT_BOOKED': {
    id: 'Hanya booking yang masih terjadwal yang bisa dibatalkan.',
    en: 'Only a booking that is still scheduled can be canceled.',
  },
  'r19.err.PROVIDER_CANCEL_ORDER_STATUS': {
    id: 'Status pesanan tidak memungkinkan pembatalan.',
    en: 'The status of the order doesn’t allow canceling.',
  },
  'r19.err.PROVIDER_CANCEL_STARTED': {
    id: 'Booking yang sudah dimulai tidak bisa dibatalkan.',
    en: 'A booking that has started can’t be canceled.',
  },
  'r19.err.NO_SHOW_NOT_BOOKED': {
    id: 'Hanya booking yang masih terjadwal yang bisa ditandai tidak hadir.',
    en: 'Only a booking that is still scheduled can be marked as no-show.',
  },
  'r19.err.NO_SHOW_ORDER_STATUS': {
    id: 'Status pesanan tidak memungkinkan tanda tidak hadir.',
    en: 'The status of the order doesn’t allow a no-show.',
  },
  'r19.err.INVALID_METHOD': { id: 'Cara ini tidak bisa dipakai.', en: 'That method can’t be used.' },
  'r19.err.REFUND_FAILED': {
    id: 'Refund gagal. Coba lagi atau kembalikan langsung ke pelanggan.',
    en: 'The refund failed. Try again, or pay the customer back directly.',
  },
  'r19.err.INVALID_SETTINGS': { id: 'Periksa lagi pengaturannya. {{message}}', en: 'Check the settings. {{message}}' },
  'r19.err.DOCUMENT_EXPIRED': {
    id: 'Masa berlaku dokumen ini sudah habis ({{date}}).',
    en: 'This document has expired ({{date}}).',
  },
  'r19.err.MULTIVENDOR_REQUIRED': {
    id: 'Nyalakan dulu fitur multi-penjual.',
    en: 'Switch on selling for other sellers first.',
  },
  'r19.err.COUPON_RULES_INVALID': { id: 'Periksa lagi aturan kuponnya.', en: 'Check the rules of the coupon.' },
  'r19.err.COUPON_LOGIN_REQUIRED': {
    id: 'Pilih pelanggan dulu untuk memakai kupon.',
    en: 'Pick a customer first to use this coupon.',
  },
  'r19.err.COUPON_FIRST_ORDER_ONLY': {
    id: 'Kupon ini hanya untuk pesanan pertama.',
    en: 'This coupon is for a first order only.',
  },
  'r19.err.COUPON_SCOPE_MISMATCH': {
    id: 'Kupon ini tidak berlaku untuk barang di pesanan.',
    en: 'This coupon doesn’t apply to the items in the order.',
  },
  'r19.err.COUPON_APP_UPDATE_REQUIRED': {
    id: 'Potongan kupon sekarang {{discount}} dan total {{total}}. Perbarui aplikasi untuk memakainya.',
    en: 'The coupon now takes off {{discount}}, for a total of {{total}}. Update the app to use it.',
  },

  'm1.err.MODULE_OFF': { id: 'Fitur ini belum dinyalakan di toko Anda.', en: 'This feature is switched off in your shop.' },
  'm1.err.MODULE_UNKNOWN': { id: 'Fitur ini tidak dikenal.', en: 'There is no such feature.' },
  'm1.err.MODULE_UNAVAILABLE': { id: 'Fitur ini belum tersedia.', en: 'This feature is not available yet.' },
  'm1.err.MODULE_SHOP_TYPE': {
    id: 'Fitur ini tidak tersedia untuk jenis toko Anda.',
    en: 'This feature is not available for your type of shop.',
  },
  'm1.err.MODULE_DEPENDENCY': {
    id: 'Fitur ini terhubung dengan fitur lain. Atur fitur itu dulu.',
    en: 'This feature is tied to another one. Change that one first.',
  },
  'm1.err.INVALID_MODULE_SETTINGS': { id: 'Periksa lagi pengaturan fitur ini.', en: 'Check the settings of this feature.' },
  'm1.err.PRESET_UNKNOWN': {
    id: 'Pilihan usaha ini sudah tidak ada. Pilih yang lain.',
    en: 'This kind of business is no longer offered. Choose another one.',
  },

  'm1.err.PASS_NOT_FOUND': { id: 'Tidak ditemukan di toko ini.', en: 'Not found in this shop.' },
  'm1.err.PASS_INVALID_TERMS': { id: 'Periksa lagi pengaturan paketnya.', en: 'Check the plan settings.' },
  'm1.err.PASS_SELLER_NOT_SUPPORTED': {
    id: 'Produk milik penjual tidak bisa dijadikan paket.',
    en: "A seller's product can't be a plan.",
  },
  'm1.err.SCOPE_TYPE_UNAVAILABLE': {
    id: 'Batasan jenis itu belum tersedia.',
    en: 'That kind of limit is not available yet.',
  },
  'm1.err.SCOPE_INVALID': {
    id: 'Salah satu pilihan tidak ada di toko ini.',
    en: 'One of the chosen items is not in this shop.',
  },
  'm1.err.PASS_QTY_ONE': { id: 'Paket dijual satu per satu.', en: 'A plan is sold one at a time.' },
  'm1.err.PASS_LOGIN_REQUIRED': { id: 'Pilih pelanggan dulu.', en: 'Pick a customer first.' },
  'm1.err.PASS_CUSTOMER_REQUIRED': {
    id: 'Pesanan yang berisi paket perlu pelanggan.',
    en: 'A plan needs a customer on the order.',
  },
  'm1.err.PASS_START_INVALID': {
    id: 'Tanggal mulai harus dari hari ini sampai 60 hari ke depan.',
    en: 'The start date must be from today to 60 days ahead.',
  },
  'm1.err.PASS_HOLDER_INVALID': { id: 'Pemegang itu tidak bisa dipakai.', en: "That holder can't be used." },
  'm1.err.PASS_VARIANT_UNSUPPORTED': { id: 'Paket tidak bisa punya varian.', en: "A plan can't have variants." },
  'm1.err.JOINING_FEE_REQUIRED': {
    id: 'Pembelian pertama paket ini harus disertai biaya pendaftaran.',
    en: 'The first purchase of this plan must include the joining fee.',
  },
  'm1.err.PASS_BAD_STATE': { id: 'Tidak bisa dilakukan pada status saat ini.', en: 'Not possible in its current status.' },
  'm1.err.FREEZE_NOT_ALLOWED': { id: 'Paket ini tidak bisa dibekukan.', en: "This plan can't be frozen." },
  'm1.err.FREEZE_TOO_SHORT': {
    id: 'Masa beku lebih pendek dari ketentuan paket.',
    en: 'The freeze is shorter than the plan allows.',
  },
  'm1.err.FREEZE_QUOTA_EXCEEDED': {
    id: 'Melebihi sisa hari beku yang ada.',
    en: 'That is more freeze days than are left.',
  },
  'm1.err.FREEZE_OPEN_EXISTS': {
    id: 'Paket ini sedang dibekukan. Akhiri dulu masa bekunya.',
    en: 'There is already a freeze. End it first.',
  },
  'm1.err.FREEZE_START_INVALID': { id: 'Tanggal mulai itu tidak bisa dipakai.', en: 'That start date is not allowed.' },
  'm1.err.FREEZE_FEE_REQUIRED': {
    id: 'Biaya pembekuan harus dibayar dulu atau dibebaskan.',
    en: 'The freeze fee must be paid first, or waived.',
  },
  'm1.err.FREEZE_FEE_INVALID': {
    id: 'Pesanan biaya pembekuan itu tidak bisa dipakai.',
    en: "That fee order can't be used.",
  },
  'm1.err.FREEZE_STAFF_LOCKED': { id: 'Masa beku ini diatur oleh toko.', en: 'This freeze was set by the shop.' },
  'm1.err.NO_OPEN_FREEZE': { id: 'Tidak ada masa beku yang bisa diakhiri.', en: 'There is no freeze to end.' },
  'm1.err.HOLDERS_FULL': {
    id: 'Paket ini sudah tidak bisa ditambah pemegang.',
    en: 'This plan has no room for more holders.',
  },
  'm1.err.HOLDER_INVALID': { id: 'Pemegang itu tidak bisa diubah.', en: "That holder can't be changed." },
  'm1.err.ADJUST_INVALID': {
    id: 'Perubahan itu tidak bisa (kredit di bawah 0, atau berakhir sebelum mulai).',
    en: 'That change is not possible (credits below 0, or the end before the start).',
  },
  'm1.err.REASON_REQUIRED': { id: 'Tulis alasannya.', en: 'Write a reason.' },
  'm1.err.PASS_NOT_USABLE': { id: 'Paket ini sedang tidak bisa dipakai.', en: "The plan can't be used now." },
  'm1.err.PASS_NO_CREDITS': { id: 'Kreditnya sudah habis.', en: 'No credits left.' },
  'm1.err.PASS_CAP_REACHED': {
    id: 'Batas harian atau mingguan sudah habis.',
    en: 'The daily or weekly limit is used up.',
  },
  'm1.err.PASS_NOT_COVERED': { id: 'Paket ini tidak mencakup itu.', en: 'The plan does not cover this.' },
  'm1.err.PASS_HOLDER_MISMATCH': { id: 'Paket ini milik orang lain.', en: 'The plan belongs to someone else.' },
  'm1.err.PASS_NOT_BOOKING_LINE': {
    id: 'Paket hanya bisa dipakai untuk membayar booking.',
    en: 'A plan can only pay a booking.',
  },
  'm1.err.PASS_REDEEM_QTY_ONE': {
    id: 'Paket membayar satu tempat untuk setiap booking.',
    en: 'A plan pays one place per booking.',
  },
  'm1.err.PASS_SCOPE_MISMATCH': { id: 'Paket ini tidak mencakup sesi ini.', en: 'The plan does not cover this session.' },
  'm1.err.PASS_COUPON_NOT_APPLICABLE': {
    id: 'Kupon tidak bisa dipakai jika paket membayar seluruh pesanan.',
    en: "A coupon can't be used when a plan pays the whole order.",
  },
  'm1.err.PASS_METHOD_RESERVED': {
    id: 'Metode pembayaran ini dipakai otomatis dan tidak bisa diubah.',
    en: "This payment method is used automatically and can't be switched.",
  },
  'm1.err.RENEWAL_NOT_FOUND': { id: 'Tagihan perpanjangan tidak ditemukan.', en: 'Renewal invoice not found.' },
  'm1.err.AUTO_RENEW_NOT_ALLOWED': {
    id: 'Paket ini tidak bisa diperpanjang otomatis.',
    en: 'This plan does not allow auto-renew.',
  },
  'm1.err.RENEWAL_KIND_UNSUPPORTED': {
    id: 'Hanya paket dengan tanggal berakhir yang bisa diperpanjang.',
    en: 'Only plans with an end date can be renewed.',
  },
  'm1.err.TERMS_CHANGED': {
    id: 'Ketentuan paket berubah. Tunjukkan yang baru, lalu minta persetujuan lagi.',
    en: 'The plan terms changed. Show the new terms and ask again.',
  },
  'm1.err.TERMS_NOT_ACCEPTED': { id: 'Ketentuannya harus disetujui dulu.', en: 'The terms must be accepted first.' },
  'm1.err.PLAN_UNAVAILABLE': { id: 'Paket ini sudah tidak dijual.', en: 'The plan is no longer sold.' },
  'm1.err.RENEWAL_CLOSED': { id: 'Tagihan ini sudah ditutup.', en: 'This invoice is closed.' },
  'm1.err.PAYMENT_ALREADY_CHOSEN': {
    id: 'Metode pembayaran untuk tagihan ini sudah dipilih.',
    en: 'A payment method was already chosen for this invoice.',
  },
  'm1.err.PAYMENT_METHOD_INVALID': {
    id: 'Metode pembayaran itu tidak bisa dipakai.',
    en: "That payment method can't be used.",
  },
  'm1.err.PAYMENT_METHOD_UNSUPPORTED': {
    id: 'Metode pembayaran itu tidak bisa dipakai untuk perpanjangan.',
    en: 'That payment method is not supported for renewals.',
  },
  'm1.err.PAYMENT_GATEWAY_ERROR': {
    id: 'Layanan pembayaran menolak. Coba lagi atau pakai metode lain.',
    en: 'The payment gateway refused. Try again or use another method.',
  },
  'm1.err.INVALID_CONFIG': {
    id: 'Periksa pengaturan otomatisnya (angka bulat dari 1 sampai 60).',
    en: 'Check the automation settings (whole numbers from 1 to 60).',
  },
  'm1.err.CUSTOMER_NOT_FOUND': { id: 'Pelanggan tidak ditemukan.', en: 'Customer not found.' },
  'm1.err.BRANCH_NOT_FOUND': { id: 'Cabang tidak ditemukan.', en: 'Branch not found.' },
  'm1.err.CHECKIN_NOT_CONFIGURED': {
    id: 'Check-in belum disiapkan di server. Hubungi bantuan.',
    en: 'Check-in is not set up on the server yet. Contact support.',
  },
  'm1.err.BOOKING_INVALID': {
    id: 'Booking itu dibatalkan atau ditandai tidak hadir.',
    en: 'That booking is canceled or marked as no-show.',
  },
  'm1.err.CHECKIN_NOT_FOUND': { id: 'Check-in tidak ditemukan.', en: 'Check-in not found.' },
  'm1.err.CHECKIN_NOT_VOIDABLE': {
    id: 'Hanya check-in berhasil yang belum dibatalkan yang bisa dibatalkan.',
    en: 'Only a successful check-in that is not voided can be voided.',
  },
  'm1.err.SELF_CHECKIN_OFF': { id: 'Check-in mandiri sedang mati.', en: 'Self check-in is off.' },
  'm1.err.ATTENDEE_INVALID': {
    id: 'Peserta itu bukan milik pelanggan ini.',
    en: 'That attendee does not belong to this customer.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof errors, unknown> {}
}
