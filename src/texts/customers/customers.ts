import { addTexts } from '@/lib/texts';

/** Texts for the customers of the shop and their consents. */
const texts = addTexts({
  'customers.title': { id: 'Pelanggan', en: 'Customers' },
  'customers.loaded': { id: '{{count}} dimuat', en: '{{count}} loaded' },
  'customers.search': { id: 'Cari pelanggan', en: 'Search customers' },
  'customers.tab.all': { id: 'Semua', en: 'All' },
  'customers.tab.member': { id: 'Member', en: 'Members' },
  'customers.tab.regular': { id: 'Reguler', en: 'Regular' },
  'customers.add': { id: 'Tambah pelanggan', en: 'Add customer' },
  'customers.loadFailed': { id: 'Gagal memuat pelanggan', en: 'Unable to load customers' },
  'customers.emptyTitle': { id: 'Tidak ada pelanggan di sini', en: 'No customers here' },
  'customers.emptyHint': {
    id: 'Ketuk “Tambah pelanggan” untuk menyimpan pelanggan pertama, atau hapus pencarian.',
    en: 'Tap “Add customer” to save your first customer, or clear the search.',
  },
  'customers.unnamed': { id: 'Pelanggan tanpa nama', en: 'Unnamed customer' },
  'customers.orderedToday': { id: 'Pesanan terakhir · hari ini', en: 'Last order · today' },
  'customers.orderedDaysAgo': { id: 'Pesanan terakhir · {{days}} hari lalu', en: 'Last order · {{days}} d ago' },
  'customers.orders': { id: '{{count}} pesanan', en: '{{count}} orders' },
  'customers.noOrders': { id: 'Belum pernah pesan', en: 'No orders yet' },
  'customers.referral': { id: 'Referral', en: 'Referrals' },
  'customers.credit': { id: 'Akun kredit (tempo)', en: 'Credit account (tempo)' },
  'customers.create': { id: 'Pelanggan baru', en: 'New customer' },
  'customers.editTitle': { id: 'Ubah pelanggan', en: 'Edit customer' },
  'customers.contact': { id: 'Kontak', en: 'Contact' },
  'customers.fullname': { id: 'Nama lengkap', en: 'Full name' },
  'customers.nameExample': { id: 'mis. Sinta Dewi', en: 'e.g. Sinta Dewi' },
  'customers.phone': { id: 'Nomor HP', en: 'Phone' },
  'customers.email': { id: 'Email', en: 'Email' },
  'customers.emailExample': { id: 'nama@contoh.com', en: 'name@example.com' },
  'customers.photo': { id: 'Foto (opsional)', en: 'Photo (optional)' },
  'customers.picture': { id: 'Foto profil', en: 'Profile picture' },
  'customers.validationNameRequired': { id: 'Nama pelanggan wajib diisi', en: 'Enter the customer’s name' },
  'customers.created': { id: 'Pelanggan ditambahkan', en: 'Customer added' },
  'customers.updated': { id: 'Pelanggan diperbarui', en: 'Customer updated' },
  'customers.deleted': { id: 'Pelanggan dihapus', en: 'Customer deleted' },
  'customers.deleteTitle': { id: 'Hapus pelanggan ini?', en: 'Delete this customer?' },

  'r19.cons.title': { id: 'Persetujuan', en: 'Consents' },
  'r19.cons.loadFailed': { id: 'Gagal memuat persetujuan', en: 'Unable to load consents' },
  'r19.cons.empty': { id: 'Belum ada persetujuan yang tercatat', en: 'No consents on record' },
  'r19.cons.version': { id: 'versi {{v}}', en: 'version {{v}}' },
  'r19.cons.kind.TERMS': { id: 'Syarat dan ketentuan', en: 'Terms and conditions' },
  'r19.cons.kind.PRIVACY': { id: 'Kebijakan privasi', en: 'Privacy policy' },
  'r19.cons.kind.MIN_AGE': { id: 'Pernyataan usia minimum', en: 'Minimum age statement' },
  'r19.cons.kind.MARKETING': { id: 'Pesan promosi', en: 'Promotional messages' },
  'r19.cons.source.REGISTER': { id: 'Saat mendaftar', en: 'At sign-up' },
  'r19.cons.source.LOGIN': { id: 'Saat masuk', en: 'At sign-in' },
  'r19.cons.source.CHECKOUT': { id: 'Saat checkout', en: 'At checkout' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
