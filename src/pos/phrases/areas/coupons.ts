import type { PhrasePair } from '../phrasePair';

export const coupons: PhrasePair[] = [
  ['Kupon Saya', 'My Coupons'],
  ['Kupon Tersedia', 'Available Coupons'],
  ['Ketuk kupon untuk memakainya', 'Tap a coupon to apply it'],
  ['Potongan {amount}', '{amount} Off'],
  ['Belanja minimal:', 'Minimum transaction:'],
  ['Potongan maksimal:', 'Maximum discount:'],
  ['Sisa {count}', '{count} left'],
  ['Klaim', 'Claim'],
  ['Diklaim', 'Claimed'],
  ['Klaim Kupon', 'Claim Coupon'],
  ['Mau klaim kupon', 'Do you want to claim coupon'],
  ['Lanjutkan', 'Proceed'],
  ['Mengklaim kupon...', 'Claiming coupon...'],
  ['Memperbarui kupon...', 'Refreshing coupons...'],
  ['Belum punya kupon', 'No coupons yet'],
  ['Klaim dari kupon yang tersedia.', 'Claim one from the available coupons.'],
  ['Tidak ada kupon tersedia', 'No coupons available'],
  ['Kupon tidak bisa dimuat.', 'The coupons could not be loaded.'],
  ['Lepas kupon', 'Remove coupon'],
  ['Kupon dilepas', 'Coupon removed'],
  [
    'Pelanggan ini tidak bisa memakainya lagi. Periksa totalnya sebelum menerima uang.',
    'This customer can no longer use it. Check the total before you take the money.',
  ],
  ['Kupon belum dipakai: belanja minimal {amount}.', 'The coupon is not used yet: minimum transaction {amount}.'],

  ['Khusus {name}', 'Only for {name}'],
  ['Khusus satu penjual', 'Only for one seller'],
  ['Khusus satu kategori', 'Only for one category'],
  ['Khusus pesanan pertama', 'First order only'],
  ['Pilih pelanggan dulu untuk memakai kupon ini.', 'Pick a customer first to use this coupon.'],
  [
    'Kupon ini hanya untuk pesanan pertama pelanggan di toko ini.',
    "This coupon is only for the customer's first order in this shop.",
  ],
  [
    'Kupon ini hanya untuk pesanan pertama pelanggan dari penjual ini.',
    "This coupon is only for the customer's first order from this seller.",
  ],
  ['Kupon ini tidak berlaku untuk barang di pesanan ini.', "This coupon doesn't apply to the items in this order."],
  ['Total untuk kupon ini berubah di server.', 'The total for this coupon changed on the server.'],
  [
    'Total tidak sama dengan server. Periksa keranjang, lalu bayar lagi.',
    'The total does not match the server. Check the cart and pay again.',
  ],
];
