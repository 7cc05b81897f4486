import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'csvUpload.pick': { id: 'Pilih file CSV', en: 'Choose a CSV file' },
  'csvUpload.paste': { id: 'Atau tempel isinya', en: 'Or paste its content' },
  'csvUpload.separator': {
    id: 'Kolom harus dipisah koma. Simpan ulang tabelnya sebagai CSV dengan pemisah koma.',
    en: 'Columns must be separated by commas. Save the table again as a CSV with commas.',
  },
  'csvUpload.overlong': {
    id: 'Baris {{n}}: isinya lebih banyak dari kolomnya. Tulis angka tanpa koma, misalnya 15000.',
    en: 'Row {{n}}: there is more in it than there are columns. Write numbers without commas, such as 15000.',
  },
  'csvUpload.upload': { id: 'Unggah', en: 'Upload' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
