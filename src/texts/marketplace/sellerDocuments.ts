import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'r18.ver.title': { id: 'Verifikasi', en: 'Verification' },
  'r18.ver.subtitle': {
    id: 'Periksa dokumennya, lalu tandai penjual sebagai terverifikasi.',
    en: 'Check the documents, then mark the seller as verified.',
  },
  'r18.ver.loadFailed': { id: 'Data verifikasi gagal dimuat', en: 'Unable to load the verification' },
  'r18.ver.notVerified': { id: 'Belum terverifikasi', en: 'Not verified' },
  'r18.ver.stale': {
    id: 'Ada dokumen yang berubah atau kedaluwarsa sejak penjual ini diverifikasi.',
    en: 'A document has changed or expired since this seller was verified.',
  },
  'r18.ver.noDocs': { id: 'Penjual belum mengunggah dokumen.', en: 'The seller has not uploaded any documents.' },
  'r18.ver.noConfig': { id: 'Toko Anda belum meminta dokumen apa pun.', en: 'Your shop does not ask for any documents yet.' },
  'r18.ver.missing': { id: 'Masih kurang: {{list}}', en: 'Still missing: {{list}}' },
  'r18.ver.verify': { id: 'Verifikasi penjual', en: 'Verify seller' },
  'r18.ver.verifiedDone': { id: 'Penjual sudah diverifikasi', en: 'Seller verified' },
  'r18.ver.unverify': { id: 'Cabut verifikasi', en: 'Remove verification' },
  'r18.ver.unverifyTitle': { id: 'Cabut verifikasi penjual?', en: 'Remove the verification?' },
  'r18.ver.unverifyBody': {
    id: 'Tanda terverifikasi akan hilang. Dokumennya tetap tersimpan.',
    en: 'The verified badge goes away. The documents are kept.',
  },
  'r18.ver.unverifyConfirm': { id: 'Ya, cabut', en: 'Yes, remove' },
  'r18.ver.unverifiedDone': { id: 'Verifikasi dicabut', en: 'Verification removed' },
  'r18.ver.setDocs': {
    id: 'Tentukan dokumen wajib di profil toko agar penjual bisa diverifikasi.',
    en: 'Set the required documents in the shop profile to verify sellers.',
  },
  'r18.ver.openSettings': { id: 'Buka profil toko', en: 'Open shop profile' },

  'r18.ver.status.PENDING': { id: 'Menunggu', en: 'Pending' },
  'r18.ver.status.APPROVED': { id: 'Disetujui', en: 'Approved' },
  'r18.ver.status.REJECTED': { id: 'Ditolak', en: 'Rejected' },
  'r18.ver.status.EXPIRED': { id: 'Kedaluwarsa', en: 'Expired' },
  'r18.ver.uploaded': { id: 'Diperbarui {{date}}', en: 'Updated {{date}}' },
  'r18.ver.revision': { id: 'Revisi {{n}}', en: 'Revision {{n}}' },
  'r18.ver.notInConfig': { id: 'Tidak diminta lagi', en: 'No longer asked for' },
  'r18.ver.note': { id: 'Catatan: {{note}}', en: 'Note: {{note}}' },
  'r19.doc.issued': { id: 'Terbit {{date}}', en: 'Issued {{date}}' },
  'r19.doc.expires': { id: 'Berlaku sampai {{date}}', en: 'Expires {{date}}' },
  'r19.doc.expired': { id: 'Kedaluwarsa {{date}}', en: 'Expired {{date}}' },
  'r19.doc.validFor': { id: 'Berlaku {{n}} hari', en: 'Valid for {{n}} days' },
  'r19.doc.expiredHint': { id: 'Penjual perlu mengunggah dokumen yang baru.', en: 'The seller needs to upload a new document.' },

  'r18.ver.view': { id: 'Lihat', en: 'View' },
  'r18.ver.viewFailed': { id: 'Dokumen tidak bisa dibuka.', en: 'The document could not be opened.' },
  'r18.ver.approve': { id: 'Setujui', en: 'Approve' },
  'r18.ver.approved': { id: 'Dokumen disetujui', en: 'Document approved' },
  'r18.ver.reject': { id: 'Tolak', en: 'Reject' },
  'r18.ver.rejectTitle': { id: 'Tolak dokumen', en: 'Reject document' },
  'r18.ver.noteLabel': { id: 'Alasan penolakan', en: 'Reason for rejecting' },
  'r18.ver.noteHint': {
    id: 'Dibaca penjual, agar tahu apa yang perlu diperbaiki.',
    en: 'The seller reads this, to know what to fix.',
  },
  'r18.ver.noteRequired': { id: 'Tulis mengapa dokumen ini ditolak.', en: 'Say why this document is rejected.' },
  'r18.ver.rejected': { id: 'Dokumen ditolak', en: 'Document rejected' },
  'r18.ver.deleteDoc': { id: 'Hapus', en: 'Delete' },
  'r18.ver.deleted': { id: 'Dokumen dihapus', en: 'Document deleted' },

  'r18.queue.tab': { id: 'Dokumen', en: 'Documents' },
  'r18.queue.loadFailed': { id: 'Dokumen gagal dimuat', en: 'Unable to load documents' },
  'r18.queue.openSeller': { id: 'Buka penjual', en: 'Open seller' },
  'r18.queue.empty': { id: 'Tidak ada dokumen yang menunggu', en: 'No documents are waiting' },
  'r18.queue.emptyHint': { id: 'Dokumen yang diunggah penjual muncul di sini.', en: 'Documents that sellers upload show here.' },
  'r19.doc.emptyExpired': { id: 'Tidak ada dokumen kedaluwarsa', en: 'No expired documents' },
  'r19.doc.emptyExpiredHint': {
    id: 'Dokumen yang habis masa berlakunya muncul di sini.',
    en: 'Documents that have run out show here.',
  },
  'r19.doc.emptyStatus': { id: 'Tidak ada dokumen dengan status ini', en: 'No documents with this status' },
  'r19.doc.emptyStatusHint': {
    id: 'Dokumen pindah ke sini setelah Anda periksa.',
    en: 'Documents move here once you have reviewed them.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
