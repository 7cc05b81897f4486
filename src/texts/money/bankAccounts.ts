import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'bankAccounts.savedAccounts': { id: 'Rekening tersimpan', en: 'Saved accounts' },
  'bankAccounts.banksAvailable': { id: '{{count}} bank tersedia', en: '{{count}} banks available' },
  'bankAccounts.search': { id: 'Cari bank, nomor atau nama', en: 'Search bank, number or name' },
  'bankAccounts.add': { id: 'Tambah rekening', en: 'Add account' },
  'bankAccounts.unknownBank': { id: 'Bank tidak dikenal', en: 'Unknown bank' },
  'bankAccounts.loadFailed': { id: 'Rekening gagal dimuat', en: 'Could not load the accounts' },
  'bankAccounts.emptyTitle': { id: 'Tidak ada rekening', en: 'No accounts here' },
  'bankAccounts.emptyDescription': {
    id: 'Tidak ada rekening yang cocok. Coba kata lain.',
    en: 'No account matches. Try other words.',
  },
  'bankAccounts.emptyHint': {
    id: 'Ketuk “Tambah rekening” untuk menyimpan rekening tujuan penarikan dana.',
    en: 'Tap “Add account” to save the bank account that receives your withdrawals.',
  },
  'bankAccounts.create': { id: 'Rekening baru', en: 'New account' },
  'bankAccounts.editTitle': { id: 'Ubah rekening', en: 'Edit account' },
  'bankAccounts.formDescription': {
    id: 'Dana penarikan dikirim ke rekening ini. Pastikan nomor dan nama pemilik sesuai buku tabungan.',
    en: 'Withdrawals are sent to this account. Check the number and holder name.',
  },
  'bankAccounts.shownToCustomers': {
    id: 'Pelanggan yang membayar lewat transfer melihat rekening ini.',
    en: 'Customers who pay by transfer see this account.',
  },
  'bankAccounts.chooseBank': { id: 'Pilih bank', en: 'Choose a bank' },
  'bankAccounts.accountNumber': { id: 'Nomor rekening', en: 'Account number' },
  'bankAccounts.numberExample': { id: 'mis. 1234567890', en: 'e.g. 1234567890' },
  'bankAccounts.holder': { id: 'Pemilik rekening', en: 'Account holder' },
  'bankAccounts.accountName': { id: 'Nama pemilik', en: 'Holder’s name' },
  'bankAccounts.created': { id: 'Rekening ditambahkan', en: 'Account added' },
  'bankAccounts.updated': { id: 'Rekening diperbarui', en: 'Account updated' },
  'bankAccounts.deleted': { id: 'Rekening dihapus', en: 'Account deleted' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
