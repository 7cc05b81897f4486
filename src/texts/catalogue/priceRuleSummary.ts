import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'priceRules.summary.dateRange': { id: '{{start}} – {{end}}', en: '{{start}} – {{end}}' },
  'priceRules.summary.from': { id: 'Mulai {{date}}', en: 'From {{date}}' },
  'priceRules.summary.until': { id: 'Sampai {{date}}', en: 'Until {{date}}' },
  'priceRules.summary.everyDay': { id: 'Setiap hari', en: 'Every day' },
  'priceRules.summary.weekends': { id: 'Akhir pekan', en: 'Weekends' },
  'priceRules.summary.weekdays': { id: 'Senin–Jumat', en: 'Weekdays' },
  'priceRules.summary.fixed': { id: 'Jadi {{price}}', en: 'Fixed at {{price}}' },
  'priceRules.day.0': { id: 'Min', en: 'Sun' },
  'priceRules.day.1': { id: 'Sen', en: 'Mon' },
  'priceRules.day.2': { id: 'Sel', en: 'Tue' },
  'priceRules.day.3': { id: 'Rab', en: 'Wed' },
  'priceRules.day.4': { id: 'Kam', en: 'Thu' },
  'priceRules.day.5': { id: 'Jum', en: 'Fri' },
  'priceRules.day.6': { id: 'Sab', en: 'Sat' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
