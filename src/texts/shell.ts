import { addTexts } from '@/lib/texts';

/** Texts that are shown instead of a page if its URL is unknown or the page has crashed. */
const texts = addTexts({
  'shell.toHome': { id: 'Ke beranda', en: 'Go to home' },
  'shell.noPage': { id: 'Halaman tidak ditemukan', en: 'Page not found' },
  'shell.noPageHint': { id: 'Alamat ini tidak ada di aplikasi.', en: 'There is nothing at this address.' },
  'shell.crashed': { id: 'Halaman ini mengalami masalah', en: 'Something went wrong on this page' },
  'shell.crashedHint': {
    id: 'Coba buka lagi. Bagian lain aplikasi tetap bisa dipakai.',
    en: 'Try to open it again. The rest of the app still works.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
