import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'posEntry.failed': { id: 'Kasir tidak bisa dibuka', en: 'The cashier could not open' },
  'posEntry.failedHint': { id: 'Periksa koneksi lalu coba lagi.', en: 'Check your connection and try again.' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
