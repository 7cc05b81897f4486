import { addTexts } from '@/lib/texts';

/** The default name for a person who attends a booking. A shop can replace it. */
const texts = addTexts({
  'r19.att.default': { id: 'Peserta', en: 'Attendee' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
