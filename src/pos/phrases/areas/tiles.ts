import type { PhrasePair } from '../phrasePair';

/** The product tiles, and the search field in `shelf/order`. */
export const tiles: PhrasePair[] = [
  ['Tambah', 'Add'],
  ['Ditambahkan', 'Added'],
  ['PROMO', 'PROMO'],
  ['Paket', 'Bundle'],
  ['Scan barcode atau ketik SKU / nama produk', 'Scan a barcode or type a SKU / product name'],
];
