/*
 * Supplies the wording for picking a period and exporting as CSV. The texts are registered with
 * addTexts on load, and the same keys extend TextKeys for type checks.
 */
import { addTexts } from '@/lib/texts';

/**
 * Both end days count, so 2025-03-01 to 2025-03-31 is 31 days. The order message bars only a first
 * day after the last, so two equal days make a period of one day.
 */
const texts = addTexts({
  'stockAdj.period.thisMonth': { id: 'Bulan ini', en: 'This month' },
  'stockAdj.period.last7': { id: '7 hari', en: '7 days' },
  'stockAdj.period.last30': { id: '30 hari', en: '30 days' },
  'stockAdj.period.lastMonth': { id: 'Bulan lalu', en: 'Last month' },
  'stockAdj.period.custom': { id: 'Pilih tanggal', en: 'Custom' },
  'stockAdj.exportCsv': { id: 'Ekspor CSV', en: 'Export CSV' },
  'stockAdj.custom.title': { id: 'Pilih tanggal', en: 'Custom period' },
  'stockAdj.custom.description': { id: 'Hari pertama dan terakhir ikut dihitung.', en: 'The first and the last day both count.' },
  'stockAdj.custom.from': { id: 'Dari tanggal', en: 'From' },
  'stockAdj.custom.to': { id: 'Sampai tanggal', en: 'To' },
  'stockAdj.custom.apply': { id: 'Terapkan', en: 'Apply' },
  'stockAdj.custom.errorFormat': {
    id: 'Tulis tanggal sebagai tahun-bulan-hari, misalnya 2025-03-31.',
    en: 'Write each day as year-month-day, such as 2025-03-31.',
  },
  'stockAdj.custom.errorOrder': {
    id: 'Tanggal awal tidak boleh setelah tanggal akhir.',
    en: 'The first day cannot be after the last.',
  },
});

declare module '@/lib/texts' {
  // The keys carry the 'stockAdj' prefix, so callers find them under that and not under the file's
  // name.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
