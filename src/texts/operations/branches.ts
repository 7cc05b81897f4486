import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'branches.count': { id: 'Cabang', en: 'Branches' },
  'branches.thisDevice': { id: 'Perangkat ini', en: 'This device' },
  'branches.noneSelected': { id: 'Belum pilih cabang', en: 'No branch selected' },
  'branches.add': { id: 'Tambah cabang', en: 'Add branch' },
  'branches.search': { id: 'Cari nama, kode, telepon, alamat', en: 'Search name, code, phone, address' },
  'branches.unnamed': { id: 'Cabang tanpa nama', en: 'Unnamed branch' },
  'branches.noAddress': { id: 'Belum ada alamat', en: 'No address' },
  'branches.noPhone': { id: 'Tanpa telepon', en: 'No phone' },
  'branches.main': { id: 'Utama', en: 'Main' },
  'branches.inactive': { id: 'Nonaktif', en: 'Inactive' },
  'branches.here': { id: 'perangkat ini', en: 'this device' },
  'branches.makeMain': { id: 'Jadikan cabang utama', en: 'Make main branch' },
  'branches.nowMain': { id: '{{name}} kini cabang utama', en: '{{name}} is now the main branch' },
  'branches.activate': { id: 'Aktifkan', en: 'Activate' },
  'branches.deactivate': { id: 'Nonaktifkan', en: 'Deactivate' },
  'branches.statusUpdated': { id: 'Status diperbarui', en: 'Status updated' },
  'branches.inUseHere': { id: 'Perangkat ini sedang memakai cabang ini.', en: 'This device is using this branch.' },
  'branches.emptyTitle': { id: 'Belum ada cabang', en: 'No branches yet' },
  'branches.emptyHelp': {
    id: 'Ketuk “Tambah cabang” untuk menambah outlet pertama.',
    en: 'Tap “Add branch” to add your first outlet.',
  },
  'branches.noMatch': { id: 'Tidak ada cabang yang cocok.', en: 'No branch matches your search.' },
  'branches.loadFailed': { id: 'Cabang gagal dimuat', en: 'Could not load the branches' },
  'branches.created': { id: 'Cabang ditambahkan', en: 'Branch added' },
  'branches.updated': { id: 'Cabang diperbarui', en: 'Branch updated' },
  'branches.deleted': { id: 'Cabang dihapus', en: 'Branch deleted' },

  'branches.new': { id: 'Cabang baru', en: 'New branch' },
  'branches.edit': { id: 'Ubah cabang', en: 'Edit branch' },
  'branches.info': { id: 'Info cabang', en: 'Branch info' },
  'branches.contact': { id: 'Kontak', en: 'Contact' },
  'branches.status': { id: 'Status', en: 'Status' },
  'branches.name': { id: 'Nama cabang', en: 'Branch name' },
  'branches.namePlaceholder': { id: 'mis. Cabang Kemang', en: 'e.g. Kemang' },
  'branches.code': { id: 'Kode cabang', en: 'Branch code' },
  'branches.codePlaceholder': { id: 'mis. KMG', en: 'e.g. KMG' },
  'branches.phone': { id: 'Telepon', en: 'Phone' },
  'branches.address': { id: 'Alamat', en: 'Address' },
  'branches.addressPlaceholder': { id: 'Jalan, kecamatan, kota', en: 'Street, area, city' },
  'branches.isMain': { id: 'Cabang utama', en: 'Main branch' },
  'branches.isMainHint': { id: 'Dipakai sebagai cabang bawaan toko', en: 'Used as the default branch for the shop' },
  'branches.active': { id: 'Aktif', en: 'Active' },
  'branches.activeHint': { id: 'Matikan agar cabang tidak dipakai di kasir', en: 'Turn off to hide this branch from the POS' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
