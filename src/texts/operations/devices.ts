import { addTexts } from '@/lib/texts';

/** Texts for tills and the codes that add them. */
const texts = addTexts({
  'devices.add': { id: 'Tambah kasir', en: 'Add till' },
  'devices.activeTills': { id: 'Kasir aktif', en: 'Active tills' },
  'devices.inUse': { id: '{{n}} sedang dipakai', en: '{{n}} in use right now' },
  'devices.search': { id: 'Cari kasir atau cabang', en: 'Search till or branch' },
  'devices.filter.all': { id: 'Semua', en: 'All' },
  'devices.filter.active': { id: 'Aktif', en: 'Active' },
  'devices.filter.revoked': { id: 'Dicabut', en: 'Revoked' },
  'devices.loadFailed': { id: 'Perangkat gagal dimuat', en: 'Could not load the tills' },
  'devices.emptyTitle': { id: 'Belum ada kasir terdaftar', en: 'No tills enrolled yet' },
  'devices.emptyHelp': {
    id: 'Ketuk “Tambah kasir” untuk mendapat kode sekali pakai, lalu ketik di kasir.',
    en: 'Tap “Add till” to get a one-time code, then type it on the till.',
  },
  'devices.noMatch': { id: 'Tidak ada kasir yang cocok', en: 'No tills match' },
  'devices.noMatchHelp': { id: 'Coba kata kunci atau filter lain.', en: 'Try another search or filter.' },
  'devices.unnamed': { id: 'Kasir tanpa nama', en: 'Unnamed till' },
  'devices.allBranches': { id: 'Semua cabang', en: 'All branches' },
  'devices.lastSeen': { id: 'terlihat {{when}}', en: 'seen {{when}}' },
  'devices.signedIn': { id: '{{name}} masuk sejak {{since}}', en: '{{name}} signed in since {{since}}' },
  'devices.enrolledBy': { id: 'Didaftarkan {{name}}, {{when}}', en: 'Enrolled by {{name}}, {{when}}' },
  'devices.status.active': { id: 'Aktif', en: 'Active' },
  'devices.status.paused': { id: 'Dijeda', en: 'Paused' },
  'devices.status.revoked': { id: 'Dicabut', en: 'Revoked' },

  'devices.till': { id: 'Kasir', en: 'Till' },
  'devices.field.label': { id: 'Nama kasir', en: 'Till name' },
  'devices.field.labelHelp': { id: 'Agar mudah dikenali di daftar ini.', en: 'So that you know it in this list.' },
  'devices.field.labelPlaceholder': { id: 'mis. Kasir depan', en: 'e.g. Front counter' },
  'devices.field.branch': { id: 'Cabang', en: 'Branch' },
  'devices.field.branchHelp': { id: 'Tempat kasir ini dipakai.', en: 'Where this till is used.' },
  'devices.validation.label': { id: 'Isi nama kasir.', en: 'Give the till a name.' },
  'devices.rename': { id: 'Ubah nama', en: 'Rename' },
  'devices.renameTitle': { id: 'Ubah nama kasir', en: 'Rename the till' },
  'devices.renamed': { id: 'Nama kasir diubah', en: 'Till renamed' },
  'devices.revoke': { id: 'Cabut', en: 'Revoke' },
  'devices.revokeTitle': { id: 'Cabut {{name}}?', en: 'Revoke {{name}}?' },
  'devices.revokeHelp': {
    id: 'Staf yang masuk dengan PIN di kasir ini langsung keluar. Untuk memakainya lagi, daftarkan dengan kode baru.',
    en: 'Whoever is signed in there by PIN is signed out at once. To use it again, enrol it with a new code.',
  },
  'devices.revoked': { id: 'Kasir dicabut. Sesi PIN di kasir ini diakhiri.', en: 'Till revoked. Its PIN sessions were ended.' },

  'devices.enrol': { id: 'Daftarkan kasir', en: 'Enrol a till' },
  'devices.enrolHelp': {
    id: 'Di kasir yang terdaftar, staf bisa bergantian masuk dengan PIN.',
    en: 'At an enrolled till, staff take turns with their PINs.',
  },
  'devices.createCode': { id: 'Buat kode', en: 'Create code' },
  'devices.codeTitle': { id: 'Ketik kode ini di kasir', en: 'Type this code on the till' },
  'devices.codeHelp': {
    id: 'Di aplikasi kasir, buka Pengaturan, lalu Staf & PIN.',
    en: 'In the POS app, open Settings, then Staff & PIN.',
  },
  'devices.code': { id: 'Kode sekali pakai', en: 'One-time code' },
  'devices.codeExpires': {
    id: 'Berlaku {{minutes}} menit, sampai {{when}}',
    en: 'Valid for {{minutes}} minutes, until {{when}}',
  },
  'devices.codeOnce': { id: 'Kode ini hanya ditampilkan sekali.', en: 'This code is shown only once.' },
  'devices.copy': { id: 'Salin', en: 'Copy' },
  'devices.copyFailed': {
    id: 'Gagal menyalin. Pilih kodenya lalu salin manual.',
    en: 'Could not copy. Select the code and copy it by hand.',
  },
  'devices.done': { id: 'Selesai', en: 'Done' },
  'devices.pendingTitle': { id: 'Kode yang menunggu', en: 'Waiting codes' },
  'devices.pendingHelp': { id: 'Batalkan kode yang tidak jadi dipakai.', en: 'Cancel any code that you no longer need.' },
  'devices.expiresAt': { id: 'Sampai {{when}}', en: 'Expires {{when}}' },
  'devices.notUsed': { id: 'Belum dipakai', en: 'Not used yet' },
  'devices.cancelCode': { id: 'Batalkan kode', en: 'Cancel the code' },
  'devices.codeCanceled': { id: 'Kode dibatalkan', en: 'Code cancelled' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
