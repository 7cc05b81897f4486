import { addTexts } from '@/lib/texts';

/** What an empty list says when its page has no words of its own. */
export const crud = addTexts({
  'crud.emptyTitle': { id: 'Belum ada data', en: 'Nothing here yet' },
  'crud.emptyDesc': { id: 'Data yang Anda tambahkan akan tampil di sini.', en: 'What you add will show up here.' },
});
