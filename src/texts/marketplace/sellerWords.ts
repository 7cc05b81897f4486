import { addTexts } from '@/lib/texts';

/** Texts that several pages with sellers share. */
const texts = addTexts({
  'sellers.status.active': { id: 'Aktif', en: 'Active' },
  'sellers.status.pending': { id: 'Menunggu', en: 'Pending' },
  'sellers.status.suspended': { id: 'Ditangguhkan', en: 'Suspended' },
  'sellers.status.rejected': { id: 'Ditolak', en: 'Rejected' },
  'sellers.d.actionFailed': { id: 'Status penjual tidak bisa diubah.', en: 'The seller’s status could not be changed.' },
  'sellers.d.available': { id: 'Saldo tersedia', en: 'Available balance' },
  'sellers.d.commission': { id: 'Komisi', en: 'Commission' },
  'sellers.d.inherited': { id: 'Bawaan toko', en: 'Shop default' },
  'r18.bal.pending': { id: 'Tertahan', en: 'On hold' },
  'r18.bal.line': {
    id: 'Tersedia {{available}} · tertahan {{pending}} · total {{total}}',
    en: 'Available {{available}} · on hold {{pending}} · total {{total}}',
  },
  'r18.ver.verified': { id: 'Terverifikasi', en: 'Verified' },
  'r18.sel.awaitingEmail': { id: 'Menunggu penjual mengonfirmasi email', en: 'Waiting for the seller to confirm their email' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
