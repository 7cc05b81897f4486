/*
 * Holds the wording for entering a sale by hand: product lines, order type, table, payment,
 * coupon, points and summary, plus selling on account. One addTexts call registers three groups of
 * keys, 'sales.form', 'sales.pricing' and 'credit.sale', so they arrive together when the module
 * loads. The keys of its result then extend TextKeys. Some messages state conditions of the form,
 * such as at least one product, a table for dine-in and a total that is not negative; they word
 * these rules and check nothing themselves.
 */
import { addTexts } from '@/lib/texts';

/**
 * The amounts have no currency sign around their placeholders, so a value has to arrive formatted
 * if it is to show one. With recorded Rp95.000 and shown Rp100.000, 'sales.form.otherTotal' reads
 * “It was recorded at Rp95.000, not at the Rp100.000 that the form showed.” Swapping the two would
 * reverse the meaning. Days come as bare numbers, since the word for them is in the text.
 */
const texts = addTexts({
  'sales.form.description': { id: 'Buat pesanan kasir (POS).', en: 'Create a point-of-sale order.' },
  'sales.form.noBooking': {
    id: 'Tanpa jadwal. Untuk booking, pakai kasir.',
    en: 'Without an appointment. For a booking, use the till.',
  },
  'sales.form.create': { id: 'Buat pesanan', en: 'Create order' },
  'sales.form.created': { id: 'Pesanan dibuat', en: 'Order created' },
  'sales.form.otherTotal': {
    id: 'Total yang tercatat {{recorded}}, bukan {{shown}} seperti di formulir.',
    en: 'It was recorded at {{recorded}}, not at the {{shown}} that the form showed.',
  },
  'sales.form.products': { id: 'Produk', en: 'Products' },
  'sales.form.productsHint': { id: 'Pilih produk dan jumlahnya', en: 'Pick products and quantities' },
  'sales.form.selectProduct': { id: 'Pilih produk', en: 'Select product' },
  'sales.form.qty': { id: 'Jml', en: 'Qty' },
  'sales.form.hasVariants': {
    id: 'Ukuran atau varian lain tidak bisa dipilih di sini. Jual lewat Kasir.',
    en: 'Sizes and other variants cannot be chosen here. Sell them at the till.',
  },
  'sales.form.removeLine': { id: 'Hapus baris', en: 'Remove line' },
  'sales.form.addProduct': { id: 'Tambah produk', en: 'Add product' },
  'sales.form.orderType': { id: 'Jenis pesanan', en: 'Order type' },
  'sales.form.type.DINE_IN': { id: 'Makan di tempat', en: 'Dine in' },
  'sales.form.type.TAKEAWAY': { id: 'Bawa pulang', en: 'Takeaway' },
  'sales.form.type.DELIVERY': { id: 'Antar', en: 'Delivery' },
  'sales.form.table': { id: 'Meja', en: 'Table' },
  'sales.form.selectTable': { id: 'Pilih meja', en: 'Select table' },
  'sales.form.customerAndPayment': { id: 'Pelanggan & pembayaran', en: 'Customer & payment' },
  'sales.form.payment': { id: 'Metode pembayaran', en: 'Payment method' },
  'sales.form.selectPayment': { id: 'Pilih pembayaran', en: 'Select payment' },
  'sales.form.coupon': { id: 'Kupon (opsional)', en: 'Coupon (optional)' },
  'sales.form.noCoupon': { id: 'Tanpa kupon', en: 'No coupon' },
  'sales.form.usePoints': { id: 'Pakai poin loyalitas pelanggan', en: 'Redeem customer loyalty points' },
  'sales.form.summary': { id: 'Ringkasan', en: 'Summary' },
  'sales.form.couponMinimum': {
    id: 'Belum memotong: minimal belanja {{amount}}.',
    en: 'No discount yet: the minimum is {{amount}}.',
  },
  'sales.form.service': { id: 'Layanan', en: 'Service' },
  'sales.form.noProduct': { id: 'Tambahkan minimal satu produk.', en: 'Add at least one product.' },
  'sales.form.noTable': { id: 'Pilih meja untuk pesanan makan di tempat.', en: 'Select a table for dine-in orders.' },
  'sales.form.negative': { id: 'Total pesanan tidak boleh negatif.', en: 'The order total cannot be negative.' },
  'sales.form.pricesFailed': { id: 'Harga terbaru gagal dimuat.', en: 'Could not load the latest prices.' },
  'sales.pricing.wholesale': { id: 'Harga grosir', en: 'Wholesale price' },
  'sales.pricing.updating': { id: 'Memperbarui harga…', en: 'Updating prices…' },

  'credit.sale.onAccount': { id: 'Bayar tempo (kredit)', en: 'On account (credit)' },
  'credit.sale.accountLine': { id: 'Limit {{limit}} · tersedia {{available}}', en: 'Limit {{limit}} · {{available}} available' },
  'credit.sale.dueHint': { id: 'Jatuh tempo {{days}} hari setelah pesanan.', en: 'Due {{days}} days after the order.' },
  'credit.sale.overdueWarning': { id: 'Ada tagihan yang terlambat {{days}} hari.', en: 'An invoice is {{days}} days overdue.' },
  'credit.sale.overLimit': { id: 'Pesanan ini melebihi limit sebesar {{over}}.', en: 'This order is {{over}} over the limit.' },
  'credit.sale.lookupFailed': { id: 'Akun kredit gagal dimuat.', en: 'Could not load the credit account.' },
});

/**
 * The module name has to be the one in the import, since the compiler finds the TextKeys to extend
 * by it.
 */
declare module '@/lib/texts' {
  // This has to be an interface, because interfaces of the same name merge, while a type alias of
  // that name would be an error. Order types keep their upper-case codes in the keys, as in
  // 'sales.form.type.DINE_IN'.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
