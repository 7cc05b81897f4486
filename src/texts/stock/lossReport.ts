/*
 * Gives the report on stock adjustments its headings, totals and row lines in two languages, and
 * makes their keys known to the type checker.
 */
import { addTexts } from '@/lib/texts';

/**
 * Placeholders are matched by name, so {{in}} and {{out}} must stay as they are even where the
 * words around them are translated. With count 3, out 5, loss Rp 50.000, in 2 and gain Rp 8.000,
 * 'lossReport.rowLine' reads "3× · 5 out (Rp 50.000) · 2 in (Rp 8.000)" in English.
 */
const texts = addTexts({
  'lossReport.subtitle': {
    id: 'Nilai stok yang hilang dan bertambah lewat penyesuaian, menurut harga modal.',
    en: 'What adjustments lost and gained, at cost price.',
  },
  'lossReport.loadFailed': { id: 'Laporan gagal dimuat', en: 'Could not load the report' },
  'lossReport.loss': { id: 'Rugi', en: 'Loss' },
  'lossReport.gain': { id: 'Bertambah', en: 'Gain' },
  'lossReport.net': { id: 'Bersih', en: 'Net' },
  'lossReport.adjustments': { id: 'Penyesuaian', en: 'Adjustments' },
  'lossReport.withoutCost': {
    id: '{{count}} penyesuaian tanpa harga modal tidak ikut dihitung nilainya.',
    en: 'Adjustments without a cost price are not valued: {{count}}.',
  },
  'lossReport.addCostPrices': { id: 'Isi harga modal', en: 'Add cost prices' },
  'lossReport.byReason': { id: 'Menurut alasan', en: 'By reason' },
  'lossReport.byReasonSubtitle': {
    id: 'Makin panjang batangnya, makin besar ruginya.',
    en: 'The longer the bar, the greater the loss.',
  },
  'lossReport.empty': { id: 'Tidak ada penyesuaian pada periode ini.', en: 'No adjustments in this period.' },
  'lossReport.total': { id: 'Total', en: 'Total' },
  'lossReport.totalQty': { id: '{{out}} keluar · {{in}} masuk', en: '{{out}} out · {{in}} in' },
  'lossReport.rowLine': {
    id: '{{count}}× · {{out}} keluar ({{loss}}) · {{in}} masuk ({{gain}})',
    en: '{{count}}× · {{out}} out ({{loss}}) · {{in}} in ({{gain}})',
  },
  'lossReport.rowWithoutCost': { id: '{{count}} tanpa harga modal', en: '{{count}} without a cost price' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
