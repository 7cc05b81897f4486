import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'sellers.total': { id: 'Total penjual', en: 'Total sellers' },
  'sellers.subtitle': { id: 'Mereka yang berjualan lewat toko Anda', en: 'Those who sell through your shop' },
  'sellers.tab.sellers': { id: 'Penjual', en: 'Sellers' },
  'sellers.tab.moderation': { id: 'Moderasi', en: 'Moderation' },
  'sellers.search': { id: 'Cari penjual', en: 'Search seller' },
  'sellers.add': { id: 'Tambah penjual', en: 'Add seller' },
  'sellers.loadFailed': { id: 'Daftar penjual gagal dimuat', en: 'Unable to load sellers' },
  'sellers.emptyTitle': { id: 'Tidak ada penjual', en: 'No sellers' },
  'sellers.emptyDescription': {
    id: 'Coba nama, email, atau nomor telepon lain.',
    en: 'Try another name, email or phone number.',
  },
  'sellers.emptyHint': {
    id: 'Ketuk “Tambah penjual” untuk menambah penjual pertama.',
    en: 'Tap “Add seller” to invite your first seller.',
  },
  'sellers.unnamed': { id: 'Penjual tanpa nama', en: 'Unnamed seller' },
  'sellers.noCustomer': { id: 'Belum terhubung ke pelanggan', en: 'No customer linked' },
  'sellers.open': { id: 'Buka detail', en: 'Open details' },
  'sellers.mail': { id: 'Email', en: 'Email' },
  'sellers.mailFailed': { id: 'Tidak dapat membuka aplikasi email.', en: 'Unable to open email app.' },
  'sellers.call': { id: 'Telepon', en: 'Call' },
  'sellers.callFailed': { id: 'Tidak dapat memulai panggilan.', en: 'Unable to start phone call.' },
  'sellers.deleted': { id: 'Penjual dihapus', en: 'Seller deleted' },
  'r18.sel.deleteTitle': { id: 'Hapus penjual ini?', en: 'Delete this seller?' },
  'r18.ver.staleChip': { id: 'Cek ulang', en: 'Recheck' },
  'r19.sel.listLine': {
    id: '{{cancels}}× membatalkan · {{noShows}}× tidak hadir',
    en: 'Cancelled {{cancels}}× · no-show {{noShows}}×',
  },

  'sellers.editTitle': { id: 'Ubah penjual', en: 'Edit seller' },
  'sellers.created': { id: 'Penjual ditambahkan', en: 'Seller added' },
  'sellers.updated': { id: 'Data penjual tersimpan', en: 'Seller saved' },
  'sellers.displayName': { id: 'Nama penjual', en: 'Seller name' },
  'sellers.phone': { id: 'Telepon', en: 'Phone' },
  'sellers.status': { id: 'Status', en: 'Status' },
  'sellers.emailInvalid': { id: 'Masukkan alamat email yang valid.', en: 'Enter a valid email address.' },
  'sellers.form.profile': { id: 'Profil penjual', en: 'Seller profile' },
  'sellers.form.profileHint': {
    id: 'Hubungkan ke pelanggan bila penjual juga pernah belanja di toko Anda.',
    en: 'Link an existing customer if the seller also buys from you.',
  },
  'sellers.form.customer': { id: 'Pelanggan (opsional)', en: 'Customer (optional)' },
  'sellers.form.chooseCustomer': { id: 'Pilih pelanggan', en: 'Choose customer' },
  'sellers.form.contact': { id: 'Kontak', en: 'Contact' },
  'sellers.form.statusNotes': { id: 'Status & catatan', en: 'Status & notes' },
  'sellers.form.notes': { id: 'Catatan', en: 'Notes' },
  'r18.meet.sellerHint': {
    id: 'Dipakai untuk booking online penjual ini yang belum punya link sendiri.',
    en: 'Used for this seller’s online bookings that have no link of their own.',
  },

  'sellers.mod.loadFailed': { id: 'Antrean produk gagal dimuat', en: 'Unable to load the waiting products' },
  'sellers.mod.empty': { id: 'Tidak ada produk yang menunggu', en: 'No products are waiting' },
  'sellers.mod.emptyHint': {
    id: 'Produk baru dari penjual muncul di sini sebelum dijual.',
    en: 'Sellers’ new products show here before they go on sale.',
  },
  'sellers.mod.approve': { id: 'Setujui', en: 'Approve' },
  'sellers.mod.reject': { id: 'Tolak', en: 'Reject' },
  'sellers.mod.approveTitle': { id: 'Setujui produk', en: 'Approve product' },
  'sellers.mod.rejectTitle': { id: 'Tolak produk', en: 'Reject product' },
  'sellers.mod.note': { id: 'Catatan untuk penjual', en: 'Note for the seller' },
  'sellers.mod.noteOptional': { id: 'Catatan (opsional)', en: 'Note (optional)' },
  'sellers.mod.noteRequired': { id: 'Tulis mengapa produk ini ditolak.', en: 'Say why this product is rejected.' },
  'sellers.mod.approved': { id: 'Produk disetujui', en: 'Product approved' },
  'sellers.mod.rejected': { id: 'Produk ditolak', en: 'Product rejected' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
