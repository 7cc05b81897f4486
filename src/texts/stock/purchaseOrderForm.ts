/*
 * Holds the wording of the form in which a purchase order is drafted and edited, of its reorder
 * suggestions and of its validation messages. Loading the module passes the texts to addTexts; the
 * block at the end derives the permitted keys from the same object. The texts describe a sequence
 * that the form's code has to match: items and prices change only while the order is a draft, and
 * stock rises only on receipt.
 */
import { addTexts } from '@/lib/texts';

/**
 * Some English texts put the number after a colon, as in "Items added: {{count}}", which reads
 * correctly for 1 as well as for 5 without a plural form. Number style follows the language in the
 * notes limit, 1.000 against 1,000, but the rupiah limit keeps its dots in both.
 */
const texts = addTexts({
  'po.editTitle': { id: 'Ubah PO', en: 'Edit PO' },
  'po.formSubtitle': { id: 'Stok baru bertambah saat barang diterima.', en: 'Stock rises only when the goods are received.' },
  'po.pickSupplier': { id: 'Pilih pemasok', en: 'Choose a supplier' },
  'po.newSupplier': { id: 'Pemasok baru', en: 'New supplier' },
  'po.branchHint': { id: 'Barang masuk ke stok cabang ini.', en: 'The goods go into this branch’s stock.' },
  'po.defaultBranch': { id: 'Cabang bawaan', en: 'Default branch' },
  'po.linesSubtitle': { id: 'Cari, pindai, atau ambil dari saran.', en: 'Search, scan, or take from the suggestions.' },
  'po.field.qty': { id: 'Jumlah', en: 'Quantity' },
  'po.field.variant': { id: 'Varian', en: 'Variant' },
  'po.pickVariant': { id: 'Pilih varian', en: 'Choose a variant' },
  'po.unitCostEmptyHint': {
    id: 'Jika kosong, harga modal produk yang dipakai.',
    en: 'Left empty, the product’s cost price is used.',
  },
  'po.lineNotePlaceholder': { id: 'Catatan barang (boleh kosong)', en: 'Item note (optional)' },
  'po.lineTotal': { id: 'Jumlah harga', en: 'Line total' },
  'po.totalsTitle': { id: 'Biaya', en: 'Cost' },
  'po.tax.rate': { id: 'Persen', en: 'Percent' },
  'po.tax.amount': { id: 'Nominal', en: 'Amount' },
  'po.serverTotalsHint': { id: 'Total akhir dihitung saat disimpan.', en: 'The final total is worked out on saving.' },
  'po.saveDraft': { id: 'Simpan draf', en: 'Save draft' },
  'po.saveAndOrder': { id: 'Simpan & pesan', en: 'Save & order' },
  'po.draftSaved': { id: 'Draf tersimpan', en: 'Draft saved' },
  'po.notDraftTitle': { id: 'Bukan draf lagi', en: 'No longer a draft' },
  'po.notDraftDescription': {
    id: 'Barang dan harga hanya bisa diubah selama pesanan masih draf.',
    en: 'Items and prices can change only while an order is a draft.',
  },
  'po.openDetail': { id: 'Buka PO', en: 'Open the order' },

  'po.reorder.open': { id: 'Saran pesan ulang', en: 'Reorder suggestions' },
  'po.reorder.title': { id: 'Saran pesan ulang', en: 'Reorder suggestions' },
  'po.reorder.description': { id: 'Barang yang stoknya menipis atau habis.', en: 'What is running low or has run out.' },
  'po.reorder.add': { id: 'Tambah ({{count}})', en: 'Add ({{count}})' },
  'po.reorder.added': { id: '{{count}} barang ditambahkan', en: 'Items added: {{count}}' },
  'po.reorder.onlySupplier': { id: 'Hanya dari {{supplier}}', en: 'Only from {{supplier}}' },
  'po.reorder.emptyTitle': { id: 'Tidak ada saran', en: 'No suggestions' },
  'po.reorder.emptyDescription': {
    id: 'Stok masih cukup, atau barangnya sudah dipesan.',
    en: 'There is enough in stock, or it is on order already.',
  },
  'po.reorder.stockLine': { id: 'Stok {{stock}} · batas {{threshold}}', en: 'Stock {{stock}} · reorder at {{threshold}}' },
  'po.reorder.onOrder': { id: 'sedang dipesan {{qty}}', en: '{{qty}} on order' },
  'po.reorder.last': { id: 'Terakhir {{cost}} dari {{supplier}}', en: 'Last {{cost}} from {{supplier}}' },
  'po.reorder.cost': { id: 'Modal {{cost}}', en: 'Cost {{cost}}' },
  'po.reorder.alreadyAdded': { id: 'Sudah ada di pesanan ini', en: 'Already on this order' },

  'po.validation.supplier': { id: 'Pilih pemasok dulu.', en: 'Choose a supplier first.' },
  'po.validation.orderDate': { id: 'Tanggal pesan tidak valid.', en: 'The order date is not a real day.' },
  'po.validation.notes': { id: 'Catatan paling banyak 1.000 karakter.', en: 'Notes have at most 1,000 characters.' },
  'po.validation.taxRate': { id: 'Isi 0 sampai 100 persen.', en: 'Enter 0 to 100 percent.' },
  'po.validation.discount': { id: 'Diskon tidak boleh melebihi subtotal.', en: 'The discount cannot be more than the subtotal.' },
  'po.validation.amount': { id: 'Paling banyak Rp 1.000.000.000.', en: 'Rp 1.000.000.000 at most.' },
  'po.validation.qty': {
    id: 'Jumlah harus bilangan bulat dari 1 sampai {{max}}.',
    en: 'The quantity is a whole number from 1 to {{max}}.',
  },
  'po.validation.duplicate': { id: 'Barang ini sudah ada di baris lain.', en: 'This item is on another line already.' },
  'po.validation.maxLines': { id: 'Satu pesanan paling banyak {{max}} baris.', en: 'An order has at most {{max}} lines.' },
});

/**
 * {{max}} is a different limit in each message that uses it: the largest quantity of one line in
 * 'po.validation.qty', and the number of lines in 'po.validation.maxLines'. The discount message
 * forbids only more than the subtotal, so with a subtotal of 100.000 a discount of 100.000 is
 * still within the rule and 100.001 is not.
 */
declare module '@/lib/texts' {
  // The body is empty because the members come from the extended Record, one for each key of the
  // object above.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
