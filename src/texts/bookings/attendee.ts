import { addTexts } from '@/lib/texts';

/** What a booking shop calls who comes, until it picks a word of its own. */
const texts = addTexts({
  'r19.att.default': { id: 'Peserta', en: 'Attendee' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
