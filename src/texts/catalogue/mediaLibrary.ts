import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'media.files': { id: 'File', en: 'Files' },
  'media.subtitle': { id: 'Gambar dan dokumen toko Anda', en: 'Your shop’s images and documents' },
  'media.search': { id: 'Cari nama file atau judul', en: 'Search file name or title' },
  'media.filter.all': { id: 'Semua', en: 'All' },
  'media.filter.images': { id: 'Gambar', en: 'Images' },
  'media.filter.documents': { id: 'Dokumen', en: 'Documents' },
  'media.filter.unused': { id: 'Tidak dipakai', en: 'Unused' },
  'media.emptyHint': {
    id: 'File yang diunggah ke toko tampil di sini setelah disinkronkan.',
    en: 'Files uploaded to the shop show here once they are synced.',
  },
  'media.emptyCta': { id: 'Ketuk “Unggah” untuk menambah gambar pertama.', en: 'Tap “Upload” to add your first image.' },
  'media.emptyFiltered': {
    id: 'Tidak ada file yang cocok dengan pencarian atau filter ini.',
    en: 'No file matches this search or filter.',
  },
  'media.sync': { id: 'Sinkronkan', en: 'Sync' },
  'media.syncDone': { id: '{{count}} file ditambahkan', en: '{{count}} file(s) added' },
  'media.syncFailed': { id: 'Gagal menyinkronkan', en: 'Sync failed' },
  'media.upload': { id: 'Unggah', en: 'Upload' },
  'media.uploading': { id: 'Mengunggah…', en: 'Uploading…' },
  'media.uploadedN': { id: '{{n}} file berhasil diunggah', en: '{{n}} file(s) uploaded' },
  'media.uploadFailed': { id: 'Gagal mengunggah', en: 'Upload failed' },
  'media.uploadPartial': { id: '{{done}} dari {{total}} terunggah. {{error}}', en: '{{done}} of {{total}} uploaded. {{error}}' },
  'media.sessionExpired': {
    id: 'Sesi Anda berakhir. Masuk lagi untuk mengunggah.',
    en: 'Your session has ended. Sign in again to upload.',
  },

  'media.details': { id: 'Detail file', en: 'File details' },
  'media.field.title': { id: 'Judul', en: 'Title' },
  'media.field.alt': { id: 'Teks alternatif', en: 'Alt text' },
  'media.field.caption': { id: 'Keterangan', en: 'Caption' },
  'media.field.description': { id: 'Deskripsi', en: 'Description' },
  'media.save': { id: 'Simpan', en: 'Save' },
  'media.usedIn': { id: 'Dipakai di', en: 'Used in' },
  'media.notUsed': { id: 'Belum dipakai di mana pun', en: 'Not used anywhere' },
  'media.delete': { id: 'Hapus file', en: 'Delete file' },
  'media.deleteAnyway': { id: 'Tetap hapus', en: 'Delete anyway' },
  'media.inUseWarning': {
    id: 'File ini dipakai di {{count}} tempat. Bila dihapus, file bisa hilang dari sana.',
    en: 'This file is used in {{count}} place(s). Once deleted, it may be missing there.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
