import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'inventory.equipment': { id: 'Peralatan usaha', en: 'Business equipment' },
  'inventory.assets': { id: 'aset', en: 'assets' },
  'inventory.valueShown': { id: 'Nilai sekarang {{v}} (yang tampil)', en: 'Current value {{v}} (shown)' },
  'inventory.search': { id: 'Cari aset', en: 'Search assets' },
  'inventory.add': { id: 'Tambah aset', en: 'Add asset' },
  'inventory.edit': { id: 'Ubah aset', en: 'Edit asset' },
  'inventory.unnamed': { id: 'Aset tanpa nama', en: 'Unnamed asset' },
  'inventory.cost': { id: 'Harga beli', en: 'Price' },
  'inventory.now': { id: 'Sekarang', en: 'Now' },
  'inventory.loadFailed': { id: 'Aset gagal dimuat', en: 'Could not load the assets' },
  'inventory.emptyTitle': { id: 'Belum ada aset', en: 'No assets yet' },
  'inventory.emptyDesc': {
    id: 'Ketuk “Tambah aset” untuk mencatat aset pertama.',
    en: 'Tap “Add asset” to record your first asset.',
  },
  'inventory.noMatch': { id: 'Tidak ada aset yang cocok dengan pencarian ini.', en: 'No asset matches this search.' },
  'inventory.modalDesc': {
    id: 'Catat peralatan usaha dan nilainya hari ini.',
    en: 'Record equipment you own and what it is worth today.',
  },
  'inventory.assetInfo': { id: 'Aset', en: 'Asset' },
  'inventory.valueInfo': { id: 'Nilai & penyusutan', en: 'Value & depreciation' },
  'inventory.name': { id: 'Nama aset', en: 'Name' },
  'inventory.namePh': { id: 'mis. Mesin espresso', en: 'e.g. Espresso machine' },
  'inventory.buyDate': { id: 'Tanggal beli', en: 'Bought on' },
  'inventory.dateFormat': { id: 'Pakai format YYYY-MM-DD, mis. 2026-01-31', en: 'Use YYYY-MM-DD, e.g. 2026-01-31' },
  'inventory.inUse': { id: 'Masih dipakai', en: 'Still in use' },
  'inventory.currentValue': { id: 'Nilai sekarang', en: 'Current value' },
  'inventory.depreciation': { id: 'Nilai penyusutan', en: 'Depreciation' },
  'inventory.period': { id: 'Masa penyusutan', en: 'Depreciation period' },
  'inventory.months': { id: 'bulan', en: 'months' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
