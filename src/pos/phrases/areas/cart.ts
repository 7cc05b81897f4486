import type { PhrasePair } from '../phrasePair';

export const cart: PhrasePair[] = [
  ['Keranjang tidak bisa diperbarui', 'Could not update cart'],
  ['Gangguan jaringan', 'Network error'],
  ['Gangguan jaringan. Ketuk coba lagi.', 'Network error. Tap retry.'],
  ['Gangguan jaringan. Coba lagi untuk mengirim barang ini.', 'Network error. Retry to sync this item.'],
  ['Permintaan gagal', 'Request failed'],
  ['Permintaan ditolak', 'Request refused'],
  ['Ditolak oleh server', 'Refused by server'],
  ['Keranjang masih kosong.', 'The cart is empty.'],
  [
    'Keranjang belum bisa dikirim ke server. Periksa koneksi, lalu coba lagi.',
    'The cart could not be synced with the server. Check the connection and try again.',
  ],
  [
    'Server tidak menjawab. Pesanan mungkin sudah tersimpan, dan masih terbuka di sini.',
    'No answer from the server. The order may have been saved, and is still open here.',
  ],
];
