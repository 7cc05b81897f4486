import { addTexts } from '@/lib/texts';

/** Texts for the list on the home page that guides a new shop through its first steps. */
const texts = addTexts({
  'onboarding.title': { id: 'Siapkan toko Anda', en: 'Set up your shop' },
  'onboarding.progress': { id: '{{done}} dari {{total}} langkah selesai', en: '{{done}} of {{total}} steps done' },
  'onboarding.hide': { id: 'Sembunyikan', en: 'Hide' },
  'onboarding.hideFailed': {
    id: 'Daftar belum bisa disembunyikan. Coba lagi.',
    en: 'Could not hide the list. Try again.',
  },
  'onboarding.restore': { id: 'Tampilkan lagi langkah awal toko', en: 'Show the first steps again' },
  'onboarding.restored': { id: 'Langkah awal toko ada lagi di Beranda.', en: 'The first steps are back on your home page.' },
  'onboarding.restoreFailed': {
    id: 'Langkah awal belum bisa ditampilkan. Coba lagi.',
    en: 'Could not bring the first steps back. Try again.',
  },
  'onboarding.step.shop_profile.label': { id: 'Lengkapi profil toko', en: 'Complete your shop profile' },
  'onboarding.step.shop_profile.description': {
    id: 'Isi alamat dan nomor telepon toko.',
    en: 'Add the shop’s address and phone number.',
  },
  'onboarding.step.first_product.label': { id: 'Tambah produk pertama', en: 'Add your first product' },
  'onboarding.step.first_product.description': { id: 'Cukup nama, harga, dan foto.', en: 'A name, a price and a photo will do.' },
  'onboarding.step.payment_method.label': { id: 'Atur cara bayar', en: 'Set up payments' },
  'onboarding.step.payment_method.description': {
    id: 'Pilih cara pelanggan membayar.',
    en: 'Choose how customers can pay.',
  },
  'onboarding.step.shipping.label': { id: 'Atur pengiriman', en: 'Set up shipping' },
  'onboarding.step.shipping.description': {
    id: 'Pilih kurir dan ongkos kirimnya.',
    en: 'Choose couriers and what they cost.',
  },
  'onboarding.step.share_link.label': { id: 'Bagikan link toko', en: 'Share your shop link' },
  'onboarding.step.share_link.description': {
    id: 'Sebarkan lewat WhatsApp atau Instagram.',
    en: 'Send it out on WhatsApp or Instagram.',
  },
  'onboarding.step.first_order.label': { id: 'Terima pesanan pertama', en: 'Get your first order' },
  'onboarding.step.first_order.description': {
    id: 'Catat di kasir atau tunggu dari toko online.',
    en: 'Ring it up yourself, or wait for one from your online store.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
