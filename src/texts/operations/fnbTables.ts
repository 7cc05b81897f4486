import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'fnbTables.status.available': { id: 'Kosong', en: 'Available' },
  'fnbTables.status.occupied': { id: 'Terisi', en: 'Occupied' },
  'fnbTables.status.reserved': { id: 'Dipesan', en: 'Reserved' },
  'fnbTables.status.waiting': { id: 'Menunggu', en: 'Waiting' },
  'fnbTables.status.inactive': { id: 'Nonaktif', en: 'Inactive' },
  'fnbTables.availableCaption': { id: 'meja kosong', en: 'tables free' },
  'fnbTables.occupiedCaption': { id: 'meja dipakai', en: 'tables in use' },
  'fnbTables.search': { id: 'Cari meja, area, atau status', en: 'Search table, area or status' },
  'fnbTables.add': { id: 'Tambah meja', en: 'Add table' },
  'fnbTables.floorMap': { id: 'Denah', en: 'Floor map' },
  'fnbTables.tableList': { id: 'Daftar meja', en: 'Table list' },
  'fnbTables.bulk': { id: 'Unggah massal', en: 'Bulk upload' },
  'fnbTables.seats': { id: 'kursi', en: 'seats' },
  'fnbTables.table': { id: 'Meja', en: 'Table' },
  'fnbTables.noArea': { id: 'Tanpa area', en: 'No area' },
  'fnbTables.editTitle': { id: 'Ubah meja', en: 'Edit table' },
  'fnbTables.createTitle': { id: 'Meja baru', en: 'New table' },
  'fnbTables.tileInfo': { id: 'Meja', en: 'Table' },
  'fnbTables.tileStatus': { id: 'Status', en: 'Status' },
  'fnbTables.tableNumber': { id: 'Nomor meja', en: 'Table number' },
  'fnbTables.area': { id: 'Area', en: 'Area' },
  'fnbTables.areaPh': { id: 'Indoor / Teras', en: 'Indoor / Terrace' },
  'fnbTables.capacity': { id: 'Jumlah kursi', en: 'Seats' },
  'fnbTables.capacityMin': { id: 'Minimal 1 kursi', en: 'At least 1 seat' },
  'fnbTables.statusHint': {
    id: 'Status terisi biasanya diatur otomatis oleh kasir.',
    en: 'Occupied tables are normally set by the POS.',
  },
  'fnbTables.emptyHint': {
    id: 'Ketuk “Tambah meja” untuk membuat meja pertama, atau unggah daftar sekaligus.',
    en: 'Tap “Add table” to set up your first table, or bulk upload a list.',
  },
  'fnbTables.bulkTitle': { id: 'Unggah meja sekaligus', en: 'Bulk upload tables' },
  'fnbTables.bulkDesc': {
    id: 'Tempel isi CSV atau pilih file CSV untuk membuat banyak meja sekaligus.',
    en: 'Paste CSV content or pick a CSV file to create many tables at once.',
  },
  'fnbTables.bulkConfirm': { id: 'Impor meja', en: 'Import tables' },
  'fnbTables.bulkPick': { id: 'Pilih file CSV', en: 'Choose CSV file' },
  'fnbTables.bulkReset': { id: 'Pakai contoh', en: 'Reset template' },
  'fnbTables.bulkContent': { id: 'Isi CSV', en: 'CSV content' },
  'fnbTables.bulkHint': {
    id: 'Kolom wajib: table_number. Opsional: area, capacity, status.',
    en: 'Required column: table_number. Optional: area, capacity, status.',
  },
  'fnbTables.bulkEmpty': { id: 'Tempel isi CSV atau unggah file CSV dulu.', en: 'Paste CSV content or upload a CSV file first.' },
  'fnbTables.bulkRowNumber': { id: 'Baris {{n}}: table_number wajib diisi', en: 'Row {{n}}: table_number is required' },
  'fnbTables.bulkRowCapacity': {
    id: 'Baris {{n}}: capacity harus lebih dari 0',
    en: 'Row {{n}}: capacity must be greater than 0',
  },
  'fnbTables.bulkReadFailed': { id: 'Tidak bisa membaca file CSV.', en: 'Unable to read the CSV file.' },
  'fnbTables.bulkDone': { id: '{{n}} meja diimpor', en: 'Imported {{n}} tables' },
  'fnbTables.bulkPartial': { id: '{{n}} meja diimpor, {{f}} gagal', en: 'Imported {{n}} tables, {{f}} failed' },
  'fnbTables.bulkRow': { id: 'Baris', en: 'Row' },
  'fnbTables.loadFailed': { id: 'Daftar meja gagal dimuat', en: 'Could not load the tables' },
  'fnbTables.stillOccupied': {
    id: 'Meja ini terisi. Periksa dulu tagihannya di kasir.',
    en: 'This table is occupied. Check its bill at the till first.',
  },
  'fnbTables.emptyTitle': { id: 'Belum ada meja', en: 'No tables yet' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
