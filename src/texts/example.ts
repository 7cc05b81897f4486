import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'example.shelves': { id: 'Jumlah rak', en: 'Shelves' },
  'example.inUse': { id: 'Dipakai', en: 'In use' },
  'example.unused': { id: 'Tidak dipakai', en: 'Not in use' },
  'example.inUseHint': { id: 'Barang baru boleh ditaruh di sini.', en: 'New goods may be put here.' },
  'example.search': { id: 'Cari rak', en: 'Search shelves' },
  'example.add': { id: 'Tambah rak', en: 'Add shelf' },
  'example.edit': { id: 'Ubah rak', en: 'Edit shelf' },
  'example.name': { id: 'Nama rak', en: 'Name' },
  'example.capacity': { id: 'Kapasitas', en: 'Capacity' },
  'example.holds': { id: 'Muat {{count}} barang', en: 'Holds {{count}} items' },
  'example.switchOn': { id: 'Pakai lagi', en: 'Use again' },
  'example.switchOff': { id: 'Berhenti memakai', en: 'Stop using' },
  'example.empty': { id: 'Belum ada rak', en: 'No shelves yet' },
  'example.emptyHint': { id: 'Catat rak Anda agar barang mudah ditemukan.', en: 'List your shelves to find goods quickly.' },
  'example.noMatch': { id: 'Tidak ada rak dengan nama itu.', en: 'No shelf has this name.' },
  'example.loadFailed': { id: 'Daftar rak gagal dimuat', en: 'Could not load the shelves' },
  'example.closed': { id: 'Khusus pemilik dan admin', en: 'For owners and admins' },
  'example.closedHint': { id: 'Minta pemilik toko untuk mengatur rak.', en: 'Ask the owner to set up the shelves.' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
