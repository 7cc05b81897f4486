import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'connection.lost': {
    id: 'Tidak ada koneksi. Periksa internet Anda, lalu coba lagi.',
    en: 'No connection. Check your internet, then try again.',
  },
  'connection.serverTrouble': {
    id: 'Server sedang bermasalah. Coba lagi sebentar lagi.',
    en: 'The server has a problem. Try again in a moment.',
  },
  'connection.maybeSaved': {
    id: 'Tidak ada jawaban dari server. Perubahan mungkin sudah tersimpan: periksa dulu sebelum mengulang.',
    en: 'The server did not answer. The change may have been saved: check before you try again.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
