import type { PhrasePair } from '../phrases';

/** The receipt on paper, and what the printer has to say. */
export const receipt: PhrasePair[] = [
  ['Tanggal', 'Date'],
  ['Dilayani oleh', 'Served by'],
  ['Dicetak', 'Print Date'],
  ['Kepada: ', 'To: '],
  ['Alamat: ', 'Add: '],
  ['Email: ', 'Mail: '],
  ['Telepon: ', 'Phone: '],
  ['Penjual', 'Seller'],
  ['Biaya Pembayaran', 'Payment Fee'],
  ['Ongkos Kirim', 'Shipping Fee'],
  ['Diskon Kupon', 'Coupon Discount'],
  ['Biaya Layanan', 'Service Charge'],
  ['Pajak', 'Tax'],
  ['Terima kasih', 'Thank you'],
  ['Printer Bluetooth', 'Bluetooth Printer'],
  ['Mencetak struk...', 'Printing receipt...'],
  ['Tercetak di ', 'Printed to '],
  [
    'Printer thermal Bluetooth belum aktif. Atur dulu di Pengaturan.',
    'Bluetooth thermal printer is not enabled. Please set it in Settings.',
  ],
  ['Printer belum dipilih. Lengkapi dulu pengaturan printer.', 'Device address is empty. Please complete printer setting first.'],
  [
    'Cetak Bluetooth belum tersedia di aplikasi ini. Buka POS di Chrome (Android atau laptop) untuk mencetak ke printer Bluetooth.',
    "Bluetooth printing isn't available in this app yet. Open the POS in Chrome (Android or laptop) to print to a Bluetooth printer.",
  ],
  ['Gagal tersambung ke {device} ({address}).', 'Failed to connect {device} ({address}).'],
  ['Struk gagal dicetak. Periksa apakah printernya cocok.', 'Failed to print receipt. Please check printer compatibility.'],
  ['Pengaturan printer tidak terbaca.', 'Failed to read printer setting.'],
  [
    'Izinkan "Perangkat di sekitar" untuk memakai printer Bluetooth.',
    'Allow "Nearby devices" permission to use the Bluetooth printer.',
  ],
  ['Bluetooth mati. Nyalakan, lalu coba lagi.', 'Bluetooth is off. Turn it on and try again.'],
  ['Printer tidak menjawab.', 'The printer does not answer.'],
  ['Printer tidak terjangkau.', 'The printer could not be reached.'],
  ['Sambungan ke printer terputus.', 'The connection to the printer was lost.'],
  ['Perangkat ini tidak punya Bluetooth.', 'This device has no Bluetooth.'],
];
