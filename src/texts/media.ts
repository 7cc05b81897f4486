import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'media.choose': { id: 'Pilih dari media', en: 'Choose from media' },
  'media.notLoaded': { id: 'Media gagal dimuat', en: 'Media not loaded' },
  'media.empty': { id: 'Belum ada file', en: 'No files yet' },
  'media.previous': { id: 'Halaman sebelumnya', en: 'Previous page' },
  'media.next': { id: 'Halaman berikutnya', en: 'Next page' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
