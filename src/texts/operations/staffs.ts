/*
 * Supplies the wording for listing, searching, adding and editing a shop's staff, in Indonesian
 * and English. Loading the module passes the texts to addTexts, and the keys of the result then
 * extend TextKeys, so the object is the one place to edit. Role names sit under keys that end in
 * an upper-case code, while 'staffs.role' itself is the heading of the field, so a code has to
 * follow a dot to reach a name.
 */
import { addTexts } from '@/lib/texts';

/**
 * Both languages of a text name the same placeholder, as one value has to serve both: with count
 * 3, 'staffs.activeCount' reads “3 aktif” or “3 active”. A name that differed in one language
 * would leave that language without its value.
 */
const texts = addTexts({
  'staffs.count': { id: 'Staf', en: 'Staff' },
  'staffs.activeCount': { id: '{{count}} aktif', en: '{{count}} active' },
  'staffs.add': { id: 'Tambah staf', en: 'Add staff' },
  'staffs.search': { id: 'Cari nama, username, email', en: 'Search name, username, email' },
  'staffs.unnamed': { id: 'Staf tanpa nama', en: 'Unnamed staff' },
  'staffs.noEmail': { id: 'Tanpa email', en: 'No email' },
  'staffs.inactive': { id: 'Nonaktif', en: 'Inactive' },
  'staffs.activate': { id: 'Aktifkan', en: 'Activate' },
  'staffs.deactivate': { id: 'Nonaktifkan', en: 'Deactivate' },
  'staffs.statusUpdated': { id: 'Status diperbarui', en: 'Status updated' },
  'staffs.sendEmail': { id: 'Kirim email', en: 'Send email' },
  'staffs.emailFailed': { id: 'Tidak bisa membuka aplikasi email.', en: 'Unable to open the email app.' },
  'staffs.emptyTitle': { id: 'Belum ada staf', en: 'No staff yet' },
  'staffs.emptyHelp': {
    id: 'Ketuk “Tambah staf” untuk memberi tim Anda akun masuk.',
    en: 'Tap “Add staff” to give your team a login.',
  },
  'staffs.noMatch': { id: 'Tidak ada staf yang cocok.', en: 'No staff matches your search.' },
  'staffs.loadFailed': { id: 'Staf gagal dimuat', en: 'Could not load the staff' },
  'staffs.created': { id: 'Staf ditambahkan', en: 'Staff added' },
  'staffs.updated': { id: 'Staf diperbarui', en: 'Staff updated' },
  'staffs.deleted': { id: 'Staf dihapus', en: 'Staff deleted' },

  'staffs.new': { id: 'Staf baru', en: 'New staff' },
  'staffs.edit': { id: 'Ubah staf', en: 'Edit staff' },
  'staffs.account': { id: 'Akun', en: 'Account' },
  'staffs.name': { id: 'Nama', en: 'Name' },
  'staffs.namePlaceholder': { id: 'mis. Rina Wulandari', en: 'e.g. Rina Wulandari' },
  'staffs.username': { id: 'Username', en: 'Username' },
  'staffs.usernamePlaceholder': { id: 'Dipakai untuk masuk, mis. rina', en: 'Used to log in, e.g. rina' },
  'staffs.email': { id: 'Email', en: 'Email' },
  'staffs.emailPlaceholder': { id: 'mis. rina@example.com', en: 'e.g. rina@example.com' },
  'staffs.loginPassword': { id: 'Kata sandi masuk', en: 'Login password' },
  'staffs.password': { id: 'Kata sandi', en: 'Password' },
  'staffs.newPassword': { id: 'Kata sandi baru', en: 'New password' },
  'staffs.keepPassword': {
    id: 'Kosongkan bila tidak ingin mengganti kata sandi.',
    en: 'Leave empty to keep the current password.',
  },
  'staffs.roleAndStatus': { id: 'Peran dan status', en: 'Role and status' },
  'staffs.role': { id: 'Peran', en: 'Role' },
  'staffs.roleHint': {
    id: 'Kasir memakai POS; admin bisa mengelola toko; dapur melihat pesanan yang harus disiapkan.',
    en: 'Cashiers use the POS; admins can manage the shop; kitchen sees orders to prepare.',
  },
  'staffs.active': { id: 'Aktif', en: 'Active' },
  'staffs.activeHint': { id: 'Staf nonaktif tidak bisa masuk', en: 'Inactive staff cannot log in' },
  'staffs.role.CASHIER': { id: 'Kasir', en: 'Cashier' },
  'staffs.role.ADMIN': { id: 'Admin', en: 'Admin' },
  'staffs.role.KITCHEN': { id: 'Dapur', en: 'Kitchen' },
  'staffs.role.OWNER': { id: 'Pemilik', en: 'Owner' },
});

/**
 * This block is for the compiler alone and leaves nothing at run time. The keys therefore
 * type-check even where this file is never loaded, while the texts need an import that runs it.
 */
declare module '@/lib/texts' {
  // The keys are taken from the object letter for letter: 'staffs.role.CASHIER' is added and
  // 'staffs.role.cashier' is not. A new role needs its own entry above before this block can add
  // its key.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
