/*
 * Contains the wording for the supplier list and for the form that creates or edits a supplier. It
 * is plain data without placeholders, passed to addTexts when the module loads, so the limits
 * named in the messages are fixed text. The code that checks the form has to use the same limits,
 * or users are told a rule that doesn't apply. The type block at the end takes its keys from this
 * data.
 */
import { addTexts } from '@/lib/texts';

/**
 * 'suppliers.emptyHint' quotes the button label from 'suppliers.add' in each language, so renaming
 * the button means editing the hint as well. For payment terms, 0 days is a valid entry and
 * differs from 'suppliers.terms.unknown', which stands for terms that have not been set. The upper
 * end is 365, so 365 fits the message's range and 366 does not. Names and notes are each limited
 * to 50 characters, in separate messages.
 */
const texts = addTexts({
  'suppliers.total': { id: 'Total pemasok', en: 'Total suppliers' },
  'suppliers.subtitle': { id: 'Tempat Anda membeli stok', en: 'Those you buy stock from' },
  'suppliers.searchPlaceholder': { id: 'Cari pemasok', en: 'Search supplier' },
  'suppliers.loadFailed': { id: 'Pemasok gagal dimuat', en: 'Could not load suppliers' },
  'suppliers.emptyTitle': { id: 'Tidak ada pemasok', en: 'No suppliers' },
  'suppliers.emptyDescription': { id: 'Tidak ada pemasok untuk ditampilkan.', en: 'There is no supplier to show.' },
  'suppliers.emptyHint': {
    id: 'Ketuk “Tambah pemasok” untuk menyimpan pemasok pertama.',
    en: 'Tap “Add supplier” to save your first supplier.',
  },
  'suppliers.unnamed': { id: 'Pemasok tanpa nama', en: 'Unnamed supplier' },
  'suppliers.add': { id: 'Tambah pemasok', en: 'Add supplier' },
  'suppliers.viewOrders': { id: 'Lihat pesanan pembelian', en: 'See purchase orders' },
  'suppliers.created': { id: 'Pemasok ditambahkan', en: 'Supplier added' },
  'suppliers.updated': { id: 'Pemasok tersimpan', en: 'Supplier saved' },
  'suppliers.deleted': { id: 'Pemasok dihapus', en: 'Supplier deleted' },

  'suppliers.create': { id: 'Pemasok baru', en: 'New supplier' },
  'suppliers.editTitle': { id: 'Ubah pemasok', en: 'Edit supplier' },
  'suppliers.modalDescription': {
    id: 'Nama saja sudah cukup. Sisanya bisa menyusul.',
    en: 'A name is enough. The rest can follow.',
  },
  'suppliers.tile.supplier': { id: 'Pemasok', en: 'Supplier' },
  'suppliers.tile.contact': { id: 'Kontak', en: 'Contact' },
  'suppliers.tile.payment': { id: 'Pembayaran & catatan', en: 'Payment & notes' },
  'suppliers.fieldName': { id: 'Nama pemasok', en: 'Supplier name' },
  'suppliers.field.description': { id: 'Keterangan', en: 'Description' },
  'suppliers.field.contact': { id: 'Nama kontak', en: 'Contact person' },
  'suppliers.field.contactPlaceholder': { id: 'Orang yang biasa dihubungi', en: 'Whom you usually deal with' },
  'suppliers.field.phone': { id: 'Nomor telepon', en: 'Phone' },
  'suppliers.field.phoneHint': {
    id: 'Awali dengan 0 atau +62 agar PO bisa dikirim lewat WhatsApp.',
    en: 'Begin with 0 or +62 so that orders can be sent by WhatsApp.',
  },
  'suppliers.field.email': { id: 'Email', en: 'Email' },
  'suppliers.field.address': { id: 'Alamat', en: 'Address' },
  'suppliers.field.terms': { id: 'Tempo pembayaran', en: 'Payment terms' },
  'suppliers.field.termsHint': { id: 'Dihitung sejak barang diterima.', en: 'Counted from the day of delivery.' },
  'suppliers.field.days': { id: 'Jumlah hari', en: 'Number of days' },
  'suppliers.field.notes': { id: 'Catatan', en: 'Notes' },
  'suppliers.field.notesPlaceholder': { id: 'mis. Kirim tiap Senin', en: 'e.g. Delivers on Mondays' },
  'suppliers.terms.unknown': { id: 'Belum diatur', en: 'Not set' },
  'suppliers.terms.custom': { id: 'Lainnya', en: 'Other' },
  'suppliers.validation.name': { id: 'Isi nama pemasok.', en: 'Enter the supplier’s name.' },
  'suppliers.validation.nameLength': { id: 'Nama paling banyak 50 karakter.', en: 'A name has at most 50 characters.' },
  'suppliers.validation.description': {
    id: 'Isi keterangan, atau “-” jika tidak ada.',
    en: 'Enter a description, or “-” for none.',
  },
  'suppliers.validation.phone': { id: 'Hanya angka, spasi, dan + - ( ).', en: 'Only digits, spaces and + - ( ).' },
  'suppliers.validation.email': { id: 'Alamat email tidak valid.', en: 'This is not an email address.' },
  'suppliers.validation.terms': { id: 'Isi 0 sampai 365 hari.', en: 'Enter 0 to 365 days.' },
  'suppliers.validation.notesLength': { id: 'Catatan paling banyak 50 karakter.', en: 'Notes have at most 50 characters.' },
});

declare module '@/lib/texts' {
  // Every file that augments TextKeys adds to the same interface. A key declared in two files
  // raises no type error, since both give it the type unknown, so the 'suppliers.' prefix is what
  // keeps these keys apart from others.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
