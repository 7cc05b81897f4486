import { addTexts } from '@/lib/texts';

/** What a booking shop calls who comes, until it picks a word of its own. */
addTexts({
  'r19.att.default': { id: 'Peserta', en: 'Attendee' },
});
