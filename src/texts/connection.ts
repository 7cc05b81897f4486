import { addTexts } from '@/lib/texts';

export const connection = addTexts({
  'connection.lost': {
    id: 'Tidak ada koneksi. Periksa internet Anda, lalu coba lagi.',
    en: 'No connection. Check your internet, then try again.',
  },
});
