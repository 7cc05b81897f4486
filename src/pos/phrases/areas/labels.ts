import type { PhrasePair } from '../phrasePair';

export const labels: PhrasePair[] = [
  ['Cari nama, SKU, atau barcode', 'Search name, SKU or barcode'],
  ['Tanpa barcode', 'No barcode'],
  ['Kurangi salinan', 'Fewer copies'],
  ['Tambah salinan', 'More copies'],
  ['Label kosong pertama', 'First free label'],
  ['Mulai satu label lebih awal', 'Start one label earlier'],
  ['Mulai satu label lebih akhir', 'Start one label later'],
  ['Tampilkan harga', 'Show price'],
  ['label', 'labels'],
  ['barang belum punya barcode.', 'items have no barcode.'],
  ['barcode salah angka periksanya.', 'barcodes have a wrong check digit.'],
  ['Cetak SKU sebagai barcode', 'Print SKU as barcode'],
  ['Cetak sebagai Code 128', 'Print as Code 128'],
  ['Lewati saja', 'Skip them'],
  ['Terkirim ke printer.', 'Sent to the printer.'],
  ['Terlalu banyak label sekaligus (maks. 500). Kurangi salinannya.', 'Too many labels at once (max 500). Reduce the copies.'],
  ['Pilih varian untuk setiap produk yang punya varian.', 'Choose a variant for each product that has variants.'],
  [
    'Ada barang yang belum punya barcode. Cetak SKU-nya sebagai barcode, atau lewati.',
    'Some items have no barcode. Print their SKU as the barcode, or skip them.',
  ],
  [
    'Ada barcode yang salah angka periksanya. Cetak sebagai Code 128, atau lewati.',
    'Some barcodes have a wrong check digit. Print them as Code 128, or skip them.',
  ],
  ['Tidak ada yang dicetak: semua barang dilewati.', 'Nothing to print: every item was skipped.'],
  ['Label gagal disiapkan. Coba lagi.', 'Could not prepare the labels. Please try again.'],
  [
    'Server tidak bisa dihubungi. Periksa koneksi lalu coba lagi.',
    'Could not reach the server. Check your connection and try again.',
  ],
  [
    'Cetak Bluetooth tidak tersedia di sini. Buka POS di Chrome untuk mencetak label.',
    "Bluetooth printing isn't available here. Open the POS in Chrome to print labels.",
  ],
  [
    'Printer tidak tersambung. Pastikan printer menyala dan sudah dipasangkan.',
    'Could not connect to the printer. Check that it is on and paired.',
  ],
  ['Gagal mencetak. Coba lagi.', 'Printing failed. Please try again.'],
];
