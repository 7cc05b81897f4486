/** The texts for the customer who pays. They do not depend on the language of the till. */

export const PAYER_TEXTS = {
  steps: 'Cara Pembayaran',
  // Without the space at the end, the till would translate this word.
  note: 'Catatan ',
  method: 'Metode Pembayaran',
  validUntil: 'Berlaku hingga ',
  showCode: 'Tunjukkan QR ini kepada kasir untuk menyelesaikan pembayaran',
  bankTitle: 'Transfer Bank',
  accounts: 'Rekening Tujuan',
  virtualTitle: 'Virtual Account',
  virtualNumber: 'Nomor Virtual Account',
  qrisTitle: 'Pembayaran QRIS',
  scan: 'Scan QR Code',
  received: 'Pembayaran diterima',
  waiting: 'Menunggu pembayaran...',
  closed: 'Pesanan ini sudah ditutup. Jangan dibayar lagi.',
  check: 'Cek status',
  merchant: 'PT PLOVEX TEKNOLOGI INDONESIA',
  slogan: 'SATU QRIS UNTUK SEMUA',
  apps: 'Cek aplikasi penyelenggara di: ',
};

export const ownAccountSteps = (method: string): string[] => [
  `Buka aplikasi ${method.replace(/\(Manual\)|Static/g, '')} kemudian pilih menu transfer, kirim saldo, atau scan QR.`,
  'Kirim pembayaran ke nomor tujuan atau scan QR code di atas dengan nominal sesuai total pesanan.',
  'Setelah pembayaran berhasil, pesanan akan diproses secara otomatis atau diverifikasi oleh kasir/admin.',
];

export const CASH_STEPS = [
  'Datang ke kasir untuk melakukan pembayaran.',
  'Tunjukkan QR code di atas kepada kasir.',
  'Kasir akan melakukan scan QR untuk memverifikasi pesanan.',
  'Lakukan pembayaran tunai sesuai total transaksi.',
  'Simpan struk pembayaran sebagai bukti transaksi.',
];

export const BANK_STEPS = [
  'Buka aplikasi mobile banking atau ATM',
  'Pilih menu Transfer Bank',
  'Masukkan nomor rekening tujuan di atas',
  'Masukkan nominal sesuai total pembayaran',
  'Periksa kembali detail transfer',
  'Selesaikan pembayaran',
  'Pesanan akan diproses setelah pembayaran dikonfirmasi',
];

export const VIRTUAL_ACCOUNT_STEPS = [
  'Buka aplikasi mobile banking atau ATM',
  'Pilih menu Virtual Account / Pembayaran',
  'Masukkan nomor Virtual Account di atas',
  'Pastikan nama dan nominal pembayaran sudah benar',
  'Konfirmasi pembayaran',
  'Pembayaran berhasil dan pesanan akan diproses otomatis',
];

export const QRIS_STEPS = [
  'Buka aplikasi mobile banking atau e-wallet Anda',
  'Pilih menu Scan QR / QRIS',
  'Scan QR Code di atas',
  'Pastikan detail transaksi sudah benar',
  'Masukkan PIN atau konfirmasi pembayaran',
  'Pembayaran selesai dan pesanan akan diproses otomatis',
];

/** The pages of `GatewayQrPages` show this English paragraph instead of steps. */
export const GATEWAY_PARAGRAPH =
  'Open the e-wallet or banking app that you want to pay with, and choose the menu that scans a QR code or pays at a shop. ' +
  'Hold the camera of your phone in front of the code above until the app shows the name of this shop and the amount of your order. ' +
  'Check that both of them are right, then confirm the payment with your PIN, your fingerprint or whatever else your app asks for. ' +
  'Your order is processed as soon as your payment has arrived, so please pay before the time shown under the code, and keep the proof of payment until you have received your order.';
