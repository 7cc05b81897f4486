import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'csvUpload.pick': { id: 'Pilih file CSV', en: 'Choose a CSV file' },
  'csvUpload.paste': { id: 'Atau tempel isinya', en: 'Or paste its content' },
  'csvUpload.upload': { id: 'Unggah', en: 'Upload' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
