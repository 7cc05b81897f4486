/*
 * Provides the wording of the profit and loss report, from total sales down to net profit, with a
 * warning for sold items that lack a cost price. Loading it registers the texts through addTexts,
 * and the type block takes its keys from the result.
 */
import { addTexts } from '@/lib/texts';

/**
 * The percent sign is part of the text, so pct and value come as bare numbers. For 45 of 60 items
 * with a cost price, pct is 75 and the detail begins “45 of 60 items”. 'profitLoss.marginNa' takes
 * no value, as it stands in where there is no margin to show.
 */
const texts = addTexts({
  'profitLoss.loadFailed': { id: 'Laporan laba rugi gagal dimuat', en: 'Unable to load profit & loss' },
  'profitLoss.coverageWarning': {
    id: 'Hanya {{pct}}% barang terjual yang punya harga modal',
    en: 'Only {{pct}}% of what you sold has a cost price',
  },
  'profitLoss.coverageDetail': {
    id: '{{withCost}} dari {{sold}} barang. Laba yang sebenarnya bisa lebih kecil. Harga modal yang diisi sekarang berlaku untuk penjualan berikutnya.',
    en: '{{withCost}} of {{sold}} items. Your real profit may be lower. A cost price that you add now counts for later sales.',
  },
  'profitLoss.addCostPrices': { id: 'Isi harga modal', en: 'Add cost prices' },
  'profitLoss.netProfit': { id: 'Laba bersih', en: 'Net profit' },
  'profitLoss.netSales': { id: 'Penjualan bersih', en: 'Net sales' },
  'profitLoss.grossProfit': { id: 'Laba kotor', en: 'Gross profit' },
  'profitLoss.margin': { id: 'Margin {{value}}%', en: '{{value}}% margin' },
  'profitLoss.marginNa': { id: 'Margin belum ada', en: 'No margin yet' },
  'profitLoss.statementTitle': { id: 'Rincian', en: 'Statement' },
  'profitLoss.line.collected': { id: 'Nilai penjualan', en: 'Total sales' },
  'profitLoss.line.tax': { id: 'Pajak', en: 'Tax' },
  'profitLoss.line.delivery': { id: 'Ongkos kirim', en: 'Delivery charges' },
  'profitLoss.line.paymentFees': { id: 'Biaya pembayaran', en: 'Payment fees' },
  'profitLoss.line.cogs': { id: 'Modal barang terjual', en: 'Cost of goods sold' },
  'profitLoss.line.expenses': { id: 'Biaya usaha', en: 'Expenses' },
  'profitLoss.byCategoryTitle': { id: 'Biaya per kategori', en: 'Expenses by category' },
  'profitLoss.noExpenses': { id: 'Belum ada biaya di periode ini.', en: 'No expenses in this period yet.' },
  'profitLoss.manageExpenses': { id: 'Kelola biaya', en: 'Manage expenses' },
});

declare module '@/lib/texts' {
  // Removing an entry above also takes away the key that this block adds, so code typed by
  // TextKeys can fail to compile instead of asking for a text that is gone.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
