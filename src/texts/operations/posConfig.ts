/*
 * Registers the Indonesian and English wording of the POS settings: the theme, the links to
 * related settings and the Android app. The call to addTexts runs when the module loads, so
 * nothing is registered before something imports it. Its result serves just to give the type block
 * below its keys, which keeps both halves on one list.
 */
import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'posConfig.subtitle': {
    id: 'Jualan di HP, tablet, atau komputer, dengan produk dan stok yang sama.',
    en: 'Sell on a phone, tablet or computer, with the same products and stock.',
  },
  'posConfig.openHere': { id: 'Buka kasir di sini', en: 'Open the POS here' },
  'posConfig.openPos': { id: 'Buka POS web', en: 'Open the web POS' },
  'posConfig.mainColorNote': { id: 'Warna kasir mengikuti warna utama toko.', en: 'The POS takes the shop’s main colour.' },
  'posConfig.changeMainColor': { id: 'Ubah warna utama', en: 'Change main colour' },
  'posConfig.applyNote': {
    id: 'Tema baru dipakai saat kasir dibuka berikutnya.',
    en: 'A new theme shows the next time the POS is opened.',
  },
  'posConfig.saved': { id: 'Tema kasir tersimpan.', en: 'POS theme saved.' },
  'posConfig.saveError': { id: 'Tema kasir gagal disimpan.', en: 'Could not save the POS theme.' },
  'posConfig.related': { id: 'Pengaturan terkait', en: 'Related settings' },
  'posConfig.related.payments': { id: 'Metode pembayaran', en: 'Payment methods' },
  'posConfig.related.paymentsHint': { id: 'Cara bayar yang ditawarkan di kasir', en: 'How customers can pay at the POS' },
  'posConfig.related.staffs': { id: 'Akun staf', en: 'Staff accounts' },
  'posConfig.related.staffsHint': { id: 'Siapa yang boleh masuk ke kasir', en: 'Who may sign in to the POS' },
  'posConfig.related.sales': { id: 'Pesanan', en: 'Orders' },
  'posConfig.related.salesHint': { id: 'Semua penjualan, termasuk dari kasir', en: 'All sales, with those made at the POS' },
  'posConfig.app.title': { id: 'Korvanta POS untuk Android', en: 'Korvanta POS for Android' },
  'posConfig.app.hint': {
    id: 'Pasang di HP atau tablet kasir. Login dengan akun toko ini.',
    en: 'Install on the cashier phone or tablet. Sign in with this shop account.',
  },
  'posConfig.app.share': { id: 'Bagikan tautan', en: 'Share link' },
  'posConfig.app.shareMessage': { id: 'Download Korvanta POS untuk Android:', en: 'Download Korvanta POS for Android:' },
});

/**
 * The import above makes this file a module, so the block adds to the types of '@/lib/texts'. In a
 * file with no import or export it would declare a module of that name instead.
 */
declare module '@/lib/texts' {
  // Only the keys matter here, hence unknown for the values. A key added above joins TextKeys with
  // no second edit.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
