import type { PhrasePair } from '../phrasePair';

export const home: PhrasePair[] = [
  ['Penjualan hari ini', "Today's sales"],
  ['{change}% dari kemarin', '{change}% vs yesterday'],
  ['transaksi', 'transactions'],
  ['per pesanan', 'avg per order'],
  ['stok menipis', 'low stock'],
  ['Ketuk untuk mulai berjualan', 'Tap to start selling'],
  ['Makan di tempat', 'Dine-in seating'],
  ['Pantau antrean', 'Track the queue'],
  ['Scan pesanan', 'Scan order'],
  ['Pesanan QR pelanggan', 'Customer QR orders'],
  ['Member & poin', 'Members & points'],
  ['Pintasan', 'Shortcuts'],
  ['Riwayat pesanan', 'Order history'],
  ['Lunas, belum bayar, dan refund', 'Paid, unpaid and refunds'],
  ['Pesanan tersimpan', 'Saved orders'],
  ['Lanjutkan pesanan yang belum dibayar', 'Open bills to continue'],
  ['Stok dan harga', 'Stock and prices'],
  ['Korvanta POS · Didukung oleh Plovex', 'Korvanta POS · Powered by Plovex'],

  ['Pesanan tersimpan', 'Saved Orders'],
  ['Ketuk untuk melanjutkan pesanan ini', 'Tap to continue this order'],
  ['Belum ada pesanan tersimpan', 'No saved orders'],
  ['Pesanan yang Anda simpan dari keranjang muncul di sini.', 'Orders you save from the cart show up here.'],
  ['produk', 'product'],
  ['DRAF', 'DRAFT'],
];
