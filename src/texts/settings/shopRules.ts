/*
 * Provides labels, hints and validation messages for a shop's rules on sellers, their documents,
 * customer terms and reports. The entries go to addTexts on load, and the type block at the end
 * publishes their keys. Limits appear in two ways: some messages take the number as {{n}}, others
 * have it written into the sentence. A written limit stands in the Indonesian and the English text
 * alike, so changing such a rule means changing both, along with whatever code checks the input.
 * Nothing here does any checking itself.
 */
import { addTexts } from '@/lib/texts';

/** Texts for the shop's settings about sellers and customers. */
const texts = addTexts({
  'r18.ownerOnly': { id: 'Hanya pemilik toko yang bisa mengubah ini.', en: 'Only the shop owner can change this.' },
  'r18.label.title': { id: 'Istilah di toko online', en: 'Words in your online store' },
  'r18.label.hint': {
    id: 'Pakai sebutan yang dikenal pelanggan Anda. Kosongkan untuk memakai istilah bawaan.',
    en: 'Use the words your customers know. Leave empty to use ours.',
  },
  'r18.label.seller': { id: 'Sebutan untuk penjual', en: 'Word for a seller' },
  'r18.label.sellerPh': { id: 'mis. Mitra, Tutor, Terapis', en: 'e.g. Partner, Tutor, Therapist' },
  'r18.label.service': { id: 'Sebutan untuk layanan', en: 'Word for a service' },
  'r18.label.servicePh': { id: 'mis. Kelas, Perawatan', en: 'e.g. Class, Treatment' },
  'r18.label.address': { id: 'Sebutan untuk alamat', en: 'Word for an address' },
  'r18.label.addressPh': { id: 'mis. Lokasi kunjungan', en: 'e.g. Place of the visit' },
  'r18.label.tooLong': { id: 'Sebutan paling panjang {{n}} karakter.', en: 'A word can have at most {{n}} characters.' },
  'r18.dir.title': { id: 'Direktori penjual', en: 'Seller directory' },
  'r18.dir.hint': { id: 'Pelanggan bisa melihat daftar semua penjual.', en: 'Customers can browse all your sellers.' },
  'r18.loc.title': { id: 'Filter lokasi', en: 'Location filter' },
  'r18.loc.hint': { id: 'Pelanggan bisa mencari penjual di daerahnya.', en: 'Customers can look for sellers in their area.' },
  'r18.sbm.title': { id: 'Penjual mengelola booking sendiri', en: 'Sellers manage their own bookings' },
  'r18.sbm.hint': {
    id: 'Penjual bisa mengonfirmasi dan mengubah booking miliknya.',
    en: 'Sellers can confirm and change their bookings.',
  },
  'r18.hold.title': { id: 'Masa tahan dana (hari)', en: 'Payout hold (days)' },
  'r18.hold.hint': {
    id: 'Pendapatan penjual baru bisa ditarik setelah masa ini. Paling lama {{n}} hari.',
    en: 'Sellers can withdraw their earnings after this time. At most {{n}} days.',
  },
  'r18.hold.invalid': { id: 'Masa tahan dana harus 0 sampai {{n}} hari.', en: 'The payout hold must be 0 to {{n}} days.' },
  'r18.signup.title': { id: 'Halaman pendaftaran penjual', en: 'Seller sign-up page' },
  'r18.signup.hint': {
    id: 'Calon penjual bisa mendaftar lewat toko online Anda.',
    en: 'New sellers can apply in your online store.',
  },
  'r18.docs.title': { id: 'Dokumen penjual', en: 'Seller documents' },
  'r18.docs.hint': {
    id: 'Dokumen yang diserahkan penjual untuk verifikasi, paling banyak {{n}}.',
    en: 'What sellers hand in to be verified, at most {{n}}.',
  },
  'r18.docs.add': { id: 'Tambah dokumen', en: 'Add document' },
  'r18.docs.remove': { id: 'Hapus dokumen', en: 'Remove document' },
  'r18.docs.label': { id: 'Nama dokumen', en: 'Document name' },
  'r18.docs.labelPh': { id: 'mis. KTP', en: 'e.g. ID card' },
  'r18.docs.key': { id: 'Kode dokumen', en: 'Document code' },
  'r18.docs.keyHint': { id: 'Huruf kecil, angka, dan garis bawah.', en: 'Small letters, digits and underscores.' },
  'r18.docs.required': { id: 'Wajib', en: 'Required' },
  'r18.docs.keepKeys': {
    id: 'Jangan ubah kode yang sudah dipakai: file penjual terhubung lewat kode itu.',
    en: "Keep codes that are in use: sellers' files are tied to them.",
  },
  'r18.docs.max': { id: 'Paling banyak {{n}} dokumen.', en: 'At most {{n}} documents.' },
  'r18.docs.labelInvalid': {
    id: 'Setiap dokumen perlu nama, paling panjang 60 karakter.',
    en: 'Every document needs a name of at most 60 characters.',
  },
  'r18.docs.keyInvalid': {
    id: 'Kode dokumen harus 1 sampai 40 huruf kecil, angka, atau garis bawah.',
    en: 'A document code is 1 to 40 small letters, digits or underscores.',
  },
  'r18.docs.keyDuplicate': { id: 'Ada dua dokumen dengan kode yang sama.', en: 'Two documents have the same code.' },

  'r19.doc.validDays': { id: 'Masa berlaku (hari)', en: 'Valid for (days)' },
  'r19.doc.validDaysHint': { id: 'Kosongkan jika berlaku selamanya.', en: 'Leave empty if it never expires.' },
  'r19.doc.validDaysInvalid': {
    id: 'Masa berlaku dokumen harus 1 sampai 3650 hari.',
    en: 'A document is valid for 1 to 3650 days.',
  },
  'r19.att.labelSetting': { id: 'Sebutan untuk peserta', en: 'Word for an attendee' },
  'r19.terms.title': { id: 'Syarat pelanggan', en: 'Customer terms' },
  'r19.terms.hint': {
    id: 'Yang disetujui pelanggan sebelum mendaftar atau memesan.',
    en: 'What customers accept before they sign up or order.',
  },
  'r19.terms.version': { id: 'Versi syarat', en: 'Version of the terms' },
  'r19.terms.versionHint': {
    id: 'Ganti versinya agar pelanggan diminta menyetujui lagi.',
    en: 'Change it to have customers accept again.',
  },
  'r19.terms.versionPh': { id: 'mis. v1', en: 'e.g. v1' },
  'r19.terms.url': { id: 'Link syarat', en: 'Link to the terms' },
  'r19.terms.minAge': { id: 'Usia minimal', en: 'Minimum age' },
  'r19.terms.minAgeHint': { id: '13 sampai 21 tahun. Kosongkan jika tanpa batas.', en: '13 to 21 years. Leave empty for none.' },
  'r19.terms.versionInvalid': {
    id: 'Versi syarat paling panjang 32 karakter.',
    en: 'The version can have at most 32 characters.',
  },
  'r19.terms.urlInvalid': {
    id: 'Link syarat harus alamat web yang diawali https:// atau http://.',
    en: 'The link to the terms must be a web address starting with https:// or http://.',
  },
  'r19.terms.urlRequired': { id: 'Isi link syarat untuk versi ini.', en: 'Add the link to the terms of this version.' },
  'r19.terms.ageInvalid': { id: 'Usia minimal harus 13 sampai 21 tahun.', en: 'The minimum age must be 13 to 21.' },
  'r19.rep.setting': { id: 'Laporan pelanggan', en: 'Customer reports' },
  'r19.rep.settingHint': {
    id: 'Pelanggan bisa melaporkan masalah dengan penjual atau booking.',
    en: 'Customers can report a problem with a seller or a booking.',
  },
  'r19.sel.hideUnverified': { id: 'Sembunyikan penjual yang belum terverifikasi', en: 'Hide unverified sellers' },
  'r19.sel.hideUnverifiedHint': {
    id: 'Penjual baru tampil setelah dokumennya disetujui.',
    en: 'Sellers show once their documents are approved.',
  },
  'r19.sel.private': { id: 'Profil penjual privat', en: 'Private seller profiles' },
  'r19.sel.privateHint': {
    id: 'Data pribadi penjual tidak ditampilkan ke umum.',
    en: "Sellers' personal details are not shown in public.",
  },
});

/**
 * {{n}} has no single meaning: it counts characters in 'r18.label.tooLong', days in the two
 * 'r18.hold.' messages and documents in 'r18.docs.hint' and 'r18.docs.max'. Messages about one
 * limit should get the same number. With 30 for the payout hold, the hint reads "At most 30 days"
 * and the error "must be 0 to 30 days", so 0 is a valid hold. For 'r19.doc.validDays' the range
 * starts at 1 instead, and a document that doesn't expire is expressed by an empty field, not by
 * 0.
 */
declare module '@/lib/texts' {
  // The value type unknown records that a key exists and says nothing about its placeholders. The
  // compiler therefore can't tell from TextKeys that 'r18.hold.invalid' needs n while
  // 'r19.terms.ageInvalid' needs no value. When a written limit is replaced by {{n}}, or the
  // reverse, the places that use the key have to be found by searching for it. The minimum age
  // shows how limits repeat: 13 to 21 stands in both 'r19.terms.minAgeHint' and
  // 'r19.terms.ageInvalid', in two languages, which makes four strings to keep equal.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
