import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'shippingOptions.couriers': { id: 'Kurir', en: 'Couriers' },
  'shippingOptions.active': { id: 'Aktif', en: 'Active' },
  'shippingOptions.inactive': { id: 'Nonaktif', en: 'Inactive' },
  'shippingOptions.activeCaption': { id: 'tampil di checkout', en: 'shown at checkout' },
  'shippingOptions.all': { id: 'Semua', en: 'All' },
  'shippingOptions.search': { id: 'Cari kurir', en: 'Search courier' },
  'shippingOptions.fee': { id: 'Ongkir', en: 'Fee' },
  'shippingOptions.free': { id: 'Tanpa biaya tambahan', en: 'No extra fee' },
  'shippingOptions.editFee': { id: 'Ubah ongkir', en: 'Edit fee' },
  'shippingOptions.activate': { id: 'Aktifkan', en: 'Activate' },
  'shippingOptions.deactivate': { id: 'Nonaktifkan', en: 'Deactivate' },
  'shippingOptions.activated': { id: 'diaktifkan', en: 'activated' },
  'shippingOptions.deactivated': { id: 'dinonaktifkan', en: 'deactivated' },
  'shippingOptions.feeSaved': { id: 'Ongkir tersimpan', en: 'Fee saved' },
  'shippingOptions.feeTile': { id: 'Ongkos kirim', en: 'Delivery fee' },
  'shippingOptions.feeLabel': { id: 'Ongkir tetap (Rp)', en: 'Flat fee (Rp)' },
  'shippingOptions.feeHint': {
    id: 'Ditambahkan ke total pesanan saat pembeli memilih kurir ini. Isi 0 bila tanpa biaya.',
    en: 'Added to the order total when the buyer picks this courier. Use 0 for no extra fee.',
  },
  'shippingOptions.feeInvalid': { id: 'Isi angka 0 atau lebih', en: 'Enter a number of 0 or more' },
  'shippingOptions.note': {
    id: 'Daftar kurir disediakan Korvanta. Aktifkan yang Anda pakai dan atur ongkir tetapnya; tidak ada yang perlu ditambah atau dihapus.',
    en: 'Couriers come from Korvanta. Turn on the ones you use and set a flat fee; there is nothing to add or delete here.',
  },
  'shippingOptions.emptyDesc': {
    id: 'Belum ada kurir yang tersedia untuk toko Anda.',
    en: 'No couriers are available for your shop yet.',
  },
  'shippingOptions.loadFailed': { id: 'Opsi pengiriman gagal dimuat', en: 'Unable to load shipping options' },
  'shippingOptions.emptyTitle': { id: 'Tidak ada kurir', en: 'No couriers' },
  'shippingOptions.emptyDescription': { id: 'Coba kata atau filter lain.', en: 'Try another search or filter.' },
  'shippingOptions.updateFailed': { id: 'Kurir ini gagal diperbarui.', en: 'Unable to update this courier.' },
  'shippingOptions.modalTitle': { id: 'Ongkos kirim', en: 'Shipping fee' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
