import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'resellers.total': { id: 'Total reseller', en: 'Total resellers' },
  'resellers.subtitle': { id: 'Pelanggan yang membeli dengan harga reseller', en: 'Customers who buy at reseller prices' },
  'resellers.search': { id: 'Cari reseller', en: 'Search reseller' },
  'resellers.add': { id: 'Tambah reseller', en: 'Add reseller' },
  'resellers.editTitle': { id: 'Ubah reseller', en: 'Edit reseller' },
  'resellers.noCustomer': { id: 'Tanpa pelanggan', en: 'No customer' },
  'resellers.activeHint': {
    id: 'Reseller nonaktif tidak mendapat harga reseller',
    en: 'Inactive resellers lose reseller prices',
  },
  'resellers.activate': { id: 'Aktifkan', en: 'Activate' },
  'resellers.deactivate': { id: 'Nonaktifkan', en: 'Deactivate' },
  'resellers.details': { id: 'Detail reseller', en: 'Reseller details' },
  'resellers.detailsHint': {
    id: 'Pilih pelanggan yang sudah ada. Harga reseller berlaku selama statusnya aktif.',
    en: 'Pick an existing customer. Reseller prices apply to them while active.',
  },
  'resellers.customer': { id: 'Pelanggan', en: 'Customer' },
  'resellers.chooseCustomer': { id: 'Pilih pelanggan', en: 'Choose customer' },
  'resellers.loadFailed': { id: 'Daftar reseller gagal dimuat', en: 'Could not load the resellers' },
  'resellers.emptyTitle': { id: 'Tidak ada reseller', en: 'No resellers' },
  'resellers.emptyDescription': { id: 'Tidak ada yang cocok dengan pencarian Anda.', en: 'None matches your search.' },
  'resellers.emptyAction': {
    id: 'Ketuk “Tambah reseller” lalu pilih pelanggan untuk dijadikan reseller.',
    en: 'Tap “Add reseller” and pick a customer to make them a reseller.',
  },
  'resellers.created': { id: 'Reseller ditambahkan', en: 'Reseller added' },
  'resellers.updated': { id: 'Reseller diperbarui', en: 'Reseller updated' },
  'resellers.deleted': { id: 'Reseller dihapus', en: 'Reseller deleted' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
