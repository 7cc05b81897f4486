import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'pin.noAccessTitle': { id: 'Khusus pemilik dan admin', en: 'For owners and admins only' },
  'pin.noAccessHelp': {
    id: 'PIN staf dan perangkat kasir diatur oleh pemilik toko atau admin.',
    en: 'Staff PINs and tills are managed by the shop owner or an admin.',
  },
  'pin.withPin': { id: 'Staf ber-PIN', en: 'Staff with a PIN' },
  'pin.ofEligible': { id: 'dari {{n}} staf yang bisa memakai PIN', en: 'of {{n}} eligible staff' },
  'pin.policy': { id: 'Aturan PIN', en: 'PIN policy' },
  'pin.policyLine': { id: 'Min {{n}} digit · sesi {{h}} jam', en: 'Min {{n}} digits · session {{h}} h' },
  'pin.devices': { id: 'Perangkat POS', en: 'POS devices' },
  'pin.devicesLine': { id: 'Kasir terdaftar', en: 'Enrolled tills' },
  'pin.search': { id: 'Cari staf', en: 'Search staff' },
  'pin.filter.all': { id: 'Semua', en: 'All' },
  'pin.filter.nopin': { id: 'Belum ada PIN', en: 'No PIN' },
  'pin.filter.locked': { id: 'Terkunci', en: 'Locked' },
  'pin.loadFailed': { id: 'PIN staf gagal dimuat', en: 'Could not load the staff PINs' },
  'pin.noStaffTitle': { id: 'Belum ada staf', en: 'No staff yet' },
  'pin.noStaffHelp': {
    id: 'Tambahkan staf di halaman Staf dulu, lalu atur PIN-nya di sini.',
    en: 'Add staff on the Staff page first, then set their PIN here.',
  },
  'pin.noMatch': { id: 'Tidak ada staf yang cocok', en: 'No staff match' },
  'pin.noMatchHelp': { id: 'Coba kata kunci atau filter lain.', en: 'Try another search or filter.' },

  'pin.status.inactive': { id: 'Nonaktif', en: 'Inactive' },
  'pin.status.locked': { id: 'Terkunci', en: 'Locked' },
  'pin.status.hasPin': { id: 'Ada PIN', en: 'PIN set' },
  'pin.status.noPin': { id: 'Belum ada', en: 'No PIN' },
  'pin.status.tooShort': { id: 'Terlalu pendek', en: 'Too short' },
  'pin.status.notEligible': { id: 'Tidak berlaku', en: 'Not eligible' },
  'pin.lockedUntil': { id: 'Sampai {{when}}', en: 'Until {{when}}' },
  'pin.lastUsed': { id: '{{length}} digit · terakhir dipakai: {{when}}', en: '{{length}} digits · last used: {{when}}' },
  'pin.needsLonger': {
    id: 'Buat PIN 6 digit, supaya bisa masuk dengan PIN saja',
    en: 'Set a PIN of 6 digits, so that it opens the till by itself',
  },
  'pin.adminNeedsSetting': { id: 'Izinkan PIN admin dulu di Aturan PIN', en: 'Allow admin PINs in the PIN policy first' },
  'pin.roleNotAllowed': { id: 'Peran ini masuk dengan kata sandi', en: 'This role signs in with a password' },

  'pin.set': { id: 'Buat PIN', en: 'Set PIN' },
  'pin.reset': { id: 'Ganti PIN', en: 'Reset PIN' },
  'pin.unlock': { id: 'Buka kunci', en: 'Unlock' },
  'pin.unlocked': { id: 'Kunci PIN dibuka', en: 'PIN unlocked' },
  'pin.remove': { id: 'Hapus PIN', en: 'Remove PIN' },
  'pin.removeTitle': { id: 'Hapus PIN ini?', en: 'Remove this PIN?' },
  'pin.removed': { id: 'PIN dihapus', en: 'PIN removed' },
  'pin.setTitle': { id: 'Buat PIN {{name}}', en: 'Set a PIN for {{name}}' },
  'pin.resetTitle': { id: 'Ganti PIN {{name}}', en: 'Reset the PIN of {{name}}' },
  'pin.setHelp': {
    id: 'Minimal {{min}} digit, paling banyak 6. Setelah disimpan, PIN tidak bisa dilihat lagi.',
    en: 'At least {{min}} digits, 6 at most. Once saved, it cannot be shown again.',
  },
  'pin.new': { id: 'PIN baru', en: 'New PIN' },
  'pin.field.pin': { id: 'PIN', en: 'PIN' },
  'pin.field.again': { id: 'Ulangi PIN', en: 'Repeat the PIN' },
  'pin.validation.length': { id: 'PIN minimal {{min}} digit.', en: 'A PIN has at least {{min}} digits.' },
  'pin.validation.mismatch': { id: 'Kedua PIN tidak sama.', en: 'The two PINs differ.' },
  'pin.saved': { id: 'PIN {{name}} tersimpan', en: 'PIN saved for {{name}}' },

  'pin.settings.title': { id: 'Aturan PIN', en: 'PIN policy' },
  'pin.settings.help': { id: 'Berlaku di semua kasir yang terdaftar.', en: 'Applies at every enrolled till.' },
  'pin.settings.length': { id: 'Panjang PIN', en: 'Length' },
  'pin.settings.minLength': { id: 'PIN terpendek', en: 'Shortest PIN' },
  'pin.settings.minLengthHelp': {
    id: 'Selalu 6 digit bila staf masuk dengan PIN saja.',
    en: 'Always 6 digits where staff sign in with the PIN alone.',
  },
  'pin.settings.sessionHours': { id: 'Lama sesi', en: 'Session length' },
  'pin.settings.sessionHoursHelp': {
    id: 'Setelah itu staf perlu memasukkan PIN lagi.',
    en: 'After that, staff enter their PIN again.',
  },
  'pin.settings.signIn': { id: 'Cara masuk', en: 'Sign-in' },
  'pin.settings.pinOnly': { id: 'Masuk dengan PIN saja', en: 'PIN-only sign-in' },
  'pin.settings.pinOnlyHelp': {
    id: 'Staf langsung mengetik PIN tanpa memilih nama. PIN yang lebih pendek dari 6 digit harus diganti dulu.',
    en: 'Staff type their PIN without choosing a name first. PINs shorter than 6 digits have to be replaced.',
  },
  'pin.settings.adminPin': { id: 'Izinkan PIN admin', en: 'Allow admin PINs' },
  'pin.settings.adminPinHelp': {
    id: 'Admin juga boleh masuk ke kasir dengan PIN.',
    en: 'Admins may sign in at a till with a PIN too.',
  },
  'pin.settings.saved': { id: 'Aturan PIN tersimpan', en: 'PIN policy saved' },
  'pin.digits': { id: '{{n}} digit', en: '{{n}} digits' },
  'pin.hours': { id: '{{n}} jam', en: '{{n}} hours' },

  'pin.error.invalid': { id: 'PIN hanya boleh berisi angka.', en: 'A PIN is made of digits only.' },
  'pin.error.length': { id: 'Panjang PIN tidak sesuai aturan toko.', en: 'The PIN’s length does not fit the shop’s policy.' },
  'pin.error.weak': {
    id: 'PIN ini terlalu mudah ditebak. Hindari angka yang sama atau berurutan.',
    en: 'That PIN is too easy to guess. Avoid repeated or running digits.',
  },
  'pin.error.unavailable': { id: 'PIN ini tidak bisa dipakai. Pilih PIN lain.', en: 'That PIN cannot be used. Choose another.' },
  'pin.error.role': { id: 'Peran staf ini tidak boleh memakai PIN.', en: 'This role may not have a PIN.' },
  'pin.error.staffNotFound': { id: 'Staf ini tidak ditemukan.', en: 'That staff member was not found.' },
  'pin.error.noPin': { id: 'Staf ini belum punya PIN.', en: 'That staff member has no PIN.' },
  'pin.error.rateLimited': {
    id: 'Terlalu banyak percobaan. Coba lagi sebentar lagi.',
    en: 'Too many tries. Try again in a moment.',
  },
  'pin.error.pinOnly': {
    id: 'Untuk masuk dengan PIN saja, semua PIN harus 6 digit.',
    en: 'For PIN-only sign-in, every PIN needs 6 digits.',
  },
  'pin.error.minLength': { id: 'PIN terpendek harus 4, 5, atau 6 digit.', en: 'The shortest PIN must be 4, 5 or 6 digits.' },
  'pin.error.sessionHours': { id: 'Lama sesi ini tidak bisa dipakai.', en: 'That session length is not allowed.' },
  'pin.error.tooManyCodes': {
    id: 'Terlalu banyak kode yang belum dipakai. Batalkan salah satu dulu.',
    en: 'Too many codes are waiting. Cancel one first.',
  },
  'pin.error.branch': {
    id: 'Cabang ini tidak bisa dipakai. Pilih cabang lain.',
    en: 'That branch cannot be used. Choose another.',
  },
  'pin.error.deviceNotFound': { id: 'Kasir ini tidak ditemukan.', en: 'That till was not found.' },
  'pin.error.forbidden': {
    id: 'Hanya pemilik atau admin yang boleh melakukan ini.',
    en: 'Only the owner or an admin may do this.',
  },
  'pin.error.generic': { id: 'Terjadi kesalahan. Coba lagi.', en: 'Something went wrong. Try again.' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
