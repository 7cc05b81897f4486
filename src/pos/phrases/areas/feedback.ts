import type { PhrasePair } from '../phrasePair';

export const feedback: PhrasePair[] = [
  ['Ada yang tidak beres', 'Something went wrong'],
  ['Periksa koneksi Anda, lalu coba lagi.', 'Please check your connection and try again.'],
  ['Server sedang tidak bisa menjawab. Coba lagi.', 'The server could not answer. Please try again.'],
  ['Anda sudah keluar', 'Signed out'],
  ['Sesi Anda sudah berakhir. Silakan masuk lagi.', 'Your session has expired. Please sign in again.'],
  ['Tekan kembali sekali lagi untuk keluar', 'Press back again to exit'],
  ['Korvanta tidak tersedia', 'Korvanta is not available'],
  ['Coba lagi', 'Try again'],
  ['Dibatalkan. Kali ini tidak ada yang dikirim.', 'Called off. Nothing was sent this time.'],
];
