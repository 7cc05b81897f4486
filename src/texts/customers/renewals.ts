import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'm1.rn.title': { id: 'Perpanjangan', en: 'Renewal' },
  'm1.rn.autoOn': {
    id: 'Perpanjangan otomatis aktif (disetujui pelanggan)',
    en: 'Auto-renew is on (the customer agreed)',
  },
  'm1.rn.autoOff': { id: 'Perpanjangan otomatis tidak aktif', en: 'Auto-renew is off' },
  'm1.rn.noAuto': {
    id: 'Tidak ada tagihan otomatis: pelanggan membayar setiap tagihan sendiri.',
    en: 'Nothing is charged automatically: the customer pays each invoice.',
  },
  'm1.rn.notRenewable': { id: 'Paket ini tidak bisa diperpanjang', en: "This plan can't be renewed" },
  'm1.rn.open': { id: 'Tagihan terbuka', en: 'Open invoice' },
  'm1.rn.forPeriod': { id: 'Periode baru mulai {{date}}', en: 'New period from {{date}}' },
  'm1.rn.create': { id: 'Buat tagihan perpanjangan', en: 'Make renewal invoice' },
  'm1.rn.created': { id: 'Tagihan perpanjangan dibuat', en: 'Renewal invoice made' },
  'm1.rn.exists': { id: 'Sudah ada tagihan terbuka', en: 'There is already an open invoice' },
  'm1.rn.cancel': { id: 'Batalkan tagihan', en: 'Cancel invoice' },
  'm1.rn.cancelTitle': { id: 'Batalkan tagihan ini?', en: 'Cancel this invoice?' },
  'm1.rn.cancelBody': {
    id: 'Pesanannya dibatalkan. Perpanjangan otomatis tidak berubah.',
    en: 'The order is canceled. Auto-renew stays as it is.',
  },
  'm1.rn.canceled': { id: 'Tagihan dibatalkan', en: 'Invoice canceled' },
  'm1.rn.stop': { id: 'Hentikan perpanjangan otomatis', en: 'Stop auto-renew' },
  'm1.rn.stopTitle': { id: 'Hentikan perpanjangan otomatis?', en: 'Stop auto-renew?' },
  'm1.rn.stopBody': {
    id: 'Hanya pelanggan yang dapat mengaktifkannya lagi. Tagihan yang terbuka ikut dibatalkan.',
    en: 'Only the customer can turn it on again. An open invoice is canceled too.',
  },
  'm1.rn.stopped': { id: 'Perpanjangan otomatis dihentikan', en: 'Auto-renew stopped' },
  'm1.rn.copyLink': { id: 'Salin link bayar', en: 'Copy pay link' },
  'm1.rn.copied': { id: 'Link disalin', en: 'Link copied' },
  'm1.rn.shareText': { id: 'Bayar perpanjangan Anda di sini: {{url}}', en: 'Pay your renewal here: {{url}}' },
  'm1.rn.history': { id: 'Tagihan sebelumnya', en: 'Earlier invoices' },
  'm1.rn.loadFailed': { id: 'Perpanjangan gagal dimuat', en: "Couldn't load the renewal" },
  'm1.rn.status.OPEN': { id: 'Menunggu pembayaran', en: 'Waiting for payment' },
  'm1.rn.status.PAID': { id: 'Lunas', en: 'Paid' },
  'm1.rn.status.EXPIRED': { id: 'Kedaluwarsa', en: 'Expired' },
  'm1.rn.status.CANCELED': { id: 'Dibatalkan', en: 'Canceled' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
